using System.Numerics;

/// <summary>The way of whatever is lobbed.</summary>
static class Arc
{
    /// <param name="rise">How high the arc is for each second that it takes.</param>
    /// <returns>The seconds that it takes.</returns>
    public static float Start(ActionJump jump, Vector2 from, Vector2 to, float speed, float rise, System.Action landed)
    {
        float time = Vector2.Distance(from, to) / speed;
        jump.Object.WorldPosition = from;
        jump.StartJump(from, to, time, landed, rise * time, isWorld: true);
        return time;
    }

    /// <summary>Where it is flying at this moment.</summary>
    public static Vector2 Way(ActionJump jump) => jump.Object.WorldPosition - jump.PrePosition;
}
