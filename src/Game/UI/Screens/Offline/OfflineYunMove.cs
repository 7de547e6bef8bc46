using Mosslight.Engine;

/// <summary>A cloud that drifts across a view and comes in again on the other side.</summary>
public class OfflineYunMove : Component
{
    /// <summary>Where it comes in, and where it has left.</summary>
    [Bound] float _from, _to;

    /// <summary>Pixels a second.</summary>
    [Bound] float _speed = 30;

    protected override void Step()
    {
        var rect = Object.Rect!;
        float x = rect.Offset.X - _speed * Runtime.Clock.Delta;
        rect.Offset = rect.Offset with { X = x <= _to ? _from : x };
    }
}
