using System.Numerics;

/// <summary>How heroes stand when a battle begins: far enough from one another to be told apart, whoever strikes from near in front.</summary>
public static class Formation
{
    /// <summary>Steps towards the foes, and aside.</summary>
    static readonly Vector2[] places =
    [
        new(0.5f, -0.7f), new(0.5f, 0.8f), new(-0.5f, -1.8f), new(-0.5f, 1.9f), new(-1.4f, -0.6f), new(-1.4f, 0.7f),
        new(-1.7f, -2), new(-1.7f, 2.1f), new(-2.6f, -0.7f), new(-2.6f, 0.8f),
    ];

    /// <summary>Puts them round a place, from which the foes are to be found in the given direction.</summary>
    public static void Take(List<RoleCon> heroes, Vector2 middle, Vector2 ahead)
    {
        if (heroes.Count < 2) return;
        var aside = new Vector2(ahead.Y, -ahead.X);
        RoleCon[] nearestFirst = [.. heroes.OrderBy(static hero => hero.SkillCon.AttackDistance)];
        for (int i = 0; i < nearestFirst.Length && i < places.Length; i++)
            nearestFirst[i].SetPosition(middle + ahead * places[i].X + aside * places[i].Y);
    }
}
