using Mosslight.Engine;

/// <summary>An effect that plays once and then disappears.</summary>
public class SpineEffect : Component
{
    [Bound] Skeleton _spine_animation = null!;

    protected override void Created()
    {
        _spine_animation.Completed += _ => Object.Destroy();
        BattleSounds.Follow(_spine_animation);
    }
}
