using Mosslight.Engine;

/// <summary>A seed on the wind: it stings every foe on its way, or seeks out one actor to sting or to heal.</summary>
public sealed class BulletAttackFl : BulletBase
{
    public sealed class AttackSKill
    {
        /// <summary>0 hurts whom it meets, 1 heals its goal, 2 hurts its goal only.</summary>
        public int Flag;

        /// <summary>What the skill heals as a part of its damage; the shot's own damage has it counted in.</summary>
        public float AddHpScale;

        /// <summary>Who shot. Healing himself does not end the shot.</summary>
        public GameActor? actor;
        public GameActor? AttackGoals;
    }

    const int Sting = 0, HealGoal = 1, StingGoal = 2;

    [Bound] Body _body = null!;
    AttackSKill attackSKill = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        Face(_body.Velocity);
    }

    protected override void InitExtraData(object? data) => attackSKill = data as AttackSKill ?? new();

    protected override void Touched(GameActor actor)
    {
        switch (attackSKill.Flag)
        {
            case Sting:
                DoDamage(actor);
                break;
            case HealGoal when actor == attackSKill.AttackGoals && !actor.IsDie:
                Heal(actor, _damage);
                if (actor != attackSKill.actor) End();
                break;
            case StingGoal when actor == attackSKill.AttackGoals:
                DoDamage(actor);
                End();
                break;
        }
    }
}
