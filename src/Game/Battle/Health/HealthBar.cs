using System.Numerics;
using Mosslight.Engine;

/// <summary>The little health bar over an actor. Its colour says whose side he is on.</summary>
public sealed class HealthBar : WorldGraphic
{
    /// <summary>The size of the bar in pixels of its drawings; a boss has a longer and thicker one.</summary>
    static readonly Vector2 Size = new(88, 17), BossSize = new(150, 24);

    /// <summary>How far inside the frame the filling lies, as a share of the height.</summary>
    const float Rim = 0.2f;

    /// <summary>
    /// The share of health below which a hero is in danger, how often a second his lost health blinks then, and how much his bar grows.
    /// </summary>
    const float Danger = 0.3f, Blinks = 3, DangerSize = 1.25f;

    [Bound] Sprite _frame = null!;

    /// <summary>The picture that fills the bar. It is white, so that it takes any colour.</summary>
    [Bound] Sprite _fill = null!;

    public bool IsBoss { get; set; }

    /// <summary>Whether the bar grows and blinks when little health is left.</summary>
    public bool IsWatched { get; set; }

    [Bound] Colour _danger = Colour.White;

    /// <summary>How full the bar is, 0 to 1.</summary>
    public float Share { get; set; } = 1;

    public override bool Touches(Rect seen)
    {
        var at = Object.WorldPosition;
        return at.X + 1 >= seen.X && at.Y + 1 >= seen.Y && at.X - 1 <= seen.X + seen.Width && at.Y - 1 <= seen.Y + seen.Height;
    }

    public override void Draw(DrawList list)
    {
        var place = DrawList.WorldScale * Object.WorldMatrix;
        bool isInDanger = IsWatched && Share is > 0 and < Danger;
        var size = (IsBoss ? BossSize : Size) * (isInDanger ? DangerSize : 1);
        list.Sliced(_frame, new(-size.X / 2, -size.Y / 2, size.X, size.Y), place, Colour.White);
        float rim = size.Y * Rim, whole = size.X - 2 * rim;
        if (isInDanger && Runtime.Clock.Time * Blinks % 1 < 0.5) Fill(whole, _danger);
        if (Share > 0) Fill(whole * Share, Colour);

        void Fill(float length, Colour colour) =>
            list.Sliced(_fill, new(rim - size.X / 2, rim - size.Y / 2, length, size.Y - 2 * rim), place, colour);
    }
}
