using Mosslight.Engine;

/// <summary>
/// A pool of lava, which burns everybody in it when somebody steps in, once each second at most. Its damage depends on Cindra's
/// attack value, even if another monster has spat it.
/// </summary>
public class MonsterSkill1070_attack3 : Component
{
    const int Kind = 1070;

    [Bound] Skeleton _ani = null!;
    [Bound] float _effectiveRadiu = 0.9f;
    [Bound] float _DamageScale = 1.2f;
    [Bound] float _life_time = 3;

    /// <summary>Seconds between two burns.</summary>
    [Bound] float _rate = 1;

    /// <summary>Seconds until a new pool of lava can burn anybody.</summary>
    [Bound] float _delay_damage = 1;

    float _count;

    protected override void Created() => _ani.Event += e =>
    {
        if (e.Name == "effect") _ani.Play("hit_down", true);
    };

    protected override void Started()
    {
        _ani.Play("hit_up", false);
        Later(EndLife, _life_time);
    }

    void EndLife() => Object.Destroy();

    protected override void Step()
    {
        float seconds = Runtime.Clock.Delta;
        _delay_damage -= seconds;
        _count += seconds;
    }

    protected override void ContactEnter(Collider other)
    {
        if (_count < _rate || _delay_damage > 0 || !ActorManager.Instance.GetActor(other.Object.Id, out _)) return;
        _count = 0;
        int damage = (int)(_DamageScale * GConfigData.Instance.DMonster.Info(Kind).Damage);
        int layer = GConfig.Instance.AttackActorLayer;
        foreach (var hero in ActorManager.Instance.ActorInCircle(Object.WorldPosition, _effectiveRadiu, layer, GameActor.Type.ROLE))
            hero.BeAttack(damage, false);
    }
}
