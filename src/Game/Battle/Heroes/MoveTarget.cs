using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Turns the direction of the joystick into a place for the team to walk to. It sits on the object that carries the camera, and the target
/// always lies equally far from there, in the direction of the stick.
/// </summary>
public class MoveTarget : GameBehaviour
{
    [Bound] float _distance = 5.4f;

    /// <summary>The arrow that points the way while the player steers.</summary>
    [Bound] SceneObject _arrow = null!;
    [Bound] float _distance_show = 3.6f;

    Vector2 direction;

    /// <summary>Called with true when the player takes the stick, and with false when he lets go of it.</summary>
    public Action<bool>? Ac_operation { get; set; }

    public bool IsSteering { get; private set; }
    public Vector2 OriginPosition => Object.WorldPosition;
    public Vector2 MoveTargetPosition => OriginPosition + direction * _distance;

    protected override void Created()
    {
        _arrow.Active = false;
        Listen<bool>(GEventKey.E_UI_OPERATION_SHOW, EnableShow);
        Listen<Vector2>(ZRJoyStick.M_JOY_DIRECTION, Steer);
        Listen(ZRJoyStick.M_JOY_END, Leave);
    }

    void Steer(Vector2 stick)
    {
        if (stick == Vector2.Zero) return;
        direction = Aim.Unit(stick);
        _arrow.Position = direction * _distance_show;
        _arrow.Rotation = Aim.SignedAngle(Vector2.UnitX, direction);
        if (IsSteering) return;
        IsSteering = true;
        _arrow.Active = true;
        Ac_operation?.Invoke(true);
    }

    /// <summary>
    /// Ends the steering, and the team stays where it is. A key that is still held counts again when the player presses another one.
    /// </summary>
    public void Leave()
    {
        if (!IsSteering) return;
        EndOperation();
        Ac_operation?.Invoke(false);
    }

    /// <summary>Ends the steering without calling <see cref="Ac_operation"/>, and puts the target back where the team is.</summary>
    public void EndOperation()
    {
        direction = Vector2.Zero;
        IsSteering = false;
        _arrow.Active = false;
    }

    public void EnableShow(bool isShown) => _arrow.Active = isShown && IsSteering;
}
