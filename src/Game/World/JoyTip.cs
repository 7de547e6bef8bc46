using System.Numerics;
using Mosslight.Engine;

/// <summary>Lights up the rim of the stick on the side to which the team is steered.</summary>
public class JoyTip : GameBehaviour
{
    /// <summary>The light on the stick's rim. It turns round the middle of the stick, and lies to the right when it is not turned.</summary>
    [Bound] SceneObject tipDirection = null!;

    protected override void Started()
    {
        tipDirection.Active = false;
        Listen<Vector2>(ZRJoyStick.M_JOY_DIRECTION, way =>
        {
            tipDirection.Active = way != Vector2.Zero;
            if (way != Vector2.Zero) tipDirection.Rotation = Aim.SignedAngle(Vector2.UnitX, way);
        });
    }
}
