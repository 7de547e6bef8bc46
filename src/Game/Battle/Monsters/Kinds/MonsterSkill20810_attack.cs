using System.Numerics;
using Mosslight.Engine;

/// <summary>An eye that opens in the sky and lets a star fall.</summary>
public class MonsterSkill20810_attack : Component
{
    [Bound] Skeleton _spine_animation_eye = null!;
    [Bound] Skeleton _spine_animation_bomb = null!;

    /// <summary>Seconds that the star takes to fall.</summary>
    [Bound] float _fall_time = 0.5f;

    /// <param name="hit">Called when the star hits the ground.</param>
    public void InitData(Vector2 at, System.Action hit)
    {
        Object.WorldPosition = at;
        _spine_animation_bomb.Event += e =>
        {
            if (e.Name == "end") Object.Destroy();
        };
        _spine_animation_eye.Play("attack", false);
        _spine_animation_bomb.Play("attack", false);
        Later(hit, _fall_time);
    }
}
