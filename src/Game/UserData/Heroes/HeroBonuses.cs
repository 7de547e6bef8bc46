using AttributeBonusKey = GUserDataHero.AttributeBonusKey;

/// <summary>
/// The bonuses that the talents and skills of heroes give to themselves and to others. They are summed up in advance, so that a hero's
/// share of any attribute is only looked up. There is one such object for the player's heroes, and one for those of an arena opponent.
/// </summary>
public sealed class HeroBonuses : IHeroTalents
{
    readonly Dictionary<int, AttributeSums> own = [];
    readonly List<DataAttributeBonus> shared = [];
    readonly Dictionary<AttributeBonusKey, AttributeSums> sharedSums = [];
    readonly OrderedDictionary<int, DataAttributeBonus> temporary = [];
    readonly Dictionary<AttributeBonusKey, AttributeSums> temporarySums = [];
    int lastHandle;

    /// <summary>The lasting bonuses that heroes give to whole professions. Bonuses of the same kind are summed up in one entry.</summary>
    public IReadOnlyList<DataAttributeBonus> AttributeBonuss => shared;

    /// <summary>How much lasting bonuses add to an attribute of a hero: his own and those for his profession.</summary>
    /// <param name="isTeam">Whether to include bonuses that count only in fights.</param>
    public int Value(int hero, DHeroProfessions profession, DataAttributeType type, bool isTeam) =>
        Cell(sharedSums, new(isTeam, profession), type) + (own.TryGetValue(hero, out var sums) ? sums[type] : 0);

    /// <summary>How much temporary bonuses add to an attribute of a profession.</summary>
    /// <inheritdoc cref="Value"/>
    public int TemporaryValue(DHeroProfessions profession, DataAttributeType type, bool isTeam) =>
        Cell(temporarySums, new(isTeam, profession), type);

    /// <summary>
    /// Adds the bonuses that a hero has earned with levels and stars. Those for whole professions count from the next <see cref="SpreadShared"/> on.
    /// </summary>
    public void AddHero(UserData.Hero hero) =>
        GConfigData.Instance.DHero.DoHeroEffectInit(hero.ID, hero.Level, hero.StarLevel, this);

    void IHeroTalents.AddSelfAttributeBonus(int hero, DataAttributeType type, int value, bool isCalculate) =>
        AddOwn(hero, type, value);
    void IHeroTalents.AddAttributeBonus(DataAttributeBonus bonus, bool isCalculate) => AddShared(bonus);
    void IHeroTalents.HeroSkillUpgrade(int hero, int level, bool isSkill1) { }

    public void AddOwn(int hero, DataAttributeType type, int value)
    {
        if (!own.TryGetValue(hero, out var sums)) own[hero] = sums = new();
        sums.Add(type, value);
    }

    /// <summary>Adds a lasting bonus. It counts from the next <see cref="SpreadShared"/> on.</summary>
    public void AddShared(DataAttributeBonus bonus)
    {
        foreach (var known in shared)
            if (known.Attribute == bonus.Attribute && known.Combat == bonus.Combat && known.Occupation == bonus.Occupation)
            {
                known.Value += bonus.Value;
                return;
            }
        shared.Add(bonus);
    }

    public void SpreadShared()
    {
        sharedSums.Clear();
        foreach (var bonus in shared) Spread(sharedSums, bonus);
    }

    /// <summary>Adds a bonus for a time, and returns the handle that ends it. No handle is given out twice, and none is 0.</summary>
    public int AddTemporary(DataAttributeBonus bonus)
    {
        temporary.Add(++lastHandle, bonus);
        SpreadTemporary();
        return lastHandle;
    }

    /// <summary>Removes a temporary bonus. The sums still contain it until the next <see cref="SpreadTemporary"/>.</summary>
    public void RemoveTemporary(int handle) => temporary.Remove(handle);

    public void SpreadTemporary()
    {
        temporarySums.Clear();
        foreach (var (_, bonus) in temporary) Spread(temporarySums, bonus);
    }

    public void Clear()
    {
        own.Clear();
        shared.Clear();
        sharedSums.Clear();
        temporary.Clear();
        temporarySums.Clear();
    }

    static int Cell(Dictionary<AttributeBonusKey, AttributeSums> cells, AttributeBonusKey key, DataAttributeType type) =>
        cells.TryGetValue(key, out var sums) ? sums[type] : 0;

    static void Spread(Dictionary<AttributeBonusKey, AttributeSums> cells, DataAttributeBonus bonus)
    {
        bool isForAll = bonus.Occupation == DataHeroEffectTarget.All;
        if (isForAll || bonus.Occupation == DataHeroEffectTarget.Strength) Grow(DHeroProfessions.Strength);
        if (isForAll || bonus.Occupation == DataHeroEffectTarget.Agility) Grow(DHeroProfessions.Agility);
        if (isForAll || bonus.Occupation == DataHeroEffectTarget.Intelligence) Grow(DHeroProfessions.Intelligence);

        void Grow(DHeroProfessions profession)
        {
            GrowCell(new(true, profession));
            if (!bonus.Combat) GrowCell(new(false, profession));
        }

        void GrowCell(AttributeBonusKey key)
        {
            if (!cells.TryGetValue(key, out var sums)) cells[key] = sums = new();
            sums.Add(bonus.Attribute, bonus.Value);
        }
    }
}
