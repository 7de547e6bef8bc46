using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Lets the player look around: drags move the camera, the wheel brings it nearer.</summary>
public sealed class GalleryEye : Component
{
    Camera camera = null!;

    /// <summary>The part of the world over which the middle of the camera's picture may move.</summary>
    [Bound] public Rect Bounds { get; set; }
    [Bound] public float Closest { get; set; } = 4;
    [Bound] public float Farthest { get; set; } = 14;

    protected override void Created() => camera = Get<Camera>()!;

    protected override void Shown()
    {
        var pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Add(Drag);
        pointers.WorldWheel.Add(Zoom);
    }

    protected override void Hidden()
    {
        var pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Remove(Drag);
        pointers.WorldWheel.Remove(Zoom);
    }

    void Drag(Pointer pointer) => Object.Position =
        Vector2.Clamp(Object.Position - pointer.Delta / camera.View.PixelsPerUnit, Bounds.Min, Bounds.Max);

    void Zoom(float notches) => camera.HalfHeight = Math.Clamp(camera.HalfHeight * MathF.Pow(0.9f, notches), Closest, Farthest);
}
