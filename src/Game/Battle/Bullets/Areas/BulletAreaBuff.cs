using System.Numerics;
using Mosslight.Engine;

/// <summary>An area that strengthens friends and at the same time hurts and weakens foes.</summary>
public sealed class BulletAreaBuff : BulletArea
{
    public sealed class Skill
    {
        /// <summary>How much each actor in the area, friend or foe, heals the caster, as a multiple of the damage. A fraction is cut off.</summary>
        public float AddScaleHp;
        public float DamageRadiu;

        /// <summary>The ids of the buffs that the area puts on friends and on foes.</summary>
        public int GainBuff, NegativeBuff;

        /// <summary>Whether the area works on everybody in its radius. If not, it works on <see cref="AttackTarget"/> alone.</summary>
        public bool IsRange = true;
        public GameActor? AttackTarget;
    }

    /// <summary>The height of the area's picture as a share of its width, since the ground is seen from above at a slant.</summary>
    const float Slant = 0.8f;

    Skill _skill = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.End;
        Fit(_skill.DamageRadiu);
        Object.Scale *= new Vector2(1, Slant);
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
            foreach (var actor in Around(_skill.DamageRadiu, all: true)) Work(actor);
        else if (_skill.AttackTarget.Alive()) Work(_skill.AttackTarget);
    }

    void Work(GameActor actor)
    {
        if (_damage > 0) DoDamage(actor);
        int buff = actor.ActorType == _target_type ? _skill.NegativeBuff : _skill.GainBuff;
        if (buff > 0) actor.DoBuff(buff, _damage);
        HealOwner(_skill.AddScaleHp, actor);
    }
}
