using System.Numerics;

/// <summary>
/// Shows on the ground where an attack will land. When the shape is full, it disappears and <c>then</c> is called. A skill that can be
/// interrupted keeps the returned warning and ends it with <see cref="WarnTip.DestroyBullet"/>.
/// </summary>
public static class Warning
{
    public static WarnTipCircle Circle(Vector2 at, float radius, float seconds, System.Action? then = null)
    {
        var tip = Make<WarnTipCircle>("WarnCircle");
        tip.SetPosition(at);
        tip.UpdateSize(radius);
        return Begin(tip, seconds, then);
    }

    /// <summary>Shows a warning in the shape of a strip, from one point towards another.</summary>
    public static WarnTipSqure Strip(Vector2 from, Vector2 towards, float breadth, float length, float seconds, System.Action? then = null)
    {
        var tip = Make<WarnTipSqure>("WarnStrip");
        tip.SetLocalPosition(towards, from);
        tip.UpdateSizeV(new(breadth, length));
        return Begin(tip, seconds, then);
    }

    /// <summary>Shows a warning in the shape of a sector that opens from one point towards another. The angle is its width in degrees.</summary>
    public static WarnTipSector Sector(Vector2 from, Vector2 towards, float angle, float radius, float seconds, System.Action? then = null)
    {
        var tip = Make<WarnTipSector>("WarnSector");
        tip.SetPosition(from);
        tip.UpdateSize(radius);
        tip.SetSectorAngle(angle);
        tip.SetLocalAngle(towards);
        return Begin(tip, seconds, then);
    }

    static T Make<T>(string shape) where T : WarnTip =>
        GAAAssetUtil.Instance.PrefabSync(shape)!.Copy<T>(EffectManager.IsInitialized ? EffectManager.Instance.Object : null);

    static T Begin<T>(T tip, float seconds, System.Action? then) where T : WarnTip
    {
        tip.ActionEnd = () =>
        {
            tip.DestroyBullet();
            then?.Invoke();
        };
        tip.IsSignal = then != null;
        tip.ShowWarning(seconds);
        return tip;
    }
}
