using Mosslight.Engine;

/// <summary>Osric, the monk: pushes a foe away, and guards his friends for as long as he holds his breath.</summary>
public sealed class RoleSkill1213 : RoleSkill<RoleSkill1213.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>Seconds in which the foe is pushed away.</summary>
        public float RepelTime;
    }

    /// <summary>Seconds in which a blow reaches the foe. The push goes on at that speed.</summary>
    const float Swing = 0.4f;

    readonly Pull push = new();
    readonly List<(GameActor Friend, BuffBase? Buff)> _buffs = [];

    protected override void Blow() => Strike();

    /// <summary>The guard keeps its own time: if every push began that anew, it would never come.</summary>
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

    /// <summary>The clip repeats until the guard ends; its blows do nothing.</summary>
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

    /// <summary>An interruption does not end the guard, only his fall.</summary>
    public override void Die()
    {
        EndGuard();
        base.Die();
    }
}
