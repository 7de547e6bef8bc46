using Mosslight.Engine;

/// <summary>Lets the button that it belongs to fade while a boss fights behind the button.</summary>
public class GivesWay : Component
{
    const float LookEvery = 0.25f, Sight = 14, Faint = 0.22f, FadesASecond = 4;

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
        ActorManager.Instance.NearbyActor(near, camera.Object.WorldPosition, Sight, 0, GameActor.Type.MONSTER);
        foreach (var actor in near)
            isInTheWay |= actor is MonsterCon { IsBoss: true, MonsterState: MonsterCon.State.ATTACK } boss && Covers(Body(boss), camera);
    }

    /// <summary>The area that a boss fills. He is about as broad as high.</summary>
    static Rect Body(MonsterCon boss)
    {
        float height = boss.HeadTopOffset.Y;
        return new(boss.WorldPosition.X - height / 2, boss.WorldPosition.Y, height, height);
    }

    /// <summary>Whether the button lies over a part of the world.</summary>
    bool Covers(Rect part, Camera camera)
    {
        var (o, area) = (group.Object, group.Object.Rect!.Local);
        var (low, high) = (canvas!.ToScreen(o.ToWorld(area.Min)), canvas.ToScreen(o.ToWorld(area.Max)));
        var (from, to) = (camera.ToScreen(part.Min), camera.ToScreen(part.Max));
        return from.X < high.X && to.X > low.X && from.Y < high.Y && to.Y > low.Y;
    }

    protected override void Step()
    {
        float wanted = isInTheWay ? Faint : 1, step = FadesASecond * Runtime.Clock.Delta;
        if (group.Opacity != wanted) group.Opacity = Math.Clamp(wanted, group.Opacity - step, group.Opacity + step);
    }
}
