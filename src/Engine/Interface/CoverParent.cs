namespace Mosslight.Engine;

/// <summary>Scales its object, proportions kept, until it covers its parent: for the picture behind a screen.</summary>
public sealed class CoverParent : Component
{
    protected override void Shown() => Cover();
    protected override void LateStep() => Cover();

    void Cover()
    {
        if (Object.Rect?.Size is not { X: > 0, Y: > 0 } own || Object.Parent?.Rect?.Size is not { } room) return;
        float scale = MathF.Max(room.X / own.X, room.Y / own.Y);
        if (scale > 0 && scale != Object.Scale.X) Object.Scale = new(scale);
    }
}
