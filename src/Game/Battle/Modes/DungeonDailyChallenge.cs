using System.Numerics;
using Mosslight.Engine;

/// <summary>A challenge of the day: one boss, who loses a part of his treasure with every part of his health.</summary>
public class DungeonDailyChallenge : BattleMode
{
    const float LootFalls = 1;

    readonly RewardSum collected = new();

    [Bound] MonsterCreator _monster_creator = null!;
    [Bound] UIDungeonMain _main = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;
    [Bound] UIDungeonFinish _finish = null!;

    /// <summary>What the boss gains in attack and life with each level, as a share of what he has on the first.</summary>
    [Bound] float _growth;

    DataDailyChallengeItem _data = null!;
    MonsterCon _boss = null!;
    HealthSteps steps = null!;

    static GUserData Player => GUserData.Instance;
    static GDataDailyChallenge.DataKey Level => Player.CurrentDailyChallenge;

    protected override float LooksAround => 2;

    protected override IEnumerator<Wait> Prepare()
    {
        if (Level == default) Player.CurrentDailyChallenge = new(DataDailyChallengeType.Treasure, 1); // the scene may be opened alone
        _data = GConfigData.Instance.DDailyChallenge.Info(Level);
        _auto_fight.EnableShow(true);
        yield break;
    }

    protected override IEnumerator<Wait> Enter()
    {
        yield return Wait.For(Run(RoleManager.Instance.InitHero(Player.CurrentTeamType)));
        MonsterManager.Instance.IsCanAddMonster = true;
        yield return Wait.Until(() => _monster_creator.IsInit);
        _boss = _monster_creator.Monsters.Values.Last();
        float strength = 1 + _growth * (Level.Level - 1);
        _boss.MonsterAttribute.UpdateOriginAtk(strength);
        _boss.MonsterAttribute.UpdateOriginLife(strength);
        _boss.UI.UpdateFullHp(_boss.MonsterAttribute.Life);
        steps = new HealthSteps(_boss.UI.FullHP, _data.HpLose);
        _main.ShowBoss(_boss.Info, Level.Level);
    }

    protected override IEnumerator<Wait> Play()
    {
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.DailyChallenge, 0, 1);
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.DailyChallengeType, (int)Level.Type, 1);
        Post(GEventKey.E_BOSS_START_COUNT_DOWN, _boss.UI.FullHP);
        _auto_fight.Begin();
        while (!IsEnded)
        {
            for (int lost = steps.Lose(_boss.UI.CurrentHP); lost > 0; lost--) DoDrop();
            Post(GEventKey.E_UI_DUNGEON_MAIN_UPDATE_HP, _boss.UI.HPPecent);
            if (!_monster_creator.IsMonsterLive) break;
            yield return Wait.Frame;
        }
        if (!IsEnded) yield return Wait.For(Run(StartGetDrop()));
    }

    void DoDrop()
    {
        var random = Runtime.Clock.Random;
        float down = 0.5f + random.NextSingle() / 2, aside = random.NextSingle() * 4 - 2;
        Post(DropManager.DROP_INFO,
            new DropManager.DropInfo(_data.Reward, _boss.HitPoint + _boss.BodyOffset, _boss.HitPoint + new Vector2(aside, -down)));
    }

    IEnumerator<Wait> StartGetDrop()
    {
        Win();
        yield return Wait.Until(() => !IsPaused);
        Post(GEventKey.E_BOSS_START_COUNT_STOP);
        Post(GEventKey.E_UI_DUNGEON_FINISH_NO_TOUCH, true);
        yield return Wait.Seconds(LootFalls);
        var drops = DropManager.Instance;
        drops.ActionFlyEnd = reward => collected.Add(reward.type, reward.num);
        drops.GetDrops(Centre);
        yield return Wait.Until(() => drops.NoGetItemsNumber < 1);
        End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        if (isExit)
        {
            _finish.Back();
            return;
        }
        if (isWin) Player.DDailyChallenge.NumberUse(Level.Type);
        Post(GEventKey.E_UI_DUNGEON_FINISH_NO_TOUCH, false);
        Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo
        {
            IsWin = isWin, Rewards = isWin ? collected.All : [], IsPromised = true, IsNoAdsReward = isWin, IsShowGetBtn = false,
        });
        if (isWin) Player.DDailyChallenge.LevelPass(Level.Type, Level.Level);
        Player.DTrack.BattleFuben("", $"{Level.Type}", $"{Level.Level}", Outcome(isWin, isExit: false));
    }
}
