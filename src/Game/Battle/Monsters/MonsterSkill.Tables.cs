using Mosslight.Engine;

/// <summary>The skills of an elite or a boss, with their values from the tables; see <see cref="MonsterSkill"/>.</summary>
/// <typeparam name="TSkill1">The record of skill 1's values.</typeparam>
/// <typeparam name="TSkill2">The record of skill 2's values. Some monsters have no second skill.</typeparam>
public abstract class MonsterSkill<TSkill1, TSkill2> : MonsterSkill where TSkill1 : DataSkill where TSkill2 : DataSkill
{
    protected DataSkill DataBlow { get; private set; } = null!;
    protected TSkill1 Data1 { get; private set; } = null!;
    protected TSkill2 Data2 { get; private set; } = null!;

    /// <summary>The cooldown of skill 1.</summary>
    protected Cooldown First { get; private set; } = null!;
    protected Cooldown Second { get; private set; } = null!;

    /// <summary>Prepares the monster's skills. Heroes neither push it aside nor walk round it.</summary>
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
        First = AddCooldown(Data1.CD);
        if (skill2 == 0) return;
        Data2 = Data<TSkill2>(skill2);
        Second = AddCooldown(Data2.CD);
    }

    /// <summary>Loads the values of the monster's ordinary attack from the tables. Kinds whose attack has further values override it.</summary>
    protected virtual DataSkill ReadBlow(int id) => Data<DataSkill>(id);

    /// <summary>Strikes at the place where the target stands. Kinds that shoot override it.</summary>
    public override void DoAttackEffect(GameActor actor, int damage) =>
        CloseAttack(Place, actor.WorldPosition, damage, AttackDistance, DataBlow.EffectiveRadiu, 0);
}
