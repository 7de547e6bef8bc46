using Mosslight.Engine;

/// <summary>A cloud that drifts across a view and comes in again on the other side.</summary>
public class OfflineYunMove : Component
{
    /// <summary>The horizontal places at which the cloud comes into the view and at which it has left it.</summary>
    [Bound] float _from, _to;

    /// <summary>The cloud's speed in pixels a second.</summary>
    [Bound] float _speed = 30;

    protected override void Step()
    {
        var rect = Object.Rect!;
        float x = rect.Offset.X - _speed * Runtime.Clock.Delta;
        rect.Offset = rect.Offset with { X = x <= _to ? _from : x };
    }
}
