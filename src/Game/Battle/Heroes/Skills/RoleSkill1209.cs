using System.Numerics;
using Mosslight.Engine;

/// <summary>Raven, the night runner: throws a long blade, or leaps to a friend's side and throws several.</summary>
public sealed class RoleSkill1209 : RoleSkill<DataSkill, RoleSkill1209.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How many foes the hero throws a blade at.</summary>
        public int BulletCount;
    }

    const float LeapTime = 1;

    [Bound] int _bullet_id = 12090, _bullet_id_skill1 = 12091, _bullet_id_skill2 = 12092;

    /// <summary>The clip of skill 2 when there is no friend to leap to.</summary>
    [Bound] int _skill_3_ani = 7;

    readonly Leap leap = new();

    GameActor? Friend => Allies(Data2!.AttackDistance).Find(ally => ally != Role);

    protected override int ClipOf(SkillSlot slot) => slot == Second && Friend == null ? _skill_3_ani : base.ClipOf(slot);

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Shot(_bullet_id_skill1, foe, damage, isCritical, Data1) with { ExtraData = true });
        return true;
    }

    protected override bool Skill2()
    {
        if (Picture.CurrentIndex != _skill_3_ani && Friend is { } friend) leap.Begin(friend.HitPoint + new Vector2(Aside(), Aside()), LeapTime);
        return ThrowBlades();
    }

    float Aside() => Runtime.Clock.Random.Next(2) == 0 ? -1 : 1;

    /// <summary>Throws a blade at each of several foes. They do as much damage as the long blade.</summary>
    bool ThrowBlades()
    {
        var foes = Foes(Data2!.AttackDistance);
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        foreach (var foe in foes.Take(Data2.BulletCount))
        {
            BulletManager.Fire(Shot(_bullet_id_skill2, foe, damage, isCritical, Data2) with
            {
                Buff = Data2.Buff,
                ExtraData = new BulletCircleRoundAndRound.Skill { GetActor = Role, IsPenetrate = true, AttackDistance = Data2.AttackDistance },
            });
        }
        return foes.Count > 0;
    }

    protected override void Step()
    {
        base.Step();
        leap.Step(Role);
    }

    public override void Interrupt()
    {
        leap.End(Role);
        base.Interrupt();
    }
}
