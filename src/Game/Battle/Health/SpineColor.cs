using Mosslight.Engine;

/// <summary>
/// Colours one actor's picture: a flash when it is hit, a tint that a buff holds. It sits on any drawing of the world, be it a puppet
/// or the picture of a tree. It steps only while a flash fades.
/// </summary>
public class SpineColor : Component
{
    /// <summary>
    /// How strongly a flash covers the picture, its length in seconds, and for how many of them it has its full strength. That is short, so
    /// that an actor who is hit all the time stays recognisable.
    /// </summary>
    const float Strength = 0.8f, FlashTime = 0.2f, FullFor = 0.06f;

    /// <summary>
    /// Flashes grow weaker while an actor is hit again and again: after how many seconds of flashing they are at their weakest, and what share of
    /// the usual strength is left then.
    /// </summary>
    const float WeakAfter = 0.5f, Weakest = 0.25f;

    WorldGraphic? picture;
    Colour hit = Colour.White, colour = Colour.White;
    float left;

    /// <summary>Seconds for which the picture has flashed lately. The length of each pause is taken off.</summary>
    float recentFlashTime;

    /// <summary>When the last flash ended, in seconds of the game's clock.</summary>
    double ended;

    WorldGraphic? Picture => picture.Alive() ? picture : picture = Get<WorldGraphic>();

    protected override void Created() => Enabled = left > 0;

    /// <summary>Whether the picture is shown without its colours.</summary>
    public bool IsGrey { set { if (Picture is { } shown) shown.Grey = value ? 1 : 0; } }

    /// <summary>The colour in which the picture flashes when it is hit.</summary>
    public Colour HitColour { set => hit = colour = value; }

    /// <summary>Sets the colour that covers the picture until the next reset. It shows at once if the picture is covered already.</summary>
    public void SetFillColor(Colour fill)
    {
        colour = fill;
        recentFlashTime = 0;
        if (Picture is { Fill.A: > 0 }) Cover();
    }

    /// <summary>Covers the picture with the fill colour until the next reset, or until a flash ends.</summary>
    public void PaDdingColor() => Cover();

    public void BeAttackColor()
    {
        if (left <= 0) recentFlashTime = MathF.Max(0, recentFlashTime - (float)(Runtime.Clock.Time - ended));
        left = FlashTime;
        CoverByFlash();
        Enabled = true;
    }

    public void ResetAttackColor()
    {
        left = 0;
        ended = Runtime.Clock.Time;
        colour = hit;
        Enabled = false;
        if (Picture is { } shown) shown.Fill = default;
    }

    protected override void Step()
    {
        left -= Runtime.Clock.Delta;
        recentFlashTime = MathF.Min(WeakAfter, recentFlashTime + Runtime.Clock.Delta);
        if (left <= 0) ResetAttackColor();
        else CoverByFlash();
    }

    void CoverByFlash() => Cover(MathF.Min(1, left / (FlashTime - FullFor)) * MathF.Max(Weakest, 1 - recentFlashTime / WeakAfter));

    void Cover(float share = 1)
    {
        if (Picture is { } shown) shown.Fill = colour.WithAlpha(share * Strength * colour.A / 255);
    }
}
