using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The place attributes of an object:
/// <list type="bullet">
/// <item><c>at="x y"</c>, <c>rotation</c>, <c>scale="2"</c> or <c>scale="x y"</c> for any object;</item>
/// <item><c>rect="x y width height"</c> from the anchor (the parent's middle, or <c>anchor="top-left"</c>), y upwards;</item>
/// <item><c>box="x y width height"</c> as measured on a picture: from the parent's upper left corner, y downwards. Directly below a
/// canvas, the picture has the design size and stands in the middle, whatever the window's shape;</item>
/// <item><c>fill="left top right bottom"</c> or <c>rect="fill"</c>: the parent less the margins;</item>
/// <item><c>size</c>, <c>anchor</c> and <c>pivot</c> alone. Anchors may stretch: <c>anchor="0 0 1 0.5"</c>.</item>
/// </list>
/// </summary>
sealed class PlaceSpec
{
    static readonly Dictionary<string, Vector2> corners = new()
    {
        ["center"] = new(0.5f), ["top"] = new(0.5f, 1), ["bottom"] = new(0.5f, 0), ["left"] = new(0, 0.5f), ["right"] = new(1, 0.5f),
        ["top-left"] = new(0, 1), ["top-right"] = new(1, 1), ["bottom-left"] = new(0, 0), ["bottom-right"] = new(1, 0),
    };

    Vector2? at, size, pivot, scale, anchorMin, anchorMax;
    float? rotation;
    float[]? fill, box;

    public static bool Knows(string attribute) =>
        attribute is "at" or "rotation" or "scale" or "rect" or "box" or "fill" or "size" or "anchor" or "pivot";

    public bool NeedsRect => size != null || pivot != null || anchorMin != null || fill != null || box != null;

    public void Read(string attribute, string text)
    {
        switch (attribute)
        {
            case "at": at = Pair(text); break;
            case "rotation": rotation = TemplateValues.Number(text); break;
            case "scale": scale = text.Trim().Contains(' ') ? Pair(text) : new Vector2(TemplateValues.Number(text)); break;
            case "size" when box != null: (box[2], box[3]) = (Pair(text).X, Pair(text).Y); break;
            case "size":
                fill = null;
                size = Pair(text);
                break;
            case "pivot": pivot = corners.TryGetValue(text, out var corner) ? corner : Pair(text); break;
            case "fill":
                Forget();
                fill = TemplateValues.Numbers(text, 4);
                break;
            case "box":
                Forget();
                box = TemplateValues.Numbers(text, 4);
                break;
            case "rect" when text == "fill":
                Forget();
                fill = [0, 0, 0, 0];
                break;
            case "rect":
                (fill, box) = (null, null);
                float[] r = TemplateValues.Numbers(text, 4);
                (at, size) = (new(r[0], r[1]), new(r[2], r[3]));
                break;
            case "anchor" when corners.TryGetValue(text, out var point): anchorMin = anchorMax = point; break;
            case "anchor":
                float[] a = TemplateValues.Numbers(text, 4);
                (anchorMin, anchorMax) = (new(a[0], a[1]), new(a[2], a[3]));
                break;
        }
    }

    /// <summary>Drops the place read so far: where a template is used, a new place may be given, which replaces the template's own.</summary>
    void Forget() => (at, size, anchorMin, anchorMax, fill, box) = (null, null, null, null, null, null);

    public void Apply(SceneObject o)
    {
        if (NeedsRect) o.AddRect();
        if (o.Rect is { } rect)
        {
            if (pivot is { } p) rect.Pivot = p;
            if (fill != null) rect.Fill(fill[0], fill[1], fill[2], fill[3]);
            else if (box != null)
            {
                bool onCanvas = o.Parent?.Get<Canvas>() != null;
                var corner = onCanvas ? Canvas.DesignSize * new Vector2(-0.5f, 0.5f) : Vector2.Zero;
                var anchor = onCanvas ? corners["center"] : corners["top-left"];
                rect.SetAnchors(anchor, anchor);
                rect.SizeDelta = new(box[2], box[3]);
                rect.Offset = corner + new Vector2(box[0] + box[2] * rect.Pivot.X, -box[1] - box[3] * (1 - rect.Pivot.Y));
            }
            if (anchorMin is { } min) rect.SetAnchors(min, anchorMax!.Value);
            if (size is { } s) rect.SizeDelta = s;
            if (at is { } offset) rect.Offset = offset;
        }
        else if (at is { } position) o.Position = position;
        if (scale is { } k) o.Scale = k;
        if (rotation is { } turn) o.Rotation = turn;
    }

    static Vector2 Pair(string text)
    {
        float[] n = TemplateValues.Numbers(text, 2);
        return new(n[0], n[1]);
    }
}
