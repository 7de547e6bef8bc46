using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Carries its object round and round, and shows where an object that travels along is in the world.</summary>
public sealed class GalleryRide : Component
{
    [Bound] public Vector2 Reach { get; set; } = new(5, 4);

    /// <summary>The seconds that one round takes.</summary>
    [Bound] public float Time { get; set; } = 12;
    [Bound] SceneObject passenger = null!;
    [Bound] Text text = null!;

    protected override void Step()
    {
        float turn = (float)(Runtime.Clock.Time / Time * Math.Tau);
        Object.Position = new Vector2(MathF.Cos(turn), MathF.Sin(turn * 2)) * Reach;
        var at = passenger.WorldPosition;
        text.Content = $"{at.X:0.0}, {at.Y:0.0}";
    }
}
