using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A bullet that flies straight until it touches a fighter or has gone far enough. Then it is hidden and waits to be shot again.</summary>
public sealed class GalleryShot : Component
{
    const float Speed = 9;

    GalleryFight fight = null!;
    float left;
    bool hit;

    [Bound] Body body = null!;
    [Bound] Skeleton picture = null!;

    public void Fly(GalleryFight from, int side, Vector2 at, Vector2 to)
    {
        fight = from;
        (left, hit) = (0.8f, false);
        var way = Vector2.Normalize(to - at);
        body.Velocity = way * Speed;
        Object.Layer = 22 + side;
        Object.Position = at;
        Object.Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 90; // drawn flying upwards
        Object.Active = true;
        picture.Play("animation", true);
    }

    protected override void Created() => picture.Completed += clip =>
    {
        if (clip == "hit") Land();
    };

    protected override void Step()
    {
        if (!hit && (left -= Runtime.Clock.Delta) <= 0) Land();
    }

    protected override void ContactEnter(Collider other)
    {
        if (hit || other.Get<GalleryFighter>() is not { IsFallen: false } fighter) return;
        fighter.Hurt(9);
        hit = true;
        body.Velocity = default;
        picture.Play("hit", false);
    }

    void Land()
    {
        Object.Active = false;
        fight.TakeBack(this);
    }
}
