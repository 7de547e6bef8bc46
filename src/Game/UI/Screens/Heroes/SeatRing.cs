using System.Numerics;

/// <summary>The seats around a team's campfire, and who sits where. Whoever joins takes the first empty seat.</summary>
public sealed class SeatRing
{
    // The far half of the ring is seen flatter than the near one.
    const float Far = 0.6f, Near = 0.8f;

    readonly int[] heroes;

    public SeatRing(int seats, IEnumerable<int> team)
    {
        heroes = new int[seats];
        foreach (int hero in team) TrySeat(hero);
    }

    public int Count => heroes.Length;

    /// <summary>The hero on a seat; 0 if it is empty.</summary>
    public int this[int seat] => heroes[seat];

    public bool TrySeat(int hero)
    {
        int free = Array.IndexOf(heroes, 0);
        if (free < 0 || heroes.Contains(hero)) return false;
        heroes[free] = hero;
        return true;
    }

    public void Leave(int hero)
    {
        if (Array.IndexOf(heroes, hero) is >= 0 and var seat) heroes[seat] = 0;
    }

    /// <summary>Where a seat stands, as seen from the middle of the ring.</summary>
    public Vector2 Place(int seat, float radius)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau / Count * (seat + 0.5f));
        return new(cos * radius, sin * radius * (sin >= 0 ? Far : Near));
    }
}
