using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Shows on the ground where an attack will land: a shape that fills up until then. Whoever attacks places it, sizes it, starts it
/// with <see cref="ShowWarning"/> and strikes in <see cref="ActionEnd"/>.
/// <para>To add a shape: derive, show the filling in <see cref="ShowProgress"/>, and size it in <see cref="UpdateSize"/>.</para>
/// </summary>
public abstract class WarnTip : Component
{
    float _t_time, _c_time;
    bool _is_in_progress;

    /// <summary>Called when the time is up, once for each warning.</summary>
    public System.Action? ActionEnd { get; set; }

    /// <summary>How fast the shape fills, where 1 fills it in the time that the warning was given.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Whether the attack begins when the time is up. Otherwise a clip of the attacker decides when it lands.</summary>
    public bool IsSignal { get; set; }

    /// <summary>The actor whom the shape follows, for attacks that land where he is by then and not where he was marked.</summary>
    public GameActor? Target { get; set; }

    public void ShowWarning(float time)
    {
        (_t_time, _c_time, _is_in_progress) = (time, 0, true);
        ShowProgress(0);
    }

    /// <summary>Sizes the shape by the attack's radius, or a strip by its breadth.</summary>
    public abstract void UpdateSize(float size);

    public void SetParent(SceneObject parent) => Object.SetParent(parent);
    public void EnableShow(bool isShow) => Object.Active = isShow;
    public void SetPosition(Vector2 position) => Object.WorldPosition = position;
    public void DestroyBullet() => Object.Destroy();

    /// <summary>Moves the shape to the actor whom it follows.</summary>
    protected virtual void Follow(Vector2 target) => SetPosition(target);

    /// <summary>Shows how much of the warning's time has passed, by filling the shape.</summary>
    /// <param name="share">The share of the time, 0 to 1.</param>
    protected abstract void ShowProgress(float share);

    protected override void Step()
    {
        if (!_is_in_progress) return;
        if (Target.Alive()) Follow(Target.HitPoint);
        _c_time += Pace * Runtime.Clock.Delta;
        if (_c_time >= _t_time)
        {
            _is_in_progress = false;
            _c_time = _t_time;
            ActionEnd?.Invoke();
        }
        // The call may have started the next warning, or ended all of it.
        if (this.Alive()) ShowProgress(_t_time > 0 ? _c_time / _t_time : 1);
    }
}
