using Mosslight.Engine;

/// <summary>A level of the abyss: one boss or two, against the clock. The key is spent only by a victory.</summary>
public class DungeonAbyss : BattleMode
{
    const int Key = 2117;

    readonly List<MonsterCon> _monster_creators = [];

    /// <summary>The places for up to two bosses.</summary>
    [Bound] SceneObject[] buss_pos = [];
    [Bound] UIAbyssMain _uimain = null!;
    [Bound] AutoFightSwitch _auto_fight = null!;
    [Bound] UIDungeonFinish _finish = null!;

    DataAbyssItem _data = null!;

    static GUserData Player => GUserData.Instance;

    protected override IEnumerator<Wait> Prepare()
    {
        _data = GConfigData.Instance.DAbyss.Info(Player.Data.Abyss.Level);
        _auto_fight.EnableShow(true);
        yield break;
    }

    protected override IEnumerator<Wait> Enter()
    {
        yield return Wait.For(Run(RoleManager.Instance.InitHero(Player.CurrentTeamType)));
        RoleManager.Instance.DisableRevive();
        MonsterManager.Instance.IsCanAddMonster = true;
        for (int i = 0; i < _data.Boss.Count; i++)
        {
            MonsterManager.Instance.CreateMonster(_data.Boss[i], buss_pos[i].WorldPosition, Object, _monster_creators.Add);
            yield return Wait.Until(() => _monster_creators.Count > i);
        }
    }

    protected override IEnumerator<Wait> Play()
    {
        Post(GEventKey.E_BOSS_START_COUNT_DOWN, (float)_data.Time);
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.Abyss, 0, 1);
        _auto_fight.Begin();
        yield return Wait.Until(() => IsEnded || _monster_creators.TrueForAll(static boss => boss.IsDie));
        End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        int level = Player.Data.Abyss.Level;
        Player.DTrack.BattleFuben("", "abyss", $"{level}", Outcome(isWin, isExit));
        if (isExit)
        {
            _finish.Back();
            return;
        }
        Post(GEventKey.E_UI_DUNGEON_FINISH, new UIDungeonFinish.FinishInfo
        {
            IsWin = isWin, Rewards = isWin ? [.. GConfigData.Instance.DDrop.DoDrop(_data.Drop)] : [], IsPromised = true, IsShowGetBtn = false,
        });
        if (!isWin) return;
        Player.DAbyss.LevelPass(_uimain.SurplusTime());
        Player.DAbyss.SetLevel(level + 1);
        Player.DItem.ConsumeItem(Key, 1);
    }
}
