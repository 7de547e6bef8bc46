using System.Numerics;
using Mosslight.Engine;

/// <summary>Somebody whom a skill calls for one blow: a shadow, a snake. He cannot be hurt, and leaves when he has struck.</summary>
public sealed class CalledFighter : Component
{
    [Bound] Skeleton _animation = null!;
    System.Action? strike;

    /// <summary>Looks at somebody and strikes when his clip says so.</summary>
    public void Begin(Vector2 target, System.Action blow)
    {
        strike = blow;
        _animation.ScaleX = target.X >= Object.WorldPosition.X ? 1 : -1;
        _animation.Play("attack", false);
    }

    protected override void Created() => _animation.Event += e =>
    {
        if (e.Name == "AttackEffect") strike?.Invoke();
        if (e.Name == "AttackEnd") Object.Destroy();
    };
}
