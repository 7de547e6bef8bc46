using System.Numerics;
using Mosslight.Engine;

/// <summary>A strip on the ground from the attacker towards his target, as long as the attack reaches.</summary>
public class WarnTipSqure : WarnTip
{
    const float Margin = 0.5f;

    [Bound] SpriteRenderer _tran = null!;
    [Bound] SpriteRenderer _tran_progress = null!;

    /// <summary>Makes the strip longer by the distance that the attack reaches, and starts the warning.</summary>
    public void ShowWarning(float time, float attack)
    {
        _tran.Size += new Vector2(0, attack + Margin);
        _tran_progress.Size = new(_tran.Size.X, 0);
        ShowWarning(time);
    }

    public void SetLocalPosition(Vector2 end, Vector2 start)
    {
        Object.WorldPosition = start;
        Object.Rotation = Aim.FromUp(Aim.Direction(start, end));
    }

    public override void UpdateSize(float size)
    {
        _tran.Size = new(size, _tran.Size.Y);
        _tran_progress.Size = _tran.Size;
    }

    /// <summary>Sets the strip's breadth and length.</summary>
    public void UpdateSizeV(Vector2 size) => _tran.Size = _tran_progress.Size = size;

    protected override void Follow(Vector2 target) => SetLocalPosition(target, Object.WorldPosition);

    // Never 0: with that, the sprite would have its own length for a moment.
    protected override void ShowProgress(float share) =>
        _tran_progress.Size = new(_tran_progress.Size.X, Math.Clamp(share, 0.001f, 1) * _tran.Size.Y);
}
