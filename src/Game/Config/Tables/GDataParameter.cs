using System.Globalization;

/// <summary>The game's general parameters, such as the size of a team, and values that are worked out from them.</summary>
public class GDataParameter(GConfigData config)
{
    const int UsualFragments = 20;

    readonly Dictionary<int, int> _dic_max_archer_tower = [];
    readonly Dictionary<int, PlayerRecords.Hero> _dic_start_level_hero_data = [];

    public bool IsInit { get; private set; }
    public DataParameter Data { get; set; } = null!; // there once the table is loaded

    public void Load(string text)
    {
        Data = RecordReader.Read<DataParameter>(text);
        foreach (var item in Data.ArcherTowerItemMax) _dic_max_archer_tower[item.ID] = item.Value;
        foreach (var hero in Data.StartLevelHeroList) _dic_start_level_hero_data[hero.ID] = hero;
        IsInit = true;
    }

    public float Pecent(int p) => (float)p / Data.Percentage;

    /// <summary>
    /// <paramref name="p"/> ten-thousandths of <paramref name="i"/>, rounded towards zero. Multiplying before dividing could change the last digit.
    /// </summary>
    public int IntByPecent(int i, int p)
    {
        float value = (float)p / Data.Percentage * i;
        return float.IsPositiveInfinity(value) ? int.MinValue : (int)value;
    }

    /// <summary>Writes ten-thousandths as players read them: 1250 is 12.5%. A float would show 5 as 0.049999997%.</summary>
    public string PecentString(int v) => string.Create(CultureInfo.InvariantCulture, $"{v / 100m:0.##}%");

    public bool IsTreasureDiamond()
    {
        int chance = config.Player!.GWData.TreasureDiamond;
        return chance >= 1 && config.Random.Range(0, Data.Percentage) <= chance;
    }

    /// <summary>
    /// The items called map reels that a player may find in boxes while this is his highest open map; null if the table has none for it.
    /// </summary>
    public List<int>? MapReel(int map)
    {
        foreach (var band in Data.MapReel)
            if (band.Map >= map)
                return band.id;
        return null;
    }

    /// <summary>The map reel of a certain quality that a player finds in boxes while this is his highest open map; 0 if there is none.</summary>
    public int MapReel(int map, DataQuality quality)
    {
        foreach (int item in MapReel(map) ?? [])
            if (config.DItem.Info(item).Quality == quality)
                return item;
        return 0;
    }

    public int EquipAttributeNumber(DataQuality quality) => Data.EquipAttrNum.Find(e => e.Quality == quality)?.Number ?? 0;

    public int GoddessDefenseHeroWeight(DataQuality quality) =>
        Data.GoddessDefenseHero.Find(e => e.Quality == quality)?.Weight ?? 0;

    public TowerOpenTimeItem? TowerOpenTime(DataTowerType type) => Data.TowerOpenTime.Find(e => e.Type == type);

    public GoddessDefenseLevelItem GoddessDefenseLevel(int level) => Data.GoddessDefenseLevel[level - 1];
    public int GoddessDefenseLevelMax() => Data.GoddessDefenseLevel.Count;
    public int GoddessDefenseExpLevelMax() => Data.GoddessDefenseExp.Count;

    /// <summary>
    /// The factor by which the monsters of a round in the endless mode are stronger than usual. Rounds beyond the table's end use its last factor.
    /// </summary>
    public float GoddessDefenseEndlessMonster(int wave) =>
        Data.GoddessDefenseEndless[Math.Min(wave, Data.GoddessDefenseEndless.Count) - 1];

    public bool ArcherTowerItemMax(int id, out int max) => _dic_max_archer_tower.TryGetValue(id, out max);

    public int StartLevelHeroLevel(int id) => _dic_start_level_hero_data.TryGetValue(id, out var hero) ? hero.Level : 1;

    public float AutoFightRadius() => 40;

    /// <summary>
    /// The number of heroes that fit into a team, with the places that wishes have added; the goddess defence and the opening have their own limits.
    /// </summary>
    public int TeamNumber => Data.TeamInit + config.Player!.GWData.TeamMax;

    public int PubUpdateTime => Data.PubUpdateTime - config.Player!.GWData.PubUpdateTime;

    /// <summary>How many treasure chests on the world map the player may open each day, with what wishes and a privilege add.</summary>
    public int TreasureDailyNumber()
    {
        var player = config.Player!;
        int number = Data.TreasureDailyNumber + player.GWData.TreasureNumber;
        if (player.IsUnlock(DataUnlockInfoID.Privilege) && player.IsPrivilege(PrivilegeFunctionID.BossBoxNum)
            && config.DPrivilegeFunction.TryGetInfo(PrivilegeFunctionID.BossBoxNum, out var privilege)) number += privilege.Param;
        return number;
    }

    /// <summary>How many fragments the player gets in place of a hero whom he has already.</summary>
    public int FragmentsForHero => Data.HeroChangeIntoFragementNum is > 0 and var number ? number : UsualFragments;

    public int HeroRevive => Data.HeroRevive;
    public int HeroInit => Data.HeroInit;
    public int[] StartLevelHero => Data.StartLevelHero;
    public List<PlayerRecords.Hero> StartLevelHeroList => Data.StartLevelHeroList;
    public int ArcherTowerTime => Data.ArcherTowerTime;
    public int ArcherTowerCD => Data.ArcherTowerCD;
    public int GuideTeamNumber => Data.GuideTeamNumber;
}
