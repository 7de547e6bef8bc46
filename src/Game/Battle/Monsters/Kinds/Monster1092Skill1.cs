using Mosslight.Engine;

/// <summary>The picture of Lady Gloam's soul while it is out of her body.</summary>
public class Monster1092Skill1 : Component
{
    [Bound] Skeleton _animation = null!;

    /// <summary>Called when the soul has appeared and can begin to move.</summary>
    public System.Action? ActionLoopStart { get; set; }

    /// <summary>Called when the soul has faded.</summary>
    public System.Action? ActionEndEnd { get; set; }

    public void StartPlay()
    {
        Object.Active = true;
        _animation.Play("start", false);
    }

    public void EndPlay() => _animation.Play("end", false);

    protected override void Created() => _animation.Completed += AnimaionComplete;

    void AnimaionComplete(string clip)
    {
        if (clip == "start")
        {
            _animation.Play("loop", true);
            ActionLoopStart?.Invoke();
        }
        else if (clip == "end")
        {
            Object.Active = false;
            ActionEndEnd?.Invoke();
        }
    }
}
