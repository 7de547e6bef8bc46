using Mosslight.Engine;

/// <summary>A flying seed that hurts every foe on its way, or flies to one actor and hurts or heals only him.</summary>
public sealed class BulletAttackFl : BulletBase
{
    public sealed class AttackSKill
    {
        /// <summary>What the seed does: 0 hurts every foe it meets, 1 heals only <see cref="AttackGoals"/>, 2 hurts only him.</summary>
        public int Flag;

        public float AddHpScale; // not used: the seed heals by its damage

        /// <summary>The shooter. A seed that heals him flies on; one that heals somebody else ends.</summary>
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
