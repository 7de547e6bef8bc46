namespace Mosslight.SelfPlay.Errands;

/// <summary>Fetches goods that are short, one tree or one fight at a time, and has it written down.</summary>
sealed class Provide(Person me, Hunt hunt, Gather gather)
{
    public void Some(int item, int needed)
    {
        double begun = me.Diary.Clock;
        me.Diary.Tell($"needs {needed} {Person.Name(item)}, has {Person.Has(item)}");
        if (item == KnownItem.Timber) gather.One(DataMapResourceType.Tree);
        else if (item == KnownItem.Ore) gather.One(DataMapResourceType.Ore);
        else Earn();
        me.Diary.Lacked(Person.Name(item), me.Diary.Clock - begun);
    }

    /// <summary>Monsters pay coins, food and experience: those are hunted that a task has led to last.</summary>
    public void Earn()
    {
        var task = Person.Data.Data.TaskMain.ID;
        for (int id = task; id > 100; id--)
        {
            var row = Person.Tables.DTask.InfoMain(id);
            if (row.TargetType != DataTaskTargetType.Monster || row.TargetSubType != (int)DataTaskMonsterType.ID
                || Person.Tables.DMonster.Info(row.TargetKey).Type != DataMonsterType.Little) continue;
            var home = Person.Tables.DataPath.Info(row.Path).Pos;
            hunt.One(monster => Person.Tables.DMonster.Info(monster.ConfigID).Type == DataMonsterType.Little, new(home[0], home[1]));
            return;
        }
    }
}
