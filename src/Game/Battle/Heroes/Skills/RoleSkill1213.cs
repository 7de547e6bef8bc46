using Mosslight.Engine;

/// <summary>Osric, the monk: pushes a foe away, and protects his friends for some seconds, while he holds his breath.</summary>
public sealed class RoleSkill1213 : RoleSkill<RoleSkill1213.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>Seconds in which the foe is pushed away.</summary>
        public float RepelTime;
    }

    /// <summary>Seconds that a blow takes to reach the foe. The speed of the push is worked out from it.</summary>
    const float Swing = 0.4f;

    readonly Pull push = new();
    readonly List<(GameActor Friend, BuffBase? Buff)> _buffs = [];

    protected override void Blow() => Strike();

    /// <summary>Pushes a foe away. This does not restart the cooldown of skill 2, or the hero would never come to use it.</summary>
    protected override bool Skill1()
    {
        if (NearestFoe() is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Hit(foe, damage, isCritical);
        var target = (AttackTarget.Alive() ? AttackTarget : foe).HitPoint;
        var way = target - Role.HitPoint;
        push.Begin([foe], target + way * (way.Length() / Swing * Data1.RepelTime), Data1.RepelTime);
        return true;
    }

    protected override void Prepared()
    {
        NextClip(isLoop: true);
        EndGuard();
        Second.Restart();
        foreach (var friend in Allies(Data2!.AttackDistance))
            if (friend != Role) _buffs.Add((friend, friend.DoBuff(Data2.Buff, Atk)));
        Later(BreatheOut, Data2.BulletLife);
    }

    /// <summary>Does nothing: the clip repeats as long as the hero protects his friends, and its blows don't count.</summary>
    protected override bool Skill2() => false;

    protected override void Used() { }

    void BreatheOut()
    {
        EndGuard();
        if (Picture.IsInAttack && Picture.CurrentIndex == ClipOf(Second) + 1) NextClip();
    }

    void EndGuard()
    {
        CancelLater(BreatheOut);
        foreach (var (friend, buff) in _buffs)
            if (friend.Alive()) friend.DeleteBuff(buff);
        _buffs.Clear();
    }

    protected override void Step()
    {
        base.Step();
        push.Step(Runtime.Clock.Delta);
    }

    /// <summary>Ends the protection of the hero's friends when he falls. An interruption does not end it.</summary>
    public override void Die()
    {
        EndGuard();
        base.Die();
    }
}
