using Mosslight.Engine;

/// <summary>A warning on the ground in the shape of a sector with a rim, which is painted when it is created.</summary>
public class WarnTipCircleDu : Component
{
    [Bound] Colour emptyColor = Colour.Clear;
    [Bound] Colour testCircleColor = new(255, 0, 0, 128);
    [Bound] Colour StrokeStroke = new(255, 0, 0, 128);

    /// <summary>The rim's inner and outer radius in pixels.</summary>
    [Bound] int testMinRadius = 80, testMaxRadius = 100;
    [Bound] float testCircleAngle = 270;
    [Bound] SpriteRenderer? spriteRender;

    PaintedSprite? painted;

    protected override void Created()
    {
        spriteRender ??= Get<SpriteRenderer>() ?? Object.Add<SpriteRenderer>();
        spriteRender.Sprite = CreateSprite(testMinRadius, testMaxRadius, testCircleAngle / 2, testCircleColor, StrokeStroke);
    }

    protected override void Destroyed() => painted?.Dispose();

    /// <summary>Paints the sector.</summary>
    /// <param name="halfAngle">How many degrees the sector reaches to either side of straight up. From 360 on nothing is painted.</param>
    public Sprite CreateSprite(int minRadius, int maxRadius, float halfAngle, Colour circleColor, Colour strokeStroke)
    {
        painted?.Dispose();
        painted = new PaintedSprite(Runtime.Service<IGraphics>(), 2 * maxRadius, 2 * maxRadius);
        if (halfAngle is <= 0 or >= 360) return painted.Sprite;
        for (int y = 0; y < painted.Height; y++)
            for (int x = 0; x < painted.Width; x++)
                painted.Set(x, y, ColourAt(x - maxRadius, y - maxRadius));
        painted.Apply();
        return painted.Sprite;

        Colour ColourAt(int x, int y)
        {
            int distance = x * x + y * y;
            if (distance > maxRadius * maxRadius) return emptyColor;
            float angle = distance == 0 ? 0 : MathF.Acos(Math.Clamp(y / MathF.Sqrt(distance), -1, 1)) * (180 / MathF.PI);
            if (angle >= halfAngle && angle <= 360 - halfAngle) return emptyColor;
            bool isInside = angle < halfAngle - 1 || angle > 359 - halfAngle;
            return distance <= minRadius * minRadius && isInside ? strokeStroke : circleColor;
        }
    }
}
