using Mosslight.Engine;

/// <summary>A straight shot that bursts on the first foe it meets, or on every one if it pierces.</summary>
public sealed class BulletDirectionRange : BulletBursting
{
    public sealed class Skill_bullet : BurstData
    {
        public bool IsPenetrate;
    }

    [Bound] Body _body = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        Face(_body.Velocity);
    }

    protected override void Touched(GameActor actor)
    {
        if (actor.IsDie || actor.ActorType != _target_type) return;
        AddBullet(_damage);
        if (_skill_Bullet is not Skill_bullet { IsPenetrate: true }) End();
    }
}
