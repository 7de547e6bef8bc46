using System.Numerics;
using Mosslight.Engine;

/// <summary>Lets a camera always see the whole width and height of the design, whatever the window's shape.</summary>
public class ZR2DCameraAdjust : Component
{
    Vector2 adjustedTo;

    [Bound] Camera? _targetCamere;

    /// <summary>The size that the camera always shows, in pixels; 100 pixels are a unit of the world.</summary>
    [Bound] Vector2 _designSize = Canvas.DesignSize;

    protected override void Created() => Adjust();

    protected override void Step()
    {
        if (Runtime.Service<Cameras>().Viewport != adjustedTo) Adjust();
    }

    public void Adjust()
    {
        adjustedTo = Runtime.Service<Cameras>().Viewport;
        if (adjustedTo is not { X: > 0, Y: > 0 } || (_targetCamere ?? Get<Camera>()) is not { } camera) return;
        float height = MathF.Max(_designSize.Y, _designSize.X * adjustedTo.Y / adjustedTo.X);
        camera.HalfHeight = height / 2 / Sprite.PixelsPerUnit;
    }
}
