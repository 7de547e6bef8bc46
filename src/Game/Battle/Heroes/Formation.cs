using System.Numerics;

/// <summary>
/// The places of the heroes when a battle begins: far enough from one another to be told apart, and in front those who strike from near.
/// </summary>
public static class Formation
{
    /// <summary>The heroes' places round the middle of the team, in units: X towards the foes, Y to the side.</summary>
    static readonly Vector2[] places =
    [
        new(0.5f, -0.7f), new(0.5f, 0.8f), new(-0.5f, -1.8f), new(-0.5f, 1.9f), new(-1.4f, -0.6f), new(-1.4f, 0.7f),
        new(-1.7f, -2), new(-1.7f, 2.1f), new(-2.6f, -0.7f), new(-2.6f, 0.8f),
    ];

    /// <summary>Puts the heroes round a place. The foes are in the direction <c>ahead</c>.</summary>
    public static void Take(List<RoleCon> heroes, Vector2 middle, Vector2 ahead)
    {
        if (heroes.Count < 2) return;
        var aside = new Vector2(ahead.Y, -ahead.X);
        RoleCon[] nearestFirst = [.. heroes.OrderBy(static hero => hero.SkillCon.AttackDistance)];
        for (int i = 0; i < nearestFirst.Length && i < places.Length; i++)
            nearestFirst[i].SetPosition(middle + ahead * places[i].X + aside * places[i].Y);
    }
}
