using Mosslight.Engine;

/// <summary>Cragfall throws stone splinters in a fan, and lets rocks rain down on his target.</summary>
public class MonsterSkill1018 : MonsterSkill<MonsterSkill1018.DataSkill1, DataSkill>
{
    /// <summary>The values that the tables give for the ordinary attack, the fan of splinters.</summary>
    public sealed class DataFan : DataSkill
    {
        public int BulletCount;
        public float BulletAngle;
    }

    /// <summary>The values that the tables give for the rain of rocks.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        public float DamageRaDiu, Interval;
    }

    DataFan fan = null!;

    [Bound] int _bulletId = 4201;
    [Bound] int _bulletId_skill1 = 4202;
    [Bound] int _bulletId_skill1_bao = 4203;
    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    protected override DataSkill ReadBlow(int id) => fan = Data<DataFan>(id);

    public override bool Attack()
    {
        if (!First.IsReady) return base.Attack();
        if (!IsInReach(AttackDistance)) return false;
        UpdateDirection();
        return Cast(_skill_animation_index, First);
    }

    /// <summary>Throws a fan of splinters at the target, one more than <see cref="DataFan.BulletCount"/> says.</summary>
    public override void DoAttackEffect(GameActor actor, int damage)
    {
        var from = Model.Muzzle(0);
        var straight = Aim.Direction(from, actor.HitPoint);
        for (int i = 0; i <= fan.BulletCount; i++)
        {
            float angle = fan.BulletAngle * (fan.BulletCount * 0.5f - i);
            var shot = Shot(_bulletId, damage, from + Aim.Turn(straight, angle), DataBlow.BulletSpeed, DataBlow.BulletLife);
            BulletManager.Fire(shot with { ExtraData = true });
        }
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name != "skill_1_effect") return;
        Every(AddSkill1Bullet, 0, Data1.Interval);
        Later(EndSkill, Data1.BulletLife);
    }

    void AddSkill1Bullet()
    {
        if (!AttackTarget.Alive() || RoleManager.Current is { IsInVillage: true }) return;
        var place = AttackTarget.HitPoint;
        int damage = Damage(Data1.DamageScale);
        Warning.Circle(place, Data1.DamageRaDiu, Data1.WarnTime, () => BulletManager.Fire(new()
        {
            ID = _bulletId_skill1, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
            Speed = Data1.BulletSpeed,
            ExtraData = new BulletFalldown.BulletSkill { BulletID = _bulletId_skill1_bao, DamageRaDiu = Data1.DamageRaDiu },
        }));
    }

    /// <summary>Ends the rain of rocks when its time is over or the monster has fallen. An interruption does not end it.</summary>
    void EndSkill() => CancelLater(AddSkill1Bullet);

    public override void Die()
    {
        base.Die();
        EndSkill();
    }
}
