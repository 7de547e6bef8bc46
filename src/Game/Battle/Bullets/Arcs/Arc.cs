using System.Numerics;

/// <summary>Lets bullets fly in an arc.</summary>
static class Arc
{
    /// <summary>Starts a bullet's flight in an arc.</summary>
    /// <param name="rise">How high the bullet flies, in units for each second of the flight.</param>
    /// <param name="landed">Called when the bullet lands.</param>
    /// <returns>The seconds that the flight takes.</returns>
    public static float Start(ActionJump jump, Vector2 from, Vector2 to, float speed, float rise, System.Action landed)
    {
        float time = Vector2.Distance(from, to) / speed;
        jump.Object.WorldPosition = from;
        jump.StartJump(from, to, time, landed, rise * time, isWorld: true);
        return time;
    }

    /// <summary>How far, and in which direction, the bullet has moved in this frame.</summary>
    public static Vector2 Way(ActionJump jump) => jump.Object.WorldPosition - jump.PrePosition;
}
