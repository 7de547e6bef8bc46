using Mosslight.Engine;

/// <summary>
/// The trial in an event that presents a new hero. The player's team fights him and his friends, who cannot fall: what counts is the damage
/// that they take before the time is up or the team has fallen. It also counts if the player leaves early.
/// </summary>
public class HeroSellTrialManager : BattleMode
{
    const int TrialId = (int)GUserDataActivity.ActivityIdEnum.HeroTrial;
    const float Sight = 10;

    /// <summary>Where the hero of the event and his friends stand. The server names the places by their numbers, from 0.</summary>
    [Bound] SceneObject[] _position_nodes = [];
    [Bound] UIActitityTrialMain _ui_activity_trial_main = null!;
    [Bound] UIActivityTrialFinish _finish = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;

    Response.ActivityHeroTrialConfigListData _activity_hero_trial_config_data = null!;
    float _time_limit, _timer;
    bool _is_countdown_doing;

    static GUserData Player => GUserData.Instance;
    static GUserDataActivityHeroSellTrial Trial => Player.DActivity.HeroSellTrialCon;

    protected override IEnumerator<Wait> Prepare()
    {
        yield return Wait.Until(static () => Trial.TryGetConfigInfo(TrialId, out _)); // the scene may be opened alone
        Trial.TryGetConfigInfo(TrialId, out _activity_hero_trial_config_data!);
        _time_limit = _activity_hero_trial_config_data.battleDuration;
        _ui_activity_trial_main.ShowTime(_time_limit);
        _auto_fight.EnableShow(true);
    }

    protected override IEnumerator<Wait> Enter()
    {
        var team = RoleManager.Instance;
        DropManager.Instance.IsEnableDrop = false;
        yield return Wait.For(Run(team.InitHeroForActivity()));
        team.DisableRevive();
        foreach (var hero in _activity_hero_trial_config_data.heroes)
        {
            if (team.CreateRole(hero.id, _position_nodes[hero.position].WorldPosition, Object, isWithPotions: false) is not { } host) continue;
            host.AsMonster(_activity_hero_trial_config_data.heroLevel, Sight);
            host.InfiniteBloodVolume = true;
            yield return Wait.Frame;
        }
        MonsterManager.Instance.IsCanAddMonster = true;
    }

    protected override IEnumerator<Wait> Play()
    {
        _is_countdown_doing = true;
        _auto_fight.Begin();
        yield break;
    }

    protected override void Step()
    {
        if (!_is_countdown_doing || IsPaused) return;
        _timer += Runtime.Clock.Delta;
        _ui_activity_trial_main.ShowTime(MathF.Max(0, _time_limit - _timer));
        if (_timer > _time_limit) End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        _is_countdown_doing = _ui_activity_trial_main.IsCounting = false;
        _auto_fight.EndAutoFight();
        if (isExit && Trial.CurrentDamage == 0)
        {
            _finish.Back();
            return;
        }
        Trial.ActivityHeroTrialChallengeCompleted(TrialId, Trial.CurrentDamage, reply =>
        {
            Player.DTrack.BattleFuben("", "activity_trial_calculate", "", "finish");
            var gains = Player.DoReward(reply.rewards ?? []);
            if (!this.Alive()) return;
            Post(GEventKey.E_UI_HERO_SELL_TRIAL_FINISH, new TrialResult.FinishInfo
            {
                BoxCount = reply.boxs, Rewards = gains.ConvertAll(static gain => new DataReward(gain.ID, gain.Value)),
            });
        }, fail: () => Later(LeaveResult, FaultTime));
    }

    protected override void LeaveResult()
    {
        if (!_finish.IsShown) _finish.Back();
    }
}
