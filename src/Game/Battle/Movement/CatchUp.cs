using System.Numerics;

/// <summary>How much faster a hero runs when the team is far.</summary>
public static class CatchUp
{
    const float Near = 3, Far = 10, Fastest = 3, Standing = 0.1f;

    public static float Factor(Vector2 hero, Vector2 team, Vector2 target)
    {
        float distance = Vector2.Distance(hero, team);
        if (distance < Near) return 1;
        if (distance > Far) return Fastest;
        var way = target - team;
        bool isAhead = way.LengthSquared() >= Standing && Vector2.Dot(way, hero - team) > 0;
        return isAhead ? 1 : 1 + (Fastest - 1) * (distance - Near) / (Far - Near);
    }
}
