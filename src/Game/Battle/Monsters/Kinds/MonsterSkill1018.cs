using Mosslight.Engine;

/// <summary>Cragfall throws splinters in a fan, and lets his mountain rain down on the target.</summary>
public class MonsterSkill1018 : MonsterSkill
{
    public sealed class DataSkill1
    {
        /// <summary>How long it rains.</summary>
        public float BulletLife;
        public float CD, DamageScale, DamageRaDiu, WarnTime, BulletSpeed, Interval;
    }

    DataSkillBullet3 _data_attack = null!;
    DataSkill1 _data_skill1 = null!;
    Cooldown _skill1_cd = null!;

    [Bound] int _bulletId = 4201;
    [Bound] int _bulletId_skill1 = 4202;
    [Bound] int _bulletId_skill1_bao = 4203;
    [Bound] int _skill_animation_index = MonsterSpineAnimation.FirstSkill;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data_attack = Data<DataSkillBullet3>(attack);
        _data_skill1 = Data<DataSkill1>(skill1);
        AttackDistance = _data_attack.AttackDistance;
        _skill1_cd = Rests(_data_skill1.CD);
    }

    public override bool Attack()
    {
        if (!_skill1_cd.IsReady) return base.Attack();
        if (!IsInReach(AttackDistance)) return false;
        UpdateDirection();
        return Cast(_skill_animation_index);
    }

    /// <summary>One splinter more than the count, spread evenly round the way to the target.</summary>
    public override void DoAttackEffect(GameActor actor, int damage)
    {
        var from = Model.Muzzle(0);
        var straight = Aim.Direction(from, actor.HitPoint);
        for (int i = 0; i <= _data_attack.BulletCount; i++)
        {
            float angle = _data_attack.BulletAngle * (_data_attack.BulletCount * 0.5f - i);
            BulletManager.Fire(Shot(_bulletId, damage, from + Aim.Turn(straight, angle), _data_attack.BulletSpeed, _data_attack.BulletLife)
                with { ExtraData = true });
        }
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect":
                _skill1_cd.Restart();
                Every(AddSkill1Bullet, 0, _data_skill1.Interval);
                Later(EndSkill, _data_skill1.BulletLife);
                break;
            case "skill_1_end":
                _skill1_cd.Restart();
                EndCast();
                break;
        }
    }

    void AddSkill1Bullet()
    {
        if (!AttackTarget.Alive() || RoleManager.Current is { IsInVillage: true }) return;
        var place = AttackTarget.HitPoint;
        int damage = Damage(_data_skill1.DamageScale);
        Warning.Circle(place, _data_skill1.DamageRaDiu, _data_skill1.WarnTime, () => BulletManager.Fire(new()
        {
            ID = _bulletId_skill1, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
            Speed = _data_skill1.BulletSpeed,
            ExtraData = new BulletFalldown.BulletSkill { BulletID = _bulletId_skill1_bao, DamageRaDiu = _data_skill1.DamageRaDiu },
        }));
    }

    void EndSkill() => CancelLater(AddSkill1Bullet);

    /// <summary>The mountain goes on falling.</summary>
    public override void Interrupt() => EndCast();

    public override void Die()
    {
        base.Die();
        EndSkill();
    }
}
