using Mosslight.Engine;

/// <summary>Harlow, the jester: throws whatever his pocket holds, and sometimes all of it.</summary>
public sealed class RoleSkill1203 : RoleSkill<RoleSkill1203.DataSkill1, RoleSkill1203.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>1 has cures in the pocket too, 2 surprises as well.</summary>
        public int Flag;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two throws.</summary>
        public float Interval;
        public int BulletCount;

        /// <summary>What a cure heals, as a part of his attack.</summary>
        public float DamageAddHp;
    }

    public enum BulletType { Burn, Frostbite, Poison, Heal, Stun }

    /// <param name="ID">What flies.</param>
    /// <param name="BulletBaoID">How it bursts.</param>
    /// <param name="BuffId">What the victims get.</param>
    sealed record DataBulletItem(BulletType Type, int ID, int BulletBaoID, int BuffId);

    /// <summary>In the order in which they come into the pocket.</summary>
    static readonly DataBulletItem[] bullets =
    [
        new(BulletType.Burn, 12030, 11, 1), new(BulletType.Frostbite, 12031, 12, 2), new(BulletType.Poison, 12033, 15, 4),
        new(BulletType.Heal, 12034, 14, 0), new(BulletType.Stun, 12032, 13, 5),
    ];

    int _skill_2_count;

    /// <summary>Without the second skill a cure heals as much as a blow hurts.</summary>
    float Cure => Data2?.DamageAddHp ?? 1;

    protected override void Blow() => Throw(AttackDistance, Data1.DamageScale);

    protected override void Prepared()
    {
        base.Prepared();
        Second.Restart();
        _skill_2_count = 0;
        Every(AttackSKill2, 0, Data2!.Interval);
    }

    protected override void Used()
    {
        CancelLater(AttackSKill2);
        base.Used();
    }

    public override void Interrupt()
    {
        CancelLater(AttackSKill2);
        base.Interrupt();
    }

    void AttackSKill2()
    {
        if (++_skill_2_count >= Data2!.BulletCount) CancelLater(AttackSKill2);
        Throw(Data2.AttackDistance, Data2.DamageScale);
    }

    void Throw(float reach, float scale)
    {
        // Without a friend in reach no cure is thrown.
        var friend = Data1.Flag > 0 ? Allies(reach).Find(ally => ally != Role) : null;
        int kinds = Data1.Flag switch { 0 => 3, 1 => 4, _ => 5 };
        var item = bullets[Runtime.Clock.Random.Next(kinds)];
        while (item.Type == BulletType.Heal && friend == null) item = bullets[Runtime.Clock.Random.Next(kinds)];

        bool isCure = item.Type == BulletType.Heal;
        if ((isCure ? friend : NearestFoe(reach)) is not { } target) return;
        int damage = Scaled(Roll(out bool isCritical), isCure ? Cure : scale);
        BulletManager.Fire(Shot(item.ID, target, damage, isCritical, Data1) with
        {
            End = target.HitPoint,
            Buff = item.BuffId,
            TargetType = target.ActorType,
            ExtraData = new BulletParabolaBao.Skill_bullet
            {
                DamageRadiu = Data1.EffectiveRadiu, BulletId = item.BulletBaoID, AddHpScale = isCure ? Cure : 0,
            },
        });
    }
}
