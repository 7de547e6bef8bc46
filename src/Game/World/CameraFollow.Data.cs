using System.Numerics;

public static class CameraFollow
{
    /// <summary>Asks the scene's camera to go somewhere, in a straight line. Only the newest request counts.</summary>
    /// <param name="ActionEnd">Called once on arrival.</param>
    /// <param name="Speed">Units a second.</param>
    public readonly record struct CameraData(Vector2 Pos, System.Action? ActionEnd, float Speed);
}
