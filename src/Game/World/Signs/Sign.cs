using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Something in the world that is to be read: what stands over a building, what somebody says. It moves aside for what lies there already,
/// and fades away where no room is left.
/// </summary>
public class Sign : Component
{
    const float FadeTime = 0.2f, GlideShare = 0.25f, Hop = 0.8f;

    /// <summary>
    /// How long a sign that found no room stays hidden, as a multiple of <see cref="FadeTime"/>. Otherwise it
    /// would flicker while fighters move to and fro.
    /// </summary>
    const float Away = 4;

    /// <summary>The part of the sign that is moved.</summary>
    [Bound] SceneObject _board = null!;

    /// <summary>Holds the parts of the sign. Those that are visible need room.</summary>
    [Bound] SceneObject _parts = null!;
    [Bound] Group _fade = null!;

    /// <summary>How far the sign may move from its place, in world units.</summary>
    [Bound] float _reach = 2.5f;

    /// <summary>The part that shows what somebody says, hidden while the speaker is under fog; null for other signs.</summary>
    [Bound] public SceneObject? Voice { get; private set; }

    Vector2 rest;

    /// <summary>The sign's opacity; below 0 it waits before it appears again.</summary>
    float seen;

    /// <summary>Whether the sign stays in its place even if it covers other things. Set while a window shows the sign's building.</summary>
    public bool IsAlone { get; set; }

    public Vector2 Shift { get; private set; }
    public bool IsSeen => _fade.Opacity > 0;

    protected override void Created() => rest = _board.Position;

    protected override void Shown()
    {
        _fade.Opacity = seen = 0;
        SignPlacer.Instance.Add(this);
    }

    protected override void Hidden()
    {
        if (SignPlacer.Exists) SignPlacer.Instance.Remove(this);
    }

    /// <summary>The area that the sign covers now, in the world.</summary>
    public Rect Bounds
    {
        get
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (int i = 0; i < _parts.ChildCount; i++)
            {
                var part = _parts.Child(i);
                if (!part.Active || part.Rect!.Local is not { Height: > 1 } area) continue;
                min = Vector2.Min(min, part.ToWorld(area.Min));
                max = Vector2.Max(max, part.ToWorld(area.Max));
            }
            return max.X > min.X ? Rect.Between(min, max) : new(_board.WorldPosition.X, _board.WorldPosition.Y, 0, 0);
        }
    }

    /// <summary>Moves the sign to where there is room, and takes that room.</summary>
    /// <param name="taken">The areas that the sign must not cover.</param>
    /// <param name="passing">The areas that it may cover if it has to.</param>
    /// <param name="stays">Whether a sign that is seen keeps its place as long as it may: somebody could be about to press its button.</param>
    public void FindRoom(Rect view, List<Rect> taken, List<Rect> passing, bool stays)
    {
        var now = Bounds;
        var home = new Rect(now.X - Shift.X, now.Y - Shift.Y, now.Width, now.Height);
        Vector2? found = IsAlone ? Vector2.Zero : stays && IsSeen && FreeRoom.IsFree(home, Shift, view, taken) ? Shift : null;
        if (found == null)
        {
            int lasting = taken.Count;
            taken.AddRange(passing);
            found = FreeRoom.Shift(home, view, taken, Shift, _reach);
            taken.RemoveRange(lasting, taken.Count - lasting);
        }
        found ??= FreeRoom.Shift(home, view, taken, Shift, _reach);

        float step = Runtime.Clock.Delta / FadeTime;
        seen = Math.Clamp(seen + (found != null ? step : -step), -Away, 1);
        if (found is { } shift) Take(shift, home, view, taken, isNew: seen <= step);
        _fade.Opacity = Math.Max(seen, 0);
        _fade.Usable = IsSeen;
    }

    /// <summary>Moves the sign towards a place that is free, and keeps that place from others.</summary>
    void Take(Vector2 shift, Rect home, Rect view, List<Rect> taken, bool isNew)
    {
        var next = Vector2.Lerp(Shift, shift, GlideShare);
        // It does not glide under a button: it keeps to its edge, or comes up anew on the other side.
        if (isNew || IsAlone || !FreeRoom.IsFree(home, next, view, taken))
        {
            if (!IsAlone && Vector2.Distance(Shift, shift) > Hop && !isNew) seen = -Away;
            next = shift;
        }
        Shift = next;
        taken.Add(new(home.X + shift.X, home.Y + shift.Y, home.Width, home.Height));
        _board.Position = rest + Shift;
    }
}
