using System.Numerics;
using Mosslight.Engine;

/// <summary>Lets the button around it fade while a boss fights behind it, so that the player sees what he is up against.</summary>
public class GivesWayToBosses : Component
{
    const float LookEvery = 0.25f, Sight = 14, Faint = 0.22f, FadesASecond = 4;

    /// <summary>A boss is about as broad as high.</summary>
    const float Breadth = 0.5f;

    readonly List<GameActor> near = [];
    Group group = null!;
    Canvas? canvas;
    bool isInTheWay;

    protected override void Created()
    {
        var button = Object.GetInParents<Button>()!.Object;
        group = button.Get<Group>() ?? button.Add<Group>();
        canvas = button.GetInParents<Canvas>();
        Every(Look, LookEvery, LookEvery);
    }

    void Look()
    {
        isInTheWay = false;
        if (canvas == null || Runtime.Service<Cameras>().Main is not { } camera) return;
        var (o, area) = (group.Object, group.Object.Rect!.Local);
        var (low, high) = (canvas.ToScreen(o.ToWorld(area.Min)), canvas.ToScreen(o.ToWorld(area.Max)));
        ActorManager.Instance.NearbyActor(near, camera.Object.WorldPosition, Sight, 0, GameActor.Type.MONSTER);
        foreach (var actor in near)
        {
            if (actor is not MonsterCon { IsBoss: true, MonsterState: MonsterCon.State.ATTACK } boss) continue;
            float height = boss.HeadTopOffset.Y;
            var foot = camera.ToScreen(boss.WorldPosition - new Vector2(height * Breadth, 0));
            var head = camera.ToScreen(boss.WorldPosition + new Vector2(height * Breadth, height));
            isInTheWay |= foot.X < high.X && head.X > low.X && foot.Y < high.Y && head.Y > low.Y;
        }
    }

    protected override void Step()
    {
        float wanted = isInTheWay ? Faint : 1, step = FadesASecond * Runtime.Clock.Delta;
        if (group.Opacity != wanted) group.Opacity = Math.Clamp(wanted, group.Opacity - step, group.Opacity + step);
    }
}
