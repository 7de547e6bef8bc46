using Mosslight.Engine;

/// <summary>Something that turns as it flies and bursts on the first it meets.</summary>
public sealed class BulletRotationBao : BulletBursting
{
    public sealed class Skill_bullet : BurstData;

    [Bound] Body _body = null!;

    /// <summary>Degrees a second.</summary>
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
