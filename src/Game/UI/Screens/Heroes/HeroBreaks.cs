/// <summary>The levels at which heroes break through.</summary>
public static class HeroBreaks
{
    /// <summary>The next such level, or the level itself when there is none ahead.</summary>
    public static int Next(GDataHero heroes, int level)
    {
        for (int next = level + 1; next <= heroes.MaxLevel; next++)
            if (heroes.IsHeroNeedBreak(next)) return next;
        return level;
    }

    /// <summary>How many lie behind a hero of this level.</summary>
    public static int Count(GDataHero heroes, int level) =>
        heroes.DicDataUpgrade.Values.Count(row => row.Break == 1 && row.Level <= level);
}
