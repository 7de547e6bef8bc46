using Mosslight.Engine;

/// <summary>A boss's skills with the records that the tables fill; see <see cref="MonsterSkill"/>.</summary>
/// <typeparam name="TSkill1">What the tables say about skill 1.</typeparam>
/// <typeparam name="TSkill2">And about skill 2. Some have none.</typeparam>
public abstract class MonsterSkill<TSkill1, TSkill2> : MonsterSkill where TSkill1 : DataSkill where TSkill2 : DataSkill
{
    protected DataSkill DataBlow { get; private set; } = null!;
    protected TSkill1 Data1 { get; private set; } = null!;
    protected TSkill2 Data2 { get; private set; } = null!;

    /// <summary>The rest of each skill.</summary>
    protected Cooldown First { get; private set; } = null!;
    protected Cooldown Second { get; private set; } = null!;

    /// <summary>Heroes walk round it and do not push it away.</summary>
    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.MoveCon.UpdateObstacleAvoidType(AvoidanceQuality.None);
        monster.MoveCon.UpdateAvoidancePriority(99);
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        DataBlow = ReadBlow(attack);
        AttackDistance = DataBlow.AttackDistance;
        Data1 = Data<TSkill1>(skill1);
        First = Rests(Data1.CD);
        if (skill2 == 0) return;
        Data2 = Data<TSkill2>(skill2);
        Second = Rests(Data2.CD);
    }

    /// <summary>For kinds whose blow knows more.</summary>
    protected virtual DataSkill ReadBlow(int id) => Data<DataSkill>(id);

    /// <summary>A blow at the place where the target stands. Those who shoot do so in its place.</summary>
    public override void DoAttackEffect(GameActor actor, int damage) =>
        CloseAttack(Place, actor.WorldPosition, damage, AttackDistance, DataBlow.EffectiveRadiu, 0);
}
