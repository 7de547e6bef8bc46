using System.Numerics;
using Mosslight.Engine;

/// <summary>A shadow or snake that a skill calls for a single blow. It can't be hurt, and disappears when it has struck.</summary>
public sealed class CalledFighter : Component
{
    [Bound] Skeleton _animation = null!;
    System.Action? strike;

    /// <summary>Lets the fighter strike towards its target. The blow is called when the clip says that it lands.</summary>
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
