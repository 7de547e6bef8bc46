using Mosslight.Engine;

/// <summary>A blade that spins as it flies.</summary>
public sealed class BulletRotation : BulletBase
{
    [Bound] Body _body = null!;

    /// <summary>How fast the blade spins, in degrees a second.</summary>
    [Bound] float _rotation_speed = 720;
    bool _is_penetrate;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        _body.Spin = _rotation_speed;
    }

    /// <param name="data">Whether the blade flies on through its victims.</param>
    protected override void InitExtraData(object? data) => _is_penetrate = data is true;

    protected override void Touched(GameActor actor)
    {
        if (DoDamage(actor) && !_is_penetrate) End();
    }
}
