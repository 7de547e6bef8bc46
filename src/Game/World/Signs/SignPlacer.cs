using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Keeps the signs of the world readable: on the screen, beside one another, and off the buttons, the heroes and the head of an elite or
/// boss whom they fight. The sign that was there first keeps its place.
/// </summary>
public class SignPlacer : ZRSingletonMono<SignPlacer>
{
    /// <summary>World units between a sign and the edge of the screen.</summary>
    const float Edge = 0.1f;

    /// <summary>Seconds after the team and the camera have stopped in which signs may still make room for the heroes.</summary>
    const float Settling = 0.3f;

    /// <summary>The width and height of a hero, in world units.</summary>
    static readonly Vector2 body = new(1.1f, 1.7f);

    readonly List<Sign> signs = [];
    readonly List<TakesRoom> others = [];
    readonly List<Rect> taken = [], passing = [];

    /// <summary>What the camera showed a step ago.</summary>
    Rect shown;

    /// <summary>Seconds since the team or the camera last moved.</summary>
    float rested;

    public IReadOnlyList<Sign> Signs => signs;

    public void Add(Sign sign) => signs.Add(sign);
    public void Remove(Sign sign) => signs.Remove(sign);
    public void Add(TakesRoom other) => others.Add(other);
    public void Remove(TakesRoom other) => others.Remove(other);

    /// <summary>Adds the areas of a view that buttons and other parts of the interface cover.</summary>
    public void AddTaken(List<Rect> into, CameraView view)
    {
        foreach (var other in others)
            if (!other.IsPassing) other.AddTo(into, view);
    }

    protected override void LateStep()
    {
        if (signs.Count == 0 || Runtime.Service<Cameras>().Main is not { } camera) return;
        var view = camera.View;
        taken.Clear();
        passing.Clear();
        AddTaken(taken, view);
        foreach (var other in others)
            if (other.IsPassing) other.AddTo(passing, view);
        // While heroes walk, signs would only hop out of their way. Those who fight have to be seen.
        bool isWalking = RoleManager.IsInitialized && RoleManager.Instance.IsInOperation;
        if (RoleManager.IsInitialized && !isWalking)
            foreach (var role in RoleManager.Instance.Roles)
                if (!role.IsDie) (role.RoleState == RoleCon.State.ATTACK ? taken : passing).Add(new(role.WorldPosition.X - body.X / 2, role.WorldPosition.Y, body.X, body.Y));
        if (camera.Get<HeadRoom>() is { FoeHead: { } head }) taken.Add(head);
        var bounds = Rect.Between(view.Bounds.Min + new Vector2(Edge), view.Bounds.Max - new Vector2(Edge));
        // No sign covers what people speak of.
        if (UIManager.IsInitialized && UIManager.Instance.CurrentUI() is DialogIconUI { IsSceneBright: true }) taken.Add(bounds);
        rested = isWalking || Vector2.Distance(view.Bounds.Centre, shown.Centre) > 0.01f ? 0 : rested + Runtime.Clock.Delta;
        shown = view.Bounds;
        foreach (var sign in signs) sign.FindRoom(bounds, taken, passing, stays: rested > Settling);
    }
}
