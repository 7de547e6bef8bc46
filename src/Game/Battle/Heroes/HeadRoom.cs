using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Moves the camera while the heroes fight an elite or a boss whose head or life bar would lie behind panels and buttons or outside the
/// window, and back after the fight. The place around which the team gathers stays where it is.
/// </summary>
public class HeadRoom : Component
{
    /// <summary>The camera's greatest speed in units a second, and the share of the remaining way that it covers in a frame near the end.</summary>
    const float Speed = 3, Glide = 0.08f;

    /// <summary>
    /// The share of a change in speed that the camera takes over in each frame, and the distance and speed below which it stops.
    /// </summary>
    const float Soft = 0.25f, There = 0.003f;

    /// <summary>How many units the camera moves at most, and how many more than it must, so that it need not move again soon.</summary>
    const float Farthest = 7, Spare = 0.25f;

    /// <summary>Seconds for which the camera stays in its new place when that is no longer needed.</summary>
    const float Patience = 2;

    /// <summary>The size of a head with its life bar, and the height of the bar above the head.</summary>
    static readonly Vector2 head = new(1.5f, 1), bar = new(0, 0.3f);

    readonly List<Rect> taken = [];

    [Bound] Camera _camera = null!;
    [Bound] CameraFollow _eye = null!;

    MonsterCon? foe;
    Vector2 rest, wanted, moved, pace;
    float calmFor;

    /// <summary>The place of the head and the life bar of an elite or boss; null unless the team fights one.</summary>
    public Rect? FoeHead => IsFightOn ? HeadBelow(TopOf(foe!)) : null;

    protected override void Created() => rest = _camera.Object.Position;

    protected override void LateStep()
    {
        float seconds = Runtime.Clock.Delta;
        var fought = Highest();
        foe = fought ?? foe;
        if (fought == null ? IsFightOn : MakeRoom(TopOf(fought))) calmFor = 0;
        else calmFor += seconds;
        if (calmFor > Patience || !_eye.IsWithTeam) wanted = Vector2.Zero;

        if (moved != wanted || pace != Vector2.Zero) Move(Speed * seconds);
    }

    void Move(float most)
    {
        var left = wanted - moved;
        pace = Vector2.Lerp(pace, left * MathF.Min(Glide, most / left.Length()), Soft);
        bool isThere = left.Length() < There && pace.Length() < There;
        var step = isThere ? left : pace;
        if (isThere) pace = Vector2.Zero;
        moved += step;
        _camera.Object.Position += step; // added, since a shake moves it too
    }

    static Vector2 TopOf(MonsterCon monster) => monster.WorldPosition + monster.HeadTopOffset + bar;
    static Rect HeadBelow(Vector2 top) => new(top.X - head.X / 2, top.Y - head.Y, head.X, head.Y);

    /// <summary>Of the elites and bosses whom the heroes fight, the one whose head is highest on the screen.</summary>
    static MonsterCon? Highest()
    {
        MonsterCon? highest = null;
        foreach (var role in RoleManager.Instance.Roles)
            if (role.RoleState == RoleCon.State.ATTACK && role.SkillCon.AttackTarget is MonsterCon { IsDie: false, IsGreat: true } target
                && (highest == null || TopOf(target).Y > TopOf(highest).Y)) highest = target;
        return highest;
    }

    /// <summary>Whether the foe still fights. Heroes are not asked, since they also stop while they are steered, stunned or paused.</summary>
    bool IsFightOn => foe.Alive() && foe.MonsterState is not (MonsterCon.State.IDLE or MonsterCon.State.BACK_ORIGIN or MonsterCon.State.DIE)
        && _camera.View.Bounds.Contains(foe.WorldPosition);

    /// <summary>Works out where the camera must move, if at all, to keep the head in the open.</summary>
    /// <returns>Whether it would be covered if the camera had not moved.</returns>
    bool MakeRoom(Vector2 top)
    {
        var view = _camera.View with { Centre = _camera.Object.Parent!.ToWorld(rest) };
        taken.Clear();
        SignPlacer.Instance.AddTaken(taken, view);
        var (place, spare) = (HeadBelow(top), new Vector2(Spare));
        var wide = Rect.Between(place.Min - spare, place.Max + spare);
        if (!FreeRoom.IsFree(place, -wanted, view.Bounds, taken))
            wanted = -FreeRoom.Shift(wide, view.Bounds, taken, -wanted, Farthest) ?? wanted;
        return !FreeRoom.IsFree(wide, Vector2.Zero, view.Bounds, taken);
    }
}
