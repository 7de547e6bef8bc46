using Mosslight.Engine;

/// <summary>A bullet that is lobbed at a place and hurts all foes round it.</summary>
public class BulletParabola : BulletBase
{
    const float Rise = 2;

    [Bound] ActionJump _action_jump = null!;
    System.Action? landed;
    float _damage_radiu;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Arc.Start(_action_jump, info.Start, info.End, info.Speed, Rise, landed ??= DoAttack);
    }

    /// <param name="data">The radius in which the bullet hurts foes.</param>
    protected override void InitExtraData(object? data) => _damage_radiu = data is float radius ? radius : 0;

    protected virtual void DoAttack()
    {
        foreach (var actor in ActorManager.Instance.ActorInCircle(Object.WorldPosition, _damage_radiu)) DoDamage(actor);
        End();
    }

    protected override void Live(float seconds) => Face(Arc.Way(_action_jump));
}
