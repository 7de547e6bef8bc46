using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Cassia, the snake charmer: her snake bites, and hurts poisoned foes most; her other skill throws poisonous sand at all before her.
/// </summary>
public sealed class RoleSkill1305 : RoleSkill<RoleSkill1305.DataSkill1, RoleSkill1305.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>What the attack value is multiplied by for a target that is not poisoned yet. For a poisoned one it is DamageScale.</summary>
        public float DamageScaleBuff;
        public int buff;

        /// <summary>With 1 the snake bites the target alone, else all foes around it as well.</summary>
        public float AttackNumber;
    }

    public sealed class DataSkill2 : DataSkill
    {
        public int buff;
    }

    /// <summary>The angle, in degrees, over which the sand is thrown.</summary>
    const int Fan = 90;

    /// <summary>How many units behind the hero the sand starts, so that it also hits foes who stand right before her.</summary>
    const float Behind = 1;
    const float FanLife = 5;

    [Bound] int _bullet_id_skill2 = 13052;
    [Bound] Template _snake_obj_skill1 = null!;

    /// <summary>Where the snake sits, seen from its target.</summary>
    [Bound] Vector2 _snake_offset = new(-0.7f, 0.1f);

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (!AttackTarget.Alive()) return false;
        var target = AttackTarget;
        var snake = _snake_obj_skill1.Copy<CalledFighter>(EffectManager.Instance.Object);
        snake.Object.WorldPosition = target.WorldPosition + _snake_offset * new Vector2(Picture.ScaleX, 1);
        snake.Begin(target.HitPoint, () => Bite(target));
        return true;
    }

    void Bite(GameActor target)
    {
        if (target.IsDie) return;
        float scale = target.IsHasBuff(DataBuffType.Poisoning) ? Data1.DamageScale : Data1.DamageScaleBuff;
        int damage = Scaled(Atk, scale);
        if (Data1.AttackNumber != 1)
        {
            foreach (var foe in ActorManager.Instance.ActorInCircle(target.HitPoint, Data1.AttackDistance, AttackLayer, AttackType))
                if (foe != target) Bite(foe, damage);
        }
        Bite(target, damage);
    }

    void Bite(GameActor foe, int damage)
    {
        foe.BeAttack(damage, false, "bite");
        if (!IsUnder(foe, Data1.buff)) foe.DoBuff(Data1.buff, damage);
    }

    /// <summary>How near a target must be. The sand flies only to the side, and so needs one within reach of her blow.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : AttackDistance;

    protected override bool Skill2()
    {
        var ahead = new Vector2(Picture.ScaleX, 0);
        BulletManager.Fire(Area(_bullet_id_skill2, At - ahead * Behind, Scaled(Atk, Data2!.DamageScale), false, Data2.buff) with
        {
            End = At + ahead,
            Life = FanLife,
            ExtraData = new BulletRangeAngle.Skill { Angle = Fan, DamageRadiu = Data2.AttackDistance + Behind },
        });
        return true;
    }
}
