using System.Numerics;
using Mosslight.Engine;

/// <summary>One of several pictures of a gained item: it springs aside first, then flies straight to where the item is counted.</summary>
public class UIFlyMulNode : Component
{
    const float Near = 2;

    Vector2 _target_1, _target;
    bool _is_fly, _is_fly_target1;
    System.Action? _action_fly_end;

    [Bound] Image _icon = null!;

    /// <summary>The speed of the straight flight, in units a second.</summary>
    [Bound] float _speed = 2200;

    /// <summary>How many units the picture springs aside at most.</summary>
    [Bound] float _circle_radiu = 200;

    /// <summary>The share of the remaining way, 0 to 1, that the picture covers in each frame while it springs aside.</summary>
    [Bound] float _target_smooth = 0.1f;

    /// <summary>Called when the picture has arrived and can be used again.</summary>
    public Action<UIFlyMulNode>? ActionEnd;

    public void InitData(Sprite? icon, Vector2 begin, Vector2 end, System.Action arrived)
    {
        _icon.Sprite = icon;
        _target = end;
        _target_1 = begin + Aim.InCircle(Runtime.Clock.Random) * _circle_radiu;
        _action_fly_end = arrived;
        _is_fly = _is_fly_target1 = true;
        Object.Position = begin;
        Object.Active = true;
    }

    protected override void Step()
    {
        if (!_is_fly) return;
        var at = Object.Position;
        if (_is_fly_target1)
        {
            at = Vector2.Lerp(at, _target_1, Math.Clamp(_target_smooth, 0, 1));
            _is_fly_target1 = Vector2.Distance(at, _target_1) >= Near;
        }
        else
        {
            float left = Vector2.Distance(at, _target), way = _speed * Runtime.Clock.Delta;
            at = left <= way ? _target : Vector2.Lerp(at, _target, way / left);
            _is_fly = Vector2.Distance(at, _target) >= Near;
        }
        Object.Position = at;
        if (_is_fly) return;
        var arrived = _action_fly_end;
        _action_fly_end = null;
        arrived?.Invoke();
        ActionEnd?.Invoke(this);
    }
}
