using System.Numerics;
using Mosslight.Engine;

/// <summary>A picture of something gained that flies in a curve to where it is counted on the screen.</summary>
public class UIFlyNode : Component
{
    Vector2 _p0, _p1, _p2;
    float _current_time, _total_time;
    bool _is_fly;
    int _value;
    Action<int>? _call_back;

    [Bound] Image _icon = null!;

    /// <summary>The picture's speed in units a second.</summary>
    [Bound] float _speed = 1400;

    /// <summary>Called when the picture has arrived and can be used again.</summary>
    public Action<UIFlyNode>? ActionEnd;

    public void InitData(Sprite? icon, Vector2 begin, Vector2 end, int value, Action<int>? arrived)
    {
        var random = Runtime.Clock.Random;
        float length = Vector2.Distance(begin, end);
        var direction = length > 0.00001f ? (end - begin) / length : Vector2.Zero;
        float side = random.NextSingle() < 0.5f ? 60 : -60;
        direction = Vector2.TransformNormal(direction, Matrix3x2.CreateRotation(float.DegreesToRadians(side)));

        (_p0, _p2) = (begin, end);
        _p1 = begin + direction * (length * (0.2f + 0.2f * random.NextSingle()));
        (_current_time, _total_time) = (0, length / _speed);
        (_value, _call_back) = (value, arrived);
        _icon.Sprite = icon;
        _is_fly = true;
        Object.Position = begin;
        Object.Active = true;
    }

    protected override void Step()
    {
        if (!_is_fly) return;
        _current_time += Runtime.Clock.Delta;
        if (_current_time < _total_time)
        {
            Object.Position = ZRBezier.Bezier(_p0, _p1, _p2, _current_time / _total_time);
            return;
        }
        _is_fly = false;
        _call_back?.Invoke(_value);
        ActionEnd?.Invoke(this);
    }
}
