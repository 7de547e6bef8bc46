using System.Numerics;
using Mosslight.Engine;

/// <summary>A gate through which monsters come from time to time. A line joins it to the monster that opened it.</summary>
public class Monster1093Gate : Component
{
    [Bound] Skeleton _animation = null!;
    [Bound] SpriteRenderer _tran_line = null!;

    float _effect_time, interval;
    bool _is_in_effect;

    /// <summary>Called when a monster is to come through, with the place of the gate.</summary>
    public Action<Vector2>? ActionEffect { get; set; }

    public void StartGate(Vector2 centre, Vector2 offset, float seconds)
    {
        Object.WorldPosition = centre + offset;
        (interval, _effect_time, _is_in_effect) = (seconds, 0, true);
        _tran_line.Size = new(offset.Length(), _tran_line.Size.Y);
        _tran_line.Object.Rotation = Aim.SignedAngle(Vector2.UnitX, -offset);
        _animation.Completed += clip =>
        {
            if (clip == "end") Object.Destroy();
            else if (clip != "idle") _animation.Play("idle", true);
        };
        _animation.Play("start", false);
    }

    public void EndGate()
    {
        _is_in_effect = _tran_line.Enabled = false;
        _animation.Play("end", false);
    }

    protected override void Step()
    {
        if (!_is_in_effect || (_effect_time += Runtime.Clock.Delta) < interval) return;
        _effect_time = 0;
        _animation.Play("summon", false);
        ActionEffect?.Invoke(Object.WorldPosition);
    }
}
