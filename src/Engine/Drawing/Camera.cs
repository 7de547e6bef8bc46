using System.Numerics;

namespace Mosslight.Engine;

/// <summary>An orthographic camera that looks at the place of its object.</summary>
public sealed class Camera : Component
{
    /// <summary>World units from the middle of the view to its upper edge.</summary>
    [Bound] public float HalfHeight { get; set; } = 9.6f;

    /// <summary>
    /// How near the camera comes in a wide window, as a share of its half height. It never shows less from side to side than in a window of the
    /// design's shape.
    /// </summary>
    [Bound] public float Nearest { get; set; } = 1;

    /// <summary>Which object layers the camera sees, one bit each.</summary>
    [Bound] public int Layers { get; set; } = -1;

    /// <summary>Cameras with a higher order draw over the others; the lowest one is the main camera.</summary>
    [Bound] public int Order { get; set; }

    /// <summary>The colour behind everything that the camera sees; a clear one is not drawn.</summary>
    [Bound] public Colour Background { get; set; }

    /// <summary>How much of its colours the camera's picture loses: 0 keeps them, 1 takes them all away.</summary>
    [Bound] public float Grey { get; set; }

    /// <summary>The part of the world that the camera sees at the moment.</summary>
    public CameraView View
    {
        get
        {
            var window = Runtime.Service<Cameras>().Viewport;
            float share = Math.Clamp(Canvas.DesignSize.X / Canvas.DesignSize.Y * window.Y / window.X, Nearest, 1);
            return new(Object.WorldPosition, HalfHeight * share, window, Object.WorldRotation);
        }
    }

    public Vector2 ToScreen(Vector2 world) => View.ToScreen(world);

    protected override void Shown() => Runtime.FindService<Cameras>()?.Add(this);
    protected override void Hidden() => Runtime.FindService<Cameras>()?.Remove(this);
}

/// <summary>The active cameras, in the order they draw.</summary>
public sealed class Cameras(IWindow window)
{
    readonly List<Camera> cameras = [];

    public Vector2 Viewport => window.Size;
    public IReadOnlyList<Camera> All => cameras;
    public Camera? Main => cameras.Count > 0 ? cameras[0] : null;

    internal void Add(Camera camera)
    {
        int at = cameras.Count;
        while (at > 0 && cameras[at - 1].Order > camera.Order) at--;
        cameras.Insert(at, camera);
    }

    internal void Remove(Camera camera) => cameras.Remove(camera);
}
