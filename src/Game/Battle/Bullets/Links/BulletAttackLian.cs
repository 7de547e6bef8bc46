using System.Numerics;
using Mosslight.Engine;

/// <summary>A short flash of lightning between two points. It hurts a single actor.</summary>
public sealed class BulletAttackLian : BulletBase
{
    const float DrawnLength = 5.7f, Moment = 0.3f;

    [Bound] Skeleton _animation = null!;
    GameActor? _actor;

    protected override void Created() => BattleSounds.Follow(_animation);

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Object.WorldPosition = info.Start;
        Face(Aim.Direction(info.Start, info.End));
        Object.Scale = new(Object.Scale.X, Vector2.Distance(info.Start, info.End) / DrawnLength);
        _animation.Play("animation", false);
        if (_actor.Alive()) DoDamage(_actor);
        EndAfter(Moment);
    }

    /// <param name="data">The actor whom the lightning hurts.</param>
    protected override void InitExtraData(object? data) => _actor = data as GameActor;
}
