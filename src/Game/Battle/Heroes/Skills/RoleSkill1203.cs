using Mosslight.Engine;

/// <summary>Harlow, the jester: throws fire, frost, poison or a cure, as chance has it. His second skill throws several in a row.</summary>
public sealed class RoleSkill1203 : RoleSkill<RoleSkill1203.DataSkill1, RoleSkill1203.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>What the hero may throw besides fire, frost and poison: with 1 also cures, with 2 also something that stuns.</summary>
        public int Flag;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two throws.</summary>
        public float Interval;
        public int BulletCount;

        /// <summary>How much a thrown cure heals, as a multiple of the hero's attack value.</summary>
        public float DamageAddHp;
    }

    public enum BulletType { Burn, Frostbite, Poison, Heal, Stun }

    /// <param name="ID">The bullet that is thrown.</param>
    /// <param name="BulletBaoID">The bullet of the burst.</param>
    /// <param name="BuffId">The buff that victims get.</param>
    sealed record DataBulletItem(BulletType Type, int ID, int BulletBaoID, int BuffId);

    /// <summary>All that the hero can throw. The last two come only with a higher <see cref="DataSkill1.Flag"/>.</summary>
    static readonly DataBulletItem[] bullets =
    [
        new(BulletType.Burn, 12030, 11, 1), new(BulletType.Frostbite, 12031, 12, 2), new(BulletType.Poison, 12033, 15, 4),
        new(BulletType.Heal, 12034, 14, 0), new(BulletType.Stun, 12032, 13, 5),
    ];

    int _skill_2_count;

    /// <summary>How much a thrown cure heals, as a multiple of the hero's attack value; 1 without the second skill.</summary>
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
