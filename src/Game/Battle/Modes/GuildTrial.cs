using Mosslight.Engine;

/// <summary>The guild's boss, who cannot fall: what counts is the damage he takes before the time is up or the last hero is down.</summary>
public class GuildTrial : BattleMode
{
    /// <summary>How much larger the boss is than elsewhere.</summary>
    const float BossScale = 1.5f;

    [Bound] SceneObject boss_pos = null!, boss = null!;
    [Bound] UIGuildTrialMain _ui_guild_trial_main = null!;
    [Bound] UIGuildTrialFinish _finish = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;

    MonsterCon? _monster;
    float _remain_time;
    bool _is_countdown_doing;

    static GUserData Player => GUserData.Instance;

    protected override void Created()
    {
        base.Created();
        _remain_time = GConfigData.Instance.DParameter.Data.GuildBossChallengeDurationLimit;
        _ui_guild_trial_main.ShowTime(_remain_time);
        Listen(GEventKey.E_UI_GUILD_BOSS_BUFF_ADD, () => _monster?.DoBuff(Player.DGuildTrial.BossBuff, 0));
    }

    protected override IEnumerator<Wait> Enter()
    {
        _auto_fight.EnableShow(true);
        yield return Wait.For(Run(RoleManager.Instance.InitHero(Player.CurrentTeamType)));
        RoleManager.Instance.DisableRevive();
        MonsterManager.Instance.CreateMonster(
            Player.DPlayer.EventNumber(UserData.EventType.GuideTrialBossID), boss_pos.WorldPosition, boss, monster =>
            {
                _monster = monster;
                monster.InfiniteBloodVolume = true;
                monster.AnimationCon.SetModelScale(BossScale);
            });
    }

    protected override IEnumerator<Wait> Play()
    {
        _is_countdown_doing = true;
        _auto_fight.Begin();
        yield break;
    }

    protected override void PauseCountdown(bool isPaused) => _is_countdown_doing = !isPaused && !IsEnded;

    protected override void Step()
    {
        if (!_is_countdown_doing) return;
        _remain_time = MathF.Max(0, _remain_time - Runtime.Clock.Delta);
        _ui_guild_trial_main.ShowTime(_remain_time);
        if (_remain_time <= 0) End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        _is_countdown_doing = _ui_guild_trial_main.IsCounting = false;
        _auto_fight.EndAutoFight();
        if (isExit)
        {
            _finish.Back();
            return;
        }
        Player.DGuildTrial.GuildBossChallengeCompleted((boxes, rewards) =>
        {
            if (!this.Alive()) return;
            Post(GEventKey.E_UI_GUILD_FINISH, new TrialResult.FinishInfo
            {
                BoxCount = boxes, Rewards = rewards.ConvertAll(static reward => new DataReward(reward.ID, reward.Value)),
            });
        }, failed: () => Later(LeaveResult, FaultTime));
    }

    protected override void LeaveResult()
    {
        if (!_finish.IsShown) _finish.Back();
    }
}
