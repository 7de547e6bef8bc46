using Mosslight.Engine;

/// <summary>The arena: the player's team and another player's fight each other by themselves. If the time runs out, the player has lost.</summary>
public class DungeonArenaManager : BattleMode
{
    /// <summary>Where the opponent's heroes stand.</summary>
    [Bound] SceneObject[] _position_nodes = [];
    [Bound] UIDungeonArena _ui_dungeon_arena = null!;
    [Bound] UIDungeonFinish _finish = null!;

    readonly List<RoleCon> _all_enemy = [];
    float _time_limit, _timer;
    bool _is_countdown_doing;

    static GUserData Player => GUserData.Instance;
    static GUserDataArena Arena => Player.DArena;

    protected override void Created()
    {
        base.Created();
        _time_limit = GConfigData.Instance.DParameter.Data.ArenaBattleDurationLimit;
    }

    protected override IEnumerator<Wait> Enter()
    {
        yield return Wait.For(Run(RoleManager.Instance.InitHeroForArena()));
        RoleManager.Instance.DisableRevive();
        DropManager.Instance.IsEnableDrop = false;
        MonsterManager.Instance.IsCanAddMonster = true;
        Arena.InitDataForAttributeBonusValue();
        for (int i = 0; i < Math.Min(Arena.CurrentChallengeData!.heroes.Count, _position_nodes.Length); i++)
        {
            if (RoleManager.Instance.CreateEnemyRoleForArena(i, Object, _position_nodes[i].WorldPosition) is { } enemy) _all_enemy.Add(enemy);
            yield return Wait.Frame;
        }
        foreach (var enemy in _all_enemy) enemy.UpdateAttribute(); // those who came last may strengthen those before them
    }

    protected override IEnumerator<Wait> Play()
    {
        RoleManager.Instance.StartAutoFight();
        DoCountdown(!IsPaused);
        yield break;
    }

    void DoCountdown(bool isOn)
    {
        _is_countdown_doing = isOn && !IsEnded;
        if (_is_countdown_doing) _ui_dungeon_arena.StartCountdown(_time_limit - _timer, _time_limit);
        else _ui_dungeon_arena.PauseCountdown();
    }

    protected override void PauseCountdown(bool isPaused)
    {
        if (_all_enemy.Count > 0) DoCountdown(!isPaused);
    }

    protected override void Step()
    {
        if (!_is_countdown_doing) return;
        _timer += Runtime.Clock.Delta;
        if (_all_enemy.TrueForAll(static enemy => enemy.IsDie)) End(true);
        else if (_timer > _time_limit) End(false);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        DoCountdown(false);
        RoleManager.Instance.EndAutoFight();
        int score = Arena.MyRankData?.score ?? 0;
        Arena.ChallengeCompleted(isWin, (change, gains) =>
        {
            Player.DTrack.BattleFuben("", "arena", "", isWin ? "win" : "failure");
            Arena.ArenaEnterDataGet(Tell, failed: Tell); // the fight counts, whether or not the ranking can be had

            void Tell()
            {
                if (this.Alive()) Post(GEventKey.E_UI_DUNGEON_FINISH, ArenaResult.Of(isWin, gains, score, change, (int)_timer));
            }
        }, failed: () => Later(LeaveResult, FaultTime));
    }

    protected override void LeaveResult()
    {
        if (!_finish.IsShow()) _finish.DoExit();
    }
}
