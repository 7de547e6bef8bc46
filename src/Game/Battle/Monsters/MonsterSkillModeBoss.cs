using Mosslight.Engine;

/// <summary>
/// The boss of a battle mode. The mode shows its health and counts the time; nobody stands up again, and all freezes when it is over.
/// </summary>
public abstract class MonsterSkillModeBoss : MonsterSkill
{
    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.UI.EnableUI(false);
        monster.MoveCon.UpdateObstacleAvoidType(AvoidanceQuality.None);
        Post(GEventKey.E_BOSS_START_COUNT_DOWN, info.HP);
    }

    protected override void Started()
    {
        RoleManager.Current?.DisableRevive();
        Post(DropManager.DROP_AUTO_GET, false);
        Listen(GEventKey.E_UI_DUNGEON_FINISH, GameFinish);
    }
}
