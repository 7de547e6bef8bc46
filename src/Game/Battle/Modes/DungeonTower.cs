using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A floor of one of the towers: the heroes and monsters that the table names for it must be beaten in time. The next floor can follow at once.
/// </summary>
public class DungeonTower : BattleMode
{
    const float Sight = 10;

    readonly List<GameActor> _all_enemy = [];

    /// <summary>The places where foes can stand. The table names them by number, from 1 on.</summary>
    [Bound] SceneObject[] _position_nodes = [];
    [Bound] AutoFightSwitch _auto_fight = null!;
    [Bound] UIDungeonFinish _finish = null!;

    DataTowerItem _data = null!;

    static GUserData Player => GUserData.Instance;
    static DataTowerType Tower => Player.CurrentTowerType;

    protected override IEnumerator<Wait> Prepare()
    {
        if (Player.CurrentTowerFloor == 0) // the scene may be opened alone
            (Player.CurrentTowerType, Player.CurrentTowerFloor, Player.CurrentDungeonName) = (DataTowerType.Trial, 1, "tower_type_1");
        _data = GConfigData.Instance.DTower.Info(Tower, Player.CurrentTowerFloor);
        _auto_fight.EnableShow(true);
        yield break;
    }

    protected override IEnumerator<Wait> Enter()
    {
        DropManager.Instance.IsEnableDrop = false;
        var team = RoleManager.Instance;
        yield return Wait.For(Run(team.InitHero(Player.CurrentTeamType)));
        MonsterManager.Instance.IsCanAddMonster = true;
        foreach (var hero in _data.Heros)
        {
            if (team.CreateRole(hero.ID, Place(hero.Pos), Object, isWithPotions: false) is not { } enemy) continue;
            enemy.AsMonster(_data.HeroLevel, Sight);
            _all_enemy.Add(enemy);
            yield return Wait.Frame;
        }
        team.DisableRevive();
        foreach (var monster in _data.Monsters)
        {
            int before = _all_enemy.Count;
            MonsterManager.Instance.CreateMonster(monster.ID, Place(monster.Pos), Object, Strengthen);
            yield return Wait.Until(() => _all_enemy.Count > before);
        }
    }

    Vector2 Place(int number) => _position_nodes[number - 1].WorldPosition;

    void Strengthen(MonsterCon monster)
    {
        monster.MonsterAttribute.UpdateOriginAtk(_data.MonsterAttackScale);
        monster.MonsterAttribute.UpdateOriginLife(_data.MonsterLifeScale);
        monster.UI.UpdateFullHp(monster.MonsterAttribute.Life);
        monster.SkillCon.SearchRadiu = Sight;
        _all_enemy.Add(monster);
    }

    protected override IEnumerator<Wait> Play()
    {
        Post(GEventKey.E_BOSS_START_COUNT_DOWN, (float)_data.Time);
        _auto_fight.Begin();
        yield return Wait.Until(() => IsEnded || _all_enemy.TrueForAll(static enemy => enemy.IsDie));
        End(true);
    }

    protected override void ShowResult(bool isWin, bool isExit)
    {
        int floor = Player.CurrentTowerFloor;
        Player.DTrack.BattleFuben("", $"{Tower}", $"{floor}", Outcome(isWin, isExit));
        if (isExit)
        {
            _finish.Back();
            return;
        }
        if (isWin && floor < GConfigData.Instance.DTower.MaxFloor(Tower)) _finish.ActionNext = OnClickNext;
        Post(GEventKey.E_UI_DUNGEON_FINISH, isWin
            ? new UIDungeonFinish.FinishInfo { IsWin = true, Rewards = [.. _data.Rewards], IsPromised = true, IsNoAdsReward = true }
            : new UIDungeonFinish.FinishInfo());
        if (!isWin) return;
        Log.Info("过关~");
        Player.DTower.TowerPass(Tower, floor);
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.Tower, 0, 1);
        Player.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.TowerType, (int)_data.Type, 1);
    }

    /// <summary>Leads to the next floor, whether or not the server has heard of the victory yet.</summary>
    void OnClickNext()
    {
        Player.CurrentTowerFloor++;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonTower);
    }
}
