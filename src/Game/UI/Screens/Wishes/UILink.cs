using System.Numerics;
using Mosslight.Engine;

/// <summary>A line that joins two objects. Its pivot is its upper end.</summary>
public class UILink : Component
{
    [Bound] Image _image = null!;
    [Bound] Sprite _sprite_normal = null!;
    [Bound] Sprite _sprite_light = null!;

    /// <param name="start">Where the line begins. Both points are places in the parent object.</param>
    public void Connect(Vector2 start, Vector2 end)
    {
        var way = end - start;
        Object.Position = start;
        Object.Rect!.Height = way.Length();
        Object.Rotation = float.RadiansToDegrees(MathF.Atan2(way.X, -way.Y));
    }

    public void SetLight(bool isLit) => _image.Sprite = isLit ? _sprite_light : _sprite_normal;
}
