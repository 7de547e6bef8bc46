using Mosslight.Engine;

/// <summary>The picture of a cloud that gathers over the wood and discharges. Its owner does the damage.</summary>
public class ThunderblotForestEffect : Component
{
    const string Begin = "begin", Effect = "effect";

    [Bound] Skeleton _spineAnimation = null!;

    /// <summary>Called when the bolt comes down.</summary>
    public System.Action? OnAttack;

    /// <summary>Called when the cloud has gone.</summary>
    public System.Action? OnAttackEnd;

    protected override void Created() => _spineAnimation.Completed += AnimaionComplete;

    public void Attack()
    {
        Object.Active = true;
        _spineAnimation.Play(Begin, loop: false);
    }

    void AnimaionComplete(string clip)
    {
        if (clip == Begin)
        {
            OnAttack?.Invoke();
            _spineAnimation.Play(Effect, loop: false);
        }
        else
        {
            Object.Active = false;
            OnAttackEnd?.Invoke();
        }
    }
}
