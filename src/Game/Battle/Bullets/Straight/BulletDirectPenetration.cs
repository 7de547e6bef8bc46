using System.Numerics;
using Mosslight.Engine;

/// <summary>A lance: it pierces, and thrusts its victims aside or feeds on them.</summary>
public sealed class BulletDirectPenetration : BulletBase
{
    public sealed class SKillBullet
    {
        /// <summary>It flies on after a hit.</summary>
        public bool Flag = true;

        /// <summary>1 thrusts aside, 2 heals <see cref="GameActor_Ben"/> with every hit.</summary>
        public int Is_In_Together;
        public GameActor? GameActor_Ben;

        /// <summary>The healing as a part of the damage.</summary>
        public float AddHpScale;

        /// <summary>The picture is turned to where it flies.</summary>
        public bool FlagDirect;
    }

    const int Thrust = 1, Feed = 2;
    const float ThrustDistance = 2;

    [Bound] Body _body = null!;
    SKillBullet _sKill_1_bullet = null!;

    public override void InitData(BulletManager.BulletInfo info)
    {
        base.InitData(info);
        Fly(_body, info);
        if (_sKill_1_bullet.FlagDirect) Face(_body.Velocity);
    }

    protected override void InitExtraData(object? data) => _sKill_1_bullet = data as SKillBullet ?? new();

    protected override void Touched(GameActor actor)
    {
        if (!DoDamage(actor)) return;
        TuiKai(actor);
        if (!_sKill_1_bullet.Flag) End();
    }

    void TuiKai(GameActor actor)
    {
        var skill = _sKill_1_bullet;
        if (skill.Is_In_Together == Thrust && actor.IsActorCanMove) actor.Push(actor.HitPoint + Aside(actor.HitPoint));
        if (skill.Is_In_Together == Feed && skill.GameActor_Ben.Alive()) skill.GameActor_Ben.AddHP((int)(skill.AddHpScale * _damage));
    }

    /// <summary>Onwards, and to the side of the flight on which the victim stands.</summary>
    Vector2 Aside(Vector2 victim)
    {
        var onwards = Aim.Unit(_body.Velocity);
        var left = new Vector2(-onwards.Y, onwards.X);
        var way = onwards + (Vector2.Dot(victim - Object.WorldPosition, left) < 0 ? -left : left);
        return ThrustDistance * new Vector2(way.X < 0 ? -1 : 1, way.Y < 0 ? -1 : 1);
    }
}
