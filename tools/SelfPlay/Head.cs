using Mosslight.SelfPlay.Errands;

namespace Mosslight.SelfPlay;

/// <summary>Decides what to do next: what has come up, what is done, what the task needs.</summary>
sealed class Head
{
    readonly Person me;
    readonly Hunt hunt;
    readonly Gather gather;
    readonly Provide provide;
    readonly Build build;
    readonly RaiseHeroes raise;
    readonly Wish wish;

    public Head(Person me)
    {
        this.me = me;
        hunt = new(me);
        gather = new(me);
        provide = new(me, hunt, gather);
        build = new(me, provide);
        raise = new(me);
        wish = new(me);
    }

    /// <summary>The last main task whose reward has been taken.</summary>
    public static int Claimed => Task.IsGet ? Task.ID : Task.ID - 1;

    public static string Title(int task) => Person.Tables.DLanguage.GetString(Person.Tables.DTask.InfoMain(task).Desc);

    public static UserData.TaskDailyItem Task => Person.Data.Data.TaskMain;
    static DataTaskMainItem Row => Person.Tables.DTask.InfoMain(Task.ID);

    /// <summary>One step of the game: an answer, a claim, a fight, a house.</summary>
    public void Act()
    {
        if (!me.Interruptions.Clear()) return;
        if (me.Eyes.IsTeamDown) me.Hand.Wait(1);
        else if (Task.Current >= Row.TargetValue) Claim();
        else Do(Row);
    }

    void Claim()
    {
        int task = Task.ID;
        me.Hand.Tap("TaskMain");
        if (me.Until(() => Claimed >= task, 5)) me.Diary.Finish(task, Title(task), Person.Data.DPlayer.Level, Person.Data.DHero.HeroMaxLevel);
    }

    void Do(DataTaskMainItem task)
    {
        switch (task.TargetType)
        {
            case DataTaskTargetType.Monster: Beat(task); break;
            case DataTaskTargetType.Item: gather.One(task.TargetKey == 2102 ? DataMapResourceType.Tree : DataMapResourceType.Ore); break;
            case DataTaskTargetType.Building: build.Do(task.TargetKey); break;
            case DataTaskTargetType.Hero:
                raise.All();
                if (Task.Current < task.TargetValue) provide.Earn();
                break;
            case DataTaskTargetType.Talent:
                me.Hand.Tap("TaskMain");
                me.Hand.Wait(1);
                if (wish.All() == 0)
                {
                    me.Interruptions.Clear();
                    provide.Earn();
                }
                break;
            default: provide.Earn(); break;
        }
    }

    void Beat(DataTaskMainItem task)
    {
        var home = Person.Tables.DataPath.Info(task.Path).Pos;
        hunt.One(monster => task.TargetSubType == (int)DataTaskMonsterType.ID ? monster.ConfigID == task.TargetKey
            : (int)Person.Tables.DMonster.Info(monster.ConfigID).Type == task.TargetKey, new(home[0], home[1]));
    }
}
