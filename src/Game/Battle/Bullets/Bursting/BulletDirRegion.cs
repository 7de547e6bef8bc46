using System.Numerics;
using Mosslight.Engine;

/// <summary>A straight shot that bursts where it was sent, or on the first foe it meets before.</summary>
public sealed class BulletDirRegion : BulletBursting
{
    public sealed class Skill_bullet : BurstData;

    const float Near = 1, Period = 0.1f;

    [Bound] Body _body = null!;
    Vector2 end_pos;
    RepeatTimer look;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        Face(_body.Velocity);
        EndAfter(Lost);
        end_pos = info.End;
        look = new(Period);
    }

    protected override void Touched(GameActor actor)
    {
        if (actor.ActorType == _target_type) DoAttack();
    }

    protected override void Live(float seconds)
    {
        look.Pass(seconds);
        while (look.TryNext())
            if (!IsOver && Vector2.Distance(end_pos, Object.WorldPosition) < Near) DoAttack();
    }
}
