/// <summary>
/// The burst of a <see cref="BulletBursting"/>. It hurts or heals all around when its clip says so, and may draw them to its middle.
/// </summary>
public sealed class BulletRangAttackYc : BulletArea
{
    const int TwiceMoreIfBurning = 1, Stun = 5;

    readonly Pull pull = new();
    BurstData _skill_Bullet = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        pull.Release();
        FitBurst(_skill_Bullet.DamageRadiu);
        _animation.Play(str, true);
    }

    protected override void InitExtraData(object? data) => _skill_Bullet = data as BurstData ?? new();

    protected override void AnimaionEvent(string name)
    {
        if (name == "effect") StartCyCleAttack();
        if (name == "end") End();
    }

    protected override void Live(float seconds) => pull.Step(seconds);

    void StartCyCleAttack()
    {
        var victims = Nearby(_skill_Bullet.DamageRadiu);
        foreach (var victim in victims)
            if (!victim.IsDie) Hit(victim);
        if (_skill_Bullet.IsFlag == 1 && victims.Count > 0) pull.Begin(victims, Object.WorldPosition, _skill_Bullet.TogetherTime);
    }

    void Hit(GameActor victim)
    {
        if (_skill_Bullet.AddHpScale > 0) Heal(victim, _damage);
        else Strike(victim);

        if (_skill_Bullet.Buff == Stun) victim.DoBuff(Stun, _damage);
        if (_skill_Bullet.Buff != TwiceMoreIfBurning || !victim.IsHasBuff(DataBuffType.Burn)) return;
        Strike(victim);
        Strike(victim);
    }

    /// <summary>Hits a victim. Unlike that of other bullets, the damage never heals the shooter.</summary>
    void Strike(GameActor victim)
    {
        victim.BeAttack(_damage, false);
        if (_buff_id > 0) victim.DoBuff(_buff_id, _damage);
    }
}
