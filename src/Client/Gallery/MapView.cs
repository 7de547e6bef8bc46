using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Moves the camera over a map: drag to go, wheel to zoom.</summary>
public sealed class MapView : Component
{
    Pointers pointers = null!;

    [Bound] public Rect Limits { get; set; } = new(-40, -40, 80, 80);

    protected override void Shown()
    {
        pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Add(Move);
        pointers.WorldWheel.Add(Zoom);
    }

    protected override void Hidden()
    {
        pointers.WorldDragged.Remove(Move);
        pointers.WorldWheel.Remove(Zoom);
    }

    void Move(Pointer pointer)
    {
        var camera = Get<Camera>()!;
        var place = Object.Position - pointer.Delta / camera.View.PixelsPerUnit;
        Object.Position = Vector2.Clamp(place, Limits.Min, Limits.Max);
    }

    void Zoom(float notches)
    {
        var camera = Get<Camera>()!;
        camera.HalfHeight = Math.Clamp(camera.HalfHeight * MathF.Pow(0.9f, notches), 3, 50);
    }
}
