using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The part of the world that an orthographic camera sees. Turns world units into viewport pixels, counted from the lower left
/// corner, and back.
/// </summary>
/// <param name="Centre">The world point in the middle of the viewport.</param>
/// <param name="HalfHeight">World units from the middle to the upper edge.</param>
/// <param name="Viewport">The viewport's size in pixels.</param>
/// <param name="Rotation">The camera's turn in degrees, counter-clockwise.</param>
public readonly record struct CameraView(Vector2 Centre, float HalfHeight, Vector2 Viewport, float Rotation = 0)
{
    public float PixelsPerUnit => Viewport.Y / 2 / HalfHeight;

    /// <summary>The transform from the world to viewport pixels, as <see cref="DrawList.View"/> wants it.</summary>
    public Matrix3x2 Matrix =>
        Matrix3x2.CreateTranslation(-Centre) * Matrix3x2.CreateRotation(-Rotation * MathF.PI / 180)
        * Matrix3x2.CreateScale(PixelsPerUnit) * Matrix3x2.CreateTranslation(Viewport / 2);

    /// <summary>The smallest upright rectangle of the world that holds all that is seen.</summary>
    public Rect Bounds
    {
        get
        {
            var half = Viewport / 2 / PixelsPerUnit;
            var (sin, cos) = MathF.SinCos(Rotation * MathF.PI / 180);
            sin = MathF.Abs(sin);
            cos = MathF.Abs(cos);
            half = new(half.X * cos + half.Y * sin, half.X * sin + half.Y * cos);
            return Rect.Between(Centre - half, Centre + half);
        }
    }

    public Vector2 ToScreen(Vector2 world) => Vector2.Transform(world, Matrix);

    public Vector2 ToWorld(Vector2 screen) => Vector2.Transform(screen, Inverse(Matrix));

    /// <summary>
    /// Turns a point of the screen into one in an object's own units, by the object's world matrix; zero if the object is scaled
    /// to nothing.
    /// </summary>
    public Vector2 ToLocal(Vector2 screen, in Matrix3x2 worldMatrix) =>
        Matrix3x2.Invert(worldMatrix * Matrix, out var back) ? Vector2.Transform(screen, back) : Vector2.Zero;

    static Matrix3x2 Inverse(in Matrix3x2 m) => Matrix3x2.Invert(m, out var inverse) ? inverse : Matrix3x2.Identity;
}
