using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The place around which the team stands and looks for targets. When the heroes are sent to another one, a ring shows it for a moment.
/// </summary>
public class RoleCheckTip : Component
{
    /// <summary>Seconds that the ring stays.</summary>
    const float ShownFor = 0.8f;

    [Bound] SceneObject _ring = null!;

    public Vector2 WorldPosition => Object.WorldPosition;

    protected override void Created() => Hide();

    public void SetPosition(Vector2 position) => Object.WorldPosition = position;

    /// <summary>Moves the team's place, and shows the ring there.</summary>
    public void Show(Vector2 position)
    {
        SetPosition(position);
        _ring.Active = true;
        CancelLater(Hide);
        Later(Hide, ShownFor);
    }

    void Hide() => _ring.Active = false;

    public bool IsNearPosition(Vector2 position, float radius) => Vector2.Distance(WorldPosition, position) < radius;
}
