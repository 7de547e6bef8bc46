using Mosslight.Engine;

/// <summary>A straight shot. It ends with its first victim, unless it is made to pierce.</summary>
public class BulletDirection : BulletBase
{
    [Bound] protected Body _body = null!;
    bool _is_penetrate;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        Face(_body.Velocity);
    }

    /// <param name="data">Whether the shot flies on through its victims.</param>
    protected override void InitExtraData(object? data) => _is_penetrate = data is true;

    protected override void Touched(GameActor actor)
    {
        if (DoDamage(actor) && !_is_penetrate) End();
    }
}
