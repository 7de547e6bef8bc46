using System.Numerics;
using Mosslight.Engine;

/// <summary>A single eruption of the ground.</summary>
public class MonsterSkill20710_skill_1 : Component
{
    [Bound] Skeleton _spine_animation = null!;

    public void InitData(Vector2 at, float radius, int damage)
    {
        Object.WorldPosition = at;
        _spine_animation.Event += e =>
        {
            if (e.Name == "end") Object.Destroy();
            if (e.Name != "effect") return;
            int layer = GConfig.Instance.AttackActorLayer;
            foreach (var hero in ActorManager.Instance.ActorInCircle(at, radius, layer, GameActor.Type.ROLE)) hero.BeAttack(damage, false);
        };
        _spine_animation.Play("animation", false);
    }
}
