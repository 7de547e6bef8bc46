using Mosslight.Engine;

/// <summary>An effect that appears, stays until its owner ends it, and disappears.</summary>
public class SpineEffect1212 : Component
{
    [Bound] Skeleton _spine_animation = null!;

    public void PlayAnimation(string animationName, bool isLoop) => _spine_animation.Play(animationName, isLoop);

    protected override void Created() => _spine_animation.Completed += clip =>
    {
        if (clip == "start") PlayAnimation("use", true);
        else if (clip == "end") Object.Destroy();
    };
}
