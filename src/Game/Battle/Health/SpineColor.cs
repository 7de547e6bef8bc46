using Mosslight.Engine;

/// <summary>
/// Colours one actor's picture: a flash when it is hit, a tint that a buff holds. It sits on any drawing of the world, be it a puppet
/// or the picture of a tree. It steps only while a flash fades.
/// </summary>
public class SpineColor : Component
{
    /// <summary>A flash is at full strength for a moment only: who is hit all the time must stay recognisable.</summary>
    const float Strength = 0.8f, FlashTime = 0.2f, FullFor = 0.06f;

    WorldGraphic? picture;
    Colour colour = Colour.White;
    float left;

    WorldGraphic? Picture => picture.Alive() ? picture : picture = Get<WorldGraphic>();

    protected override void Created() => Enabled = left > 0;

    /// <summary>The picture has lost its colours.</summary>
    public bool IsGrey { set { if (Picture is { } shown) shown.Grey = value ? 1 : 0; } }

    /// <summary>What the picture is covered with from now on, and at once if it is covered already.</summary>
    public void SetFillColor(Colour fill)
    {
        colour = fill;
        if (Picture is { Fill.A: > 0 }) Cover();
    }

    /// <summary>Covers the picture until it is told otherwise, or until a flash ends.</summary>
    public void PaDdingColor() => Cover();

    public void BeAttackColor()
    {
        Cover();
        left = FlashTime;
        Enabled = true;
    }

    public void ResetAttackColor()
    {
        left = 0;
        Enabled = false;
        if (Picture is { } shown) shown.Fill = default;
    }

    protected override void Step()
    {
        left -= Runtime.Clock.Delta;
        if (left <= 0) ResetAttackColor();
        else Cover(MathF.Min(1, left / (FlashTime - FullFor)));
    }

    void Cover(float share = 1)
    {
        if (Picture is { } shown) shown.Fill = colour.WithAlpha(share * Strength * colour.A / 255);
    }
}
