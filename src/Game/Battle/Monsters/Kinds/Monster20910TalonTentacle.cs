using System.Numerics;

/// <summary>A tentacle with a talon that cuts whoever comes near.</summary>
public class Monster20910TalonTentacle : Monster20910Tentacle
{
    bool _is_in_idle;

    /// <summary>Called when the talon strikes, with the place of the tentacle.</summary>
    public Action<Vector2>? ActionDamage { get; set; }

    protected override void Step()
    {
        if (!_is_in_idle || _is_die || Nearest() is not { } hero) return;
        _is_in_idle = false;
        Face(hero);
        _animation.Play("use", false);
    }

    protected override void AnimaionEvent(string name)
    {
        if (name == "use_effect") ActionDamage?.Invoke(Object.WorldPosition);
        if (name != "use_end") return;
        if (_is_die) Die();
        else BeIdle();
    }

    protected override void AnimaionComplete(string clip)
    {
        base.AnimaionComplete(clip);
        if (clip == "pre" && !_is_die) BeIdle();
    }

    void BeIdle()
    {
        _is_in_idle = true;
        _animation.Play("idle", true);
    }

    protected override void EndLife()
    {
        _is_die = true;
        if (_animation.Current != "use") Die();
    }
}
