/// <summary>The levels that a hero reaches by a breakthrough.</summary>
public static class HeroBreaks
{
    /// <summary>The next level that takes a breakthrough, or the hero's own level if there is none ahead.</summary>
    public static int Next(GDataHero heroes, int level)
    {
        for (int next = level + 1; next <= heroes.MaxLevel; next++)
            if (heroes.IsHeroNeedBreak(next)) return next;
        return level;
    }

    /// <summary>How many breakthroughs a hero of this level has behind him.</summary>
    public static int Count(GDataHero heroes, int level) =>
        heroes.DicDataUpgrade.Values.Count(row => row.Break == 1 && row.Level <= level);
}
