using Mosslight.SelfPlay.Errands;

namespace Mosslight.SelfPlay;

/// <summary>Decides what the automatic player does next: close a window, claim a reward, grow stronger, or work on the main task.</summary>
sealed class Head
{
    /// <summary>Minutes until the player makes the team stronger again, and until he goes round the village again.</summary>
    const double BetweenLooks = 4, BetweenRounds = 8;

    /// <summary>
    /// Minutes for which the player hunts when something was too dear, and for which he trains after defeats, at least and at most.
    /// </summary>
    const double Saving = 1, ShortestTraining = 3, LongestTraining = 90;

    /// <summary>How long the player trains, as a share of the time played so far: in the first hours a team grows within minutes.</summary>
    const double TrainingShare = 0.1;

    /// <summary>How much stronger the team must be, as a factor, before the player tries again what he has lost twice.</summary>
    const float Stronger = 1.05f;

    readonly Person me;
    readonly Hunt hunt;
    readonly Gather gather;
    readonly Provide provide;
    readonly Build build;
    readonly RaiseHeroes raise;
    readonly Wish wish;
    readonly Village village;
    readonly Battle battle;
    readonly Dungeons dungeons;
    readonly Gear gear;
    readonly Today today;
    double earnsUntil;
    int falls;

    public Head(Person me)
    {
        this.me = me;
        hunt = new(me);
        gather = new(me);
        provide = new(me, hunt, gather);
        build = new(me, provide);
        raise = new(me);
        wish = new(me);
        gear = new(me, build);
        village = new(me, build, wish, gear);
        battle = new(me);
        dungeons = new(me, battle);
        today = new(me, dungeons, new(me, build), new(me, build), new(me), new(me));
        falls = me.Diary.Falls;
    }

    /// <summary>The last main task whose reward has been taken.</summary>
    public static int Claimed => Task.IsGet ? Task.ID : Task.ID - 1;

    public static string Title(int task) => Person.Tables.DLanguage.GetString(Person.Tables.DTask.InfoMain(task).Desc);

    public static UserData.TaskDailyItem Task => Person.Data.Data.TaskMain;
    static DataTaskMainItem Row => Person.Tables.DTask.InfoMain(Task.ID);

    /// <summary>
    /// Whether the player keeps his coins for the wishes of his task, instead of raising heroes. Once he has enough, only blooms are missing.
    /// </summary>
    static bool IsSaving => Row.TargetType == DataTaskTargetType.Talent && Person.Has(KnownItem.Coins) < (Row.TargetValue - Task.Current) * Wish.Dearest;

    /// <summary>Whether the task asks for a level of a hero or the player, not for something to be done at one place.</summary>
    public static bool IsForLevel => Row.TargetType is DataTaskTargetType.Hero or DataTaskTargetType.PlayerLevel;

    /// <summary>Whether the task asks for one hero of a high level.</summary>
    public static bool IsForOneHero => Row is { TargetType: DataTaskTargetType.Hero, TargetSubType: (int)DataTaskHeroType.Upgrade };

    /// <summary>
    /// Whether the player does what every day offers before he goes on with the story. On the first
    /// day he does so only when the story can't go on.
    /// </summary>
    bool HasTimeForToday => me.Diary.Day > 1 || IsForLevel || me.Diary.Falls > 1;

    /// <summary>Whether the player trains first, because he has lost the same fight twice.</summary>
    bool IsTraining => me.Diary.Clock < me.Diary.TrainsUntil && Person.Data.DHero.TeamPower < me.Diary.WantedPower;

    static bool CanGrow => FeatureAccess.IsUnlock(DataUnlockInfoID.HeroLists);

    /// <summary>Does the next thing: closes a window, claims a reward, fights or builds.</summary>
    /// <returns>What the player has done, as a source of <see cref="Income"/>.</returns>
    public string Act()
    {
        if (!me.Eyes.IsOnMap) return $"{battle.Fight()} fight";
        if (!me.Interruptions.Clear()) return "something above the map";
        if (me.Eyes.IsTeamDown) me.Hand.Wait(1);
        else if (Task.Current >= Row.TargetValue)
        {
            Claim();
            return "rewards of tasks";
        }
        else if (CanGrow && (!IsSaving && me.Diary.Clock - me.Diary.Looked > BetweenLooks || me.Diary.Falls > falls))
        {
            Grow();
            return "the village";
        }
        else if (HasTimeForToday && today.Next() is { } done) return done;
        else if (me.Diary.Clock < earnsUntil || IsTraining) provide.Earn();
        else Do(Row);
        return "the map";
    }

    void Claim()
    {
        int task = Task.ID;
        me.Hand.Tap("TaskMain");
        if (!me.Until(() => Claimed >= task, 5)) return;
        me.Diary.Finish(task, Title(task), Person.Data.DPlayer.Level, Person.Data.DHero.HeroMaxLevel);
        (falls, earnsUntil) = (0, 0);
    }

    void EarnFirst()
    {
        me.Interruptions.Clear();
        earnsUntil = me.Diary.Clock + Saving;
        me.Diary.Lacked("means", Saving);
    }

    /// <summary>Makes the team stronger, which the player does from time to time and after each defeat.</summary>
    void Grow()
    {
        if (me.Diary.Falls > falls && me.Diary.Falls % 2 == 0)
        {
            me.Diary.WantedPower = Person.Data.DHero.TeamPower * Stronger;
            me.Diary.TrainsUntil = me.Diary.Clock + Math.Clamp(me.Diary.Clock * TrainingShare, ShortestTraining, LongestTraining);
        }
        (me.Diary.Looked, falls) = (me.Diary.Clock, me.Diary.Falls);
        me.Diary.Tell(me.Describe());
        var seat = Wish.Seat();
        if (seat == null) raise.All();
        else if (Wish.CanPay(seat)) village.Wish();
        if (!me.Interruptions.Clear() || !RoleManager.Instance.IsInVillage || me.Diary.Clock - me.Diary.WentRound < BetweenRounds) return;
        me.Diary.WentRound = me.Diary.Clock;
        village.Round();
    }

    void Do(DataTaskMainItem task)
    {
        switch (task.TargetType)
        {
            case DataTaskTargetType.Monster: Beat(task); break;
            case DataTaskTargetType.Item: gather.One(task.TargetKey == KnownItem.Timber ? DataMapResourceType.Tree : DataMapResourceType.Ore); break;
            case DataTaskTargetType.Building when task.TargetSubType == (int)DataTaskBuildingType.Level: build.Raise(task.TargetKey); break;
            case DataTaskTargetType.Building when me.Eyes.Building(task.TargetKey) is BuildingDungeonWorld cellar:
                if (build.Enter(cellar) && battle.Fight() != Outcome.Won) EarnFirst();
                break;
            case DataTaskTargetType.Building: build.Do(task.TargetKey); break;
            case DataTaskTargetType.Hero:
                raise.All();
                if (Task.Current < task.TargetValue) EarnFirst();
                break;
            case DataTaskTargetType.Talent:
                if (!village.Wish()) EarnFirst();
                break;
            case DataTaskTargetType.Dunegeon:
                if (dungeons.Try((DataTaskDunegeonType)task.TargetSubType) != Outcome.Won) EarnFirst();
                break;
            case DataTaskTargetType.Equip when task.TargetSubType == (int)DataTaskEquipType.Decompose: gear.TakeApart(); break;
            case DataTaskTargetType.Equip:
                gear.Compose();
                if (Task.Current < task.TargetValue) EarnFirst(); // there were no three of a kind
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
