using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The place of one bone of a skeleton at this moment. In <c>LateStep</c> that is where the bone will be drawn, so that things
/// held in a hand follow without lagging behind.
/// </summary>
public sealed class SkeletonBone(Skeleton skeleton, int number)
{
    Matrix3x2 Place => skeleton.Player.BonePlace(number) * skeleton.Place;

    /// <summary>The bone's position in the space of the skeleton's object, as a child of that object needs it.</summary>
    public Vector2 Position => Place.Translation;

    /// <summary>
    /// The bone's rotation in degrees, in the space of the skeleton's object, as a child of that object needs it. For a mirrored
    /// skeleton the child has to be mirrored too, by a negative horizontal scale.
    /// </summary>
    public float Rotation => Turn(Place);

    public Vector2 WorldPosition => skeleton.Object.ToWorld(Position);
    public float WorldRotation => Turn(Place * skeleton.Object.WorldMatrix);

    static float Turn(in Matrix3x2 place)
    {
        int side = place.GetDeterminant() < 0 ? -1 : 1;
        return MathF.Atan2(side * place.M12, side * place.M11) * (180 / MathF.PI);
    }
}
