using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Keeps the team in view. The player may drag the map to look around; after a while the view glides back. Whoever shows a place sends the
/// camera there, and it stays until it is called back.
/// </summary>
public sealed class MapCamera : GameBehaviour
{
    /// <summary>Shares of the way a second, as a power.</summary>
    const float GlideSpeed = 3.5f;

    /// <summary>Closer than this, a place is reached.</summary>
    const float Arrived = 0.02f;

    /// <summary>A view that was sent this close to the team follows it again.</summary>
    const float NearTeam = 3;

    Pointers pointers = null!;
    Camera eye = null!;
    float rest;
    bool isHeld, isAway;
    CameraFollow.CameraData? way;

    /// <summary>What it follows.</summary>
    [Bound] SceneObject target = null!;

    /// <summary>The part of the world that may be seen.</summary>
    [Bound] Rect limits = new(-40, -40, 80, 80);

    /// <summary>Seconds that a view stays where the player has left it.</summary>
    [Bound] float patience = 2;

    protected override void Created()
    {
        eye = Get<Camera>()!;
        Object.Position = Inside(target.WorldPosition);
        Listen<CameraFollow.CameraData>(GEventKey.E_CAMERA_MOVE_TO_TARGET, data => way = data);
    }

    protected override void Shown()
    {
        pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Add(Drag);
        pointers.WorldUp.Add(LetGo);
    }

    protected override void Hidden()
    {
        pointers.WorldDragged.Remove(Drag);
        pointers.WorldUp.Remove(LetGo);
        isHeld = false;
    }

    protected override void LateStep()
    {
        if (way is { } sent)
        {
            Go(sent);
            return;
        }
        if (isHeld || isAway || (rest -= Runtime.Clock.Delta) > 0) return;
        var goal = Inside(target.WorldPosition);
        if (goal == Object.Position) return;
        var next = Vector2.Lerp(Object.Position, goal, 1 - MathF.Exp(-GlideSpeed * Runtime.Clock.Delta));
        Object.Position = Vector2.DistanceSquared(next, goal) < 1e-5f ? goal : next;
    }

    void Go(in CameraFollow.CameraData sent)
    {
        var left = Inside(sent.Pos) - Object.Position;
        float step = sent.Speed * Runtime.Clock.Delta;
        if (left.Length() > Math.Max(step, Arrived))
        {
            Object.Position += Vector2.Normalize(left) * step;
            return;
        }
        Object.Position += left;
        way = null;
        rest = 0;
        isAway = Vector2.Distance(sent.Pos, target.WorldPosition) > NearTeam;
        sent.ActionEnd?.Invoke();
    }

    void Drag(Pointer pointer)
    {
        if (way != null) return;
        isHeld = true;
        Object.Position = Inside(Object.Position - pointer.Delta / eye.View.PixelsPerUnit);
    }

    void LetGo(Pointer pointer)
    {
        if (isHeld) rest = patience;
        isHeld = false;
    }

    Vector2 Inside(Vector2 place)
    {
        var half = eye.View.Bounds.Size / 2;
        return new(Clamp(place.X, limits.X + half.X, limits.X + limits.Width - half.X), Clamp(place.Y, limits.Y + half.Y, limits.Y + limits.Height - half.Y));

        // A window wider than the map shows its middle.
        static float Clamp(float value, float min, float max) => min > max ? (min + max) / 2 : Math.Clamp(value, min, max);
    }
}
