using Mosslight.Engine;

/// <summary>One strike on a place, or on one actor.</summary>
public sealed class BulletRangeAttack : BulletArea
{
    public sealed class Skill
    {
        /// <summary>How much the caster is healed for each victim, as a multiple of the damage. A fraction is cut off.</summary>
        public float AddScaleHp;
        public float DamageRadiu;
        public int Buff1;

        /// <summary>Whether the strike hits all foes in its radius. If not, it hits <see cref="AttackTarget"/> alone.</summary>
        public bool IsRange = true;
        public GameActor? AttackTarget;
    }

    Skill _skill = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        FitBurst(_skill.DamageRadiu);
        _animation.Play(str, true);
    }

    protected override void InitExtraData(object? data) => _skill = data as Skill ?? new();

    protected override void AnimaionEvent(string name)
    {
        if (name == "effect") StartCyCleAttack();
        if (name == "end") End();
    }

    void StartCyCleAttack()
    {
        if (_skill.IsRange)
            foreach (var actor in Nearby(_skill.DamageRadiu)) Hit(actor);
        else if (_skill.AttackTarget.Alive()) Hit(_skill.AttackTarget);
    }

    void Hit(GameActor actor)
    {
        if (_damage > 0) DoDamage(actor);
        if (_skill.Buff1 > 0) actor.DoBuff(_skill.Buff1, _damage);
        HealOwner(_skill.AddScaleHp, actor);
    }
}
