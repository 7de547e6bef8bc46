using System.Numerics;
using Mosslight.Engine;

/// <summary>A lance that flies through its victims. It can push them aside, or heal an actor with every hit.</summary>
public sealed class BulletDirectPenetration : BulletBase
{
    public sealed class SKillBullet
    {
        /// <summary>Whether the lance flies on after a hit.</summary>
        public bool Flag = true;

        /// <summary>What each hit does besides the damage: 1 pushes the victim aside, 2 heals <see cref="GameActor_Ben"/>.</summary>
        public int Is_In_Together;
        public GameActor? GameActor_Ben;

        /// <summary>How much each hit heals, as a multiple of the damage.</summary>
        public float AddHpScale;

        /// <summary>Whether the picture is turned to where the lance flies.</summary>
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

    /// <summary>The way that a victim is pushed: onwards, and to the side of the flight on which he stands.</summary>
    Vector2 Aside(Vector2 victim)
    {
        var onwards = Aim.Unit(_body.Velocity);
        var left = new Vector2(-onwards.Y, onwards.X);
        var way = onwards + (Vector2.Dot(victim - Object.WorldPosition, left) < 0 ? -left : left);
        return ThrustDistance * new Vector2(way.X < 0 ? -1 : 1, way.Y < 0 ? -1 : 1);
    }
}
