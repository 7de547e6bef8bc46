using System.Numerics;
using Mosslight.Engine;

/// <summary>A ball that bounces off the edges of the screen until its life is over or its caster falls.</summary>
public sealed class BulletScreen : BulletBase
{
    [Bound] Body _body = null!;

    /// <summary>The ball's width in units at its usual size.</summary>
    [Bound] float _bullet_width = 0.6f;

    Camera? _camera_world;
    GameActor? caster;
    float margin;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        _camera_world = Runtime.Service<Cameras>().Main;
        margin = _bullet_width * info.Scale / 2;
    }

    /// <param name="data">The skill that has cast the ball.</param>
    protected override void InitExtraData(object? data) => caster = (data as ActorSkill)?.Object.GetInParents<GameActor>();

    protected override void Touched(GameActor actor)
    {
        if (DoDamage(actor)) CheckCaster();
    }

    protected override void Live(float seconds)
    {
        if (_camera_world.Alive())
        {
            var seen = _camera_world.View.Bounds;
            var half = seen.Size / 2 - new Vector2(margin);
            var from = Object.WorldPosition - seen.Centre;
            _body.Velocity = new(Turned(_body.Velocity.X, from.X, half.X), Turned(_body.Velocity.Y, from.Y, half.Y));
        }
        Face(_body.Velocity);
        CheckCaster();
    }

    /// <summary>
    /// The ball's speed along one axis. Beyond an edge it always points inwards, so that a moving camera cannot shake the ball off.
    /// </summary>
    static float Turned(float speed, float at, float edge) => MathF.Abs(at) > edge ? -MathF.Sign(at) * MathF.Abs(speed) : speed;

    void CheckCaster()
    {
        if (caster is not null && (!caster.Alive() || caster.IsDie)) End();
    }
}
