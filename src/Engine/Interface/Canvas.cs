using System.Numerics;

namespace Mosslight.Engine;

public enum CanvasKind
{
    /// <summary>The canvas lies on the screen, in front of the world.</summary>
    Screen,
    /// <summary>The canvas moves with a camera and so is always in view; its objects have places in the world.</summary>
    Camera,
    /// <summary>The canvas stands somewhere in the world and is sorted among the world's drawings: labels, health bars.</summary>
    World,
}

/// <summary>
/// The root of an interface. Its units are pixels of the design size, which fits into the window by width or height,
/// whichever is scarcer; the other side has room to spare.
/// </summary>
public sealed class Canvas : Component, IRenderer
{
    public static readonly Vector2 DesignSize = new(1080, 1920);

    [Bound] public CanvasKind Kind { get; set; }

    /// <summary>
    /// The order of drawing, higher ones in front: among all screen and camera canvases, or for one in the world among the
    /// world's drawings.
    /// </summary>
    [Bound] public int Order { get; set; }

    /// <summary>For a canvas in the world: the layer of drawings that it belongs to.</summary>
    [Bound] public int SortingLayer { get; set; }

    /// <summary>The camera in front of which the canvas stands.</summary>
    Camera? Eye => Runtime.FindService<Cameras>()?.Main;

    protected override void Shown()
    {
        Object.AddRect();
        if (Kind == CanvasKind.World) WorldRenderer.Of(Runtime).Add(this);
        if (Runtime.FindService<Canvases>() is not { } canvases) return;
        canvases.Add(this);
        Place(canvases.Window.Size);
    }

    protected override void Hidden()
    {
        WorldRenderer.Of(Runtime).Remove(this);
        Runtime.FindService<Canvases>()?.Remove(this);
    }

    int IRenderer.SortingOrder => Order;
    float IRenderer.GroundY => Object.WorldPosition.Y;
    bool IRenderer.Touches(Rect seen) => true;
    void IRenderer.Draw(DrawList list) => Canvases.Draw(Object, list, 1);

    /// <summary>The transform to viewport pixels from the units in which the canvas's objects have their world positions.</summary>
    internal Matrix3x2 ToScreenMatrix => Kind == CanvasKind.Screen ? Matrix3x2.Identity : Eye?.View.Matrix ?? Matrix3x2.Identity;

    /// <summary>How much of its colours the canvas loses: in front of a camera as much as all that the camera sees.</summary>
    internal float Grey => Kind == CanvasKind.Screen ? 0 : Eye?.Grey ?? 0;

    public Vector2 ToScreen(Vector2 place) => Vector2.Transform(place, ToScreenMatrix);
    public Vector2 FromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(ToScreenMatrix, out var back) ? Vector2.Transform(pixel, back) : Vector2.Zero;

    /// <summary>Fits the canvas into the window, or puts it in front of where the camera looks now.</summary>
    internal void Place(Vector2 viewport)
    {
        if (Kind == CanvasKind.World || viewport.X < 1 || viewport.Y < 1) return;
        float scale = ScaleFor(viewport);
        Object.Rect!.Size = viewport / scale;
        if (Kind == CanvasKind.Screen)
        {
            Object.Scale = IsInScreenCanvas ? Vector2.One : new(scale);
            Object.WorldPosition = viewport / 2;
        }
        else if (Eye is { } eye)
        {
            var view = eye.View;
            Object.Scale = new(scale / view.PixelsPerUnit);
            Object.WorldPosition = view.Centre;
            Object.WorldRotation = view.Rotation;
        }
    }

    /// <summary>
    /// Whether the canvas lies inside another one on the screen. It is there for its order alone, since the outer one has been
    /// fitted to the window already.
    /// </summary>
    bool IsInScreenCanvas => Object.Parent?.GetInParents<Canvas>() is { Kind: CanvasKind.Screen };

    public static float ScaleFor(Vector2 viewport) => MathF.Min(viewport.X / DesignSize.X, viewport.Y / DesignSize.Y);
}
