using Mosslight.Engine;

/// <summary>A bolt that goes through everybody and brings its owner a share of the life that it takes.</summary>
public class Monster1092AttackBullet : BulletDirection
{
    float share;

    protected override void InitExtraData(object? data) => share = data is float part ? part : 0;

    protected override void Touched(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != _target_type) return;
        int dealt = actor.BeAttack(_damage, _is_critical);
        if (_ower.Alive()) _ower.AddHP((int)MathF.Ceiling(share * dealt));
    }
}
