using System.Numerics;
using Mosslight.Engine;

/// <summary>The flash where a hit lands. It is used again and again.</summary>
public class HitMark : Component
{
    [Bound] Skeleton _spine_animation = null!;

    public Action<HitMark>? ActionEnd { get; set; }

    public void Show(Vector2 at, bool isCritical)
    {
        Object.WorldPosition = at;
        Object.Rotation = Runtime.Clock.Random.NextSingle() * 360;
        Object.Active = true;
        _spine_animation.Play(isCritical ? "crit" : "blunt", false);
    }

    protected override void Created() => _spine_animation.Completed += _ => ActionEnd?.Invoke(this);
}
