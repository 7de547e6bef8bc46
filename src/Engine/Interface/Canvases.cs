using System.Numerics;

namespace Mosslight.Engine;

/// <summary>All canvases: keeps them in place, draws them and finds what lies under a point.</summary>
public sealed class Canvases(IWindow window) : IFrameService
{
    readonly List<Canvas> canvases = [];

    public FrameStage Stage => FrameStage.Layout;
    internal IWindow Window => window;

    /// <summary>Viewport pixels for a pixel of the design.</summary>
    public float ScreenScale => Canvas.ScaleFor(window.Size);

    internal void Add(Canvas canvas) => canvases.Add(canvas);
    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    public void Step()
    {
        for (int i = 1; i < canvases.Count; i++) // few, and nearly always in order already
            for (int k = i; k > 0 && canvases[k - 1].Order > canvases[k].Order; k--)
                (canvases[k - 1], canvases[k]) = (canvases[k], canvases[k - 1]);
        foreach (var canvas in canvases) canvas.Place(window.Size);
    }

    /// <summary>Draws the canvases in front of the world, from back to front. Those in the world are drawn with it.</summary>
    public void Draw(DrawList list)
    {
        foreach (var canvas in canvases)
        {
            if (canvas.Kind == CanvasKind.World) continue;
            var before = list.View;
            list.View = canvas.ToScreenMatrix;
            list.Grey = canvas.Grey;
            Draw(canvas.Object, list, OpacityAround(canvas.Object));
            list.View = before;
        }
        list.Grey = 0;
    }

    static float OpacityAround(SceneObject o)
    {
        float opacity = 1;
        for (var outer = o.Parent; outer != null; outer = outer.Parent)
            if (outer.Get<Group>() is { Enabled: true } group) opacity *= group.Opacity;
        return opacity;
    }

    /// <param name="o">What to draw, with all below it but canvases: they come in their own turn.</param>
    internal static void Draw(SceneObject o, DrawList list, float opacity, bool isRoot = true)
    {
        if (!o.ActiveInTree) return;
        Mask? mask = null;
        var (view, light) = (list.View, list.Light);
        foreach (var c in o.Components)
            if (!c.Enabled) continue;
            else if (c is Canvas && !isRoot) return;
            else if (c is Group group) opacity *= group.Opacity;
            else if (c is Mask m) mask = m;
            else if (c is PressFeedback feedback) feedback.Apply(list);
        if (opacity > 0.002f) DrawBranch(o, list, opacity, mask);
        (list.View, list.Light) = (view, light);
    }

    static void DrawBranch(SceneObject o, DrawList list, float opacity, Mask? mask)
    {
        mask?.Push(list);
        var components = o.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Enabled: true } graphic) Draw(graphic, list, opacity);
        for (int i = 0; i < o.ChildCount; i++) Draw(o.Child(i), list, opacity, isRoot: false);
        if (mask != null) list.Pop();
    }

    static void Draw(Graphic graphic, DrawList list, float opacity)
    {
        try { graphic.RunDraw(list, opacity); }
        catch (Exception e) { DrawFaults.Tell(graphic, e); }
    }

    /// <summary>The object that catches a tap at a place of the screen; usable tells whether its groups let it be pressed.</summary>
    /// <param name="isSought">Tells which objects are meant. Taps on all others pass through them.</param>
    public SceneObject? At(Vector2 pixel, out bool usable, Predicate<SceneObject>? isSought = null)
    {
        usable = true;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Kind != CanvasKind.World && Find(canvases[i], pixel, isSought, ref usable) is { } found) return found;
        for (int i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].Kind == CanvasKind.World && Find(canvases[i], pixel, isSought, ref usable) is { } found) return found;
        return null;
    }

    static SceneObject? Find(Canvas canvas, Vector2 pixel, Predicate<SceneObject>? isSought, ref bool usable)
    {
        bool usableAround = true;
        for (var outer = canvas.Object.Parent; outer != null; outer = outer.Parent)
            if (outer.Get<Group>() is not { Enabled: true } group) continue;
            else if (!group.Blocks) return null;
            else usableAround &= group.Usable;
        var found = Find(canvas.Object, canvas.FromScreen(pixel), isSought, ref usable);
        if (found != null) usable &= usableAround;
        return found;
    }

    static SceneObject? Find(SceneObject o, Vector2 at, Predicate<SceneObject>? isSought, ref bool usable)
    {
        if (!o.ActiveInTree || o.WorldMatrix.GetDeterminant() == 0) return null;
        bool usableHere = true;
        foreach (var c in o.Components)
            if (!c.Enabled) continue;
            else if (c is Group { Blocks: false } || c is Mask mask && !mask.Shows(at)) return null;
            else if (c is Group group) usableHere &= group.Usable;
        for (int i = o.ChildCount - 1; i >= 0; i--)
            if (Find(o.Child(i), at, isSought, ref usable) is { } found)
            {
                usable &= usableHere;
                return found;
            }
        foreach (var c in o.Components)
            if (c is Graphic { Catches: true, Enabled: true } graphic && graphic.Contains(o.ToLocal(at)) && isSought?.Invoke(o) != false)
            {
                usable = usableHere;
                return o;
            }
        return null;
    }
}
