using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Where a bone of a skeleton is at this moment. In the late step that is where it will be drawn, so that things held in a hand
/// follow without lagging behind.
/// </summary>
public sealed class SkeletonBone(Skeleton skeleton, int number)
{
    Matrix3x2 Place => skeleton.Player.BonePlace(number) * skeleton.Place;

    /// <summary>In the space of the skeleton's object, so that it fits a child's position.</summary>
    public Vector2 Position => Place.Translation;

    /// <summary>
    /// Degrees in the same space, so that it fits a child's rotation. For a mirrored skeleton the child has to be mirrored
    /// too, by a negative horizontal scale.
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
