namespace Mosslight.SelfPlay.Errands;

/// <summary>Fetches goods that are short, one tree or one fight at a time, and notes in the diary how long it took.</summary>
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

    /// <summary>
    /// Beats a monster for coins, food and experience, at the place of the latest main task that asks for monsters. After each defeat the player
    /// goes back to the place of the monster task before, and with each new level he moves on by one such task again.
    /// </summary>
    public void Earn()
    {
        int level = Person.Data.DPlayer.Level;
        if (level > me.Diary.CautionLevel) (me.Diary.CautionLevel, me.Diary.Caution) = (level, Math.Max(0, me.Diary.Caution - 1));
        int easier = me.Diary.Caution;
        DataTaskMainItem? easiest = null;
        for (int id = Person.Data.Data.TaskMain.ID; id > 100 && easier >= 0; id--)
        {
            var row = Person.Tables.DTask.InfoMain(id);
            if (row.TargetType != DataTaskTargetType.Monster || row.TargetSubType != (int)DataTaskMonsterType.ID
                || Person.Tables.DMonster.Info(row.TargetKey).Type != DataMonsterType.Little) continue;
            easiest = row;
            easier--;
        }
        if (easiest == null) return;
        var home = Person.Tables.DataPath.Info(easiest.Path).Pos;
        hunt.One(monster => Person.Tables.DMonster.Info(monster.ConfigID).Type == DataMonsterType.Little, new(home[0], home[1]));
        if (me.Eyes.IsTeamDown) me.Diary.Caution++;
    }
}
