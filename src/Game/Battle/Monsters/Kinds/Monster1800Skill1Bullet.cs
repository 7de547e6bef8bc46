using System.Numerics;

/// <summary>Crystals that break out of the ground, push everybody there to one side, and then block the way, even for a beam.</summary>
public class Monster1800Skill1Bullet : MonsterField
{
    Vector2 RepelDir;
    float _time_warn, reach;

    public Action<GameActor>? ActionAttack { get; set; }

    /// <param name="delay">Seconds until a warning shows where the crystals will break out.</param>
    /// <param name="life">Seconds from the warning until the crystals disappear.</param>
    public void InitData(Vector2 at, float delay, float warnTime, float life, int layer, float radius, Vector2 push)
    {
        (_time_warn, reach, RepelDir) = (warnTime, radius, push);
        Begin(at, delay + life, layer, radius);
        Later(StartAction, delay);
    }

    void StartAction() => Announce(_time_warn);

    /// <summary>Hurts an actor who stands where the crystals break out, and pushes him away from there.</summary>
    protected override void Hit(GameActor actor)
    {
        float along = Vector2.Dot(actor.WorldPosition - Object.WorldPosition, RepelDir);
        if (actor.IsActorCanMove) actor.Push(actor.WorldPosition + RepelDir * (reach - along));
        ActionAttack?.Invoke(actor);
    }
}
