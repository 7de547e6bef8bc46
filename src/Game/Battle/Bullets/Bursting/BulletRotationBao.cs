using Mosslight.Engine;

/// <summary>A shot that spins as it flies and bursts on the first foe it meets.</summary>
public sealed class BulletRotationBao : BulletBursting
{
    public sealed class Skill_bullet : BurstData;

    [Bound] Body _body = null!;

    /// <summary>How fast the shot spins, in degrees a second.</summary>
    [Bound] float _rotation_speed = 720;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        EndAfter(Lost);
        _body.Spin = _rotation_speed;
    }

    protected override void Touched(GameActor actor)
    {
        if (!actor.IsDie && actor.ActorType == _target_type) DoAttack();
    }
}
