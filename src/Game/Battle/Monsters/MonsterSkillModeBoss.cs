using Mosslight.Engine;

/// <summary>
/// The skills of a battle mode's boss. The mode shows its health and counts the time; no hero stands up again, and everything freezes when
/// the battle is over.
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
