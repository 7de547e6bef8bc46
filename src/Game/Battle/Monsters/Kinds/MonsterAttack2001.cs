using System.Numerics;
using Mosslight.Engine;

/// <summary>Roots that strike one place three times, and there only the nearest actor. Whoever leaves it in between is spared the rest.</summary>
public class MonsterAttack2001 : Component
{
    const int Parts = 3;

    [Bound] Skeleton _spineAnimation = null!;
    [Bound] float _radius = 0.6f;

    public void Fire(Vector2 at, int damage, int layer, GameActor.Type target)
    {
        Object.WorldPosition = at;
        int part = (damage + Parts - 1) / Parts;
        _spineAnimation.Event += e =>
        {
            if (e.Name == "effect") ActorManager.Instance.NearestActor(at, _radius, layer, target)?.BeAttack(part, false);
        };
        _spineAnimation.Completed += _ => Object.Destroy();
        _spineAnimation.Play("effect", false);
    }
}
