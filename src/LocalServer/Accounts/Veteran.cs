using Mosslight.LocalServer.Features;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Accounts;

/// <summary>
/// Makes a new player who has most of the game behind them. Many screens are only worth looking at with such a player; they
/// live on a game server of their own, which developers see.
/// </summary>
static class Veteran
{
    const int Level = 46, HeroLevel = 70, HeroStars = 2, MainTask = 230, Regions = 5;
    const int TeamSize = 6, BuildingLevel = 3, LastEvent = 54;

    public static void Prepare(Records records, long player, GameTables tables)
    {
        var profile = records.Get<Profile>(player);
        profile.Experience = tables.Rows<DataPlayerLevelItem>().Where(level => level.Lv <= Level).Sum(level => level.Exp);
        profile.Map = Regions;
        records.Get<MainTask>(player).Id = MainTask;

        var heroes = tables.Rows<DataHeroItem>().Where(hero => hero.Hide == 0).ToList();
        records.Get<HeroRoster>(player).Heroes = heroes.ConvertAll(hero =>
            new Response.Hero { ID = hero.ID, Level = HeroLevel, StarLevel = HeroStars });
        var best = heroes.OrderByDescending(hero => hero.Quality).Take(TeamSize).Select(hero => hero.ID).ToList();
        var teams = records.Get<Teams>(player);
        for (var kind = Teams.World; kind <= Teams.Last; kind++) teams.Heroes[kind] = [.. best];
        if (best.Count > 0) teams.Leader = best[0];

        var bag = records.Get<Bag>(player);
        foreach (var item in tables.Rows<DataItemItem>())
            bag.Counts[item.ID] = item.Type switch
            {
                DItemType.Currency => 200_000,
                DItemType.Material or DItemType.Props => 500,
                DItemType.Fragments or DItemType.Potion or DItemType.MagicScroll or DItemType.Rune => 20,
                _ => 0,
            };

        Build(records.Get<Village>(player), tables);
        Equip(records.Get<Equipment>(player), tables);
        var wishes = records.Get<Wishes>(player);
        wishes.StatueLevel = 6;
        foreach (var wish in tables.Rows<DataGoddessWishItem>().Where(wish => wish.PlayerLevel <= Level))
            wishes.Levels[wish.ID] = wish.Level;
        var progress = records.Get<Progress>(player);
        for (var tower = 1; tower <= 4; tower++) progress.Floors[tower] = 80 / tower;
        (progress.Defence.Level, progress.Defence.MaxLevel, progress.Defence.MaxWave) = (12, 12, 20);
        (progress.Abyss.Level, progress.Abyss.MaxLevel) = (15, 15);

        // Every tutorial is over.
        var events = records.Get<EventCounters>(player);
        for (var kind = 1; kind <= LastEvent; kind++) events.Counts[kind] = 1;
    }

    static void Build(Village village, GameTables tables)
    {
        foreach (var levels in tables.Rows<DataBuildingItem>().GroupBy(building => building.ID))
        {
            var isStillToCome = levels.Any(level => level.Preconditions.Exists(condition =>
                condition.type == DataBuilingPreconditionType.TaskMain && condition.id >= MainTask));
            if (isStillToCome) continue;
            village.Buildings[levels.Key] = new Response.Building
            {
                ID = levels.Key, Level = levels.Where(level => level.Lv <= BuildingLevel)
                    .Select(level => level.Lv).DefaultIfEmpty(1).Max(),
            };
        }
    }

    // A purple piece for every place is worn, blue and orange ones wait in the bag.
    static void Equip(Equipment equipment, GameTables tables)
    {
        foreach (var place in tables.Rows<DataEquipItem>().Where(piece => piece.Lv <= Level).GroupBy(piece => piece.Position))
            foreach (var piece in place.GroupBy(piece => piece.Quality).Select(same => same.MaxBy(piece => piece.Lv)!))
            {
                if (piece.Quality < DataQuality.Blue) continue;
                equipment.Pieces.Add(new Response.Equip
                {
                    id = piece.ID,
                    InstanceID = ++equipment.HighestNumber,
                    IsEquip = piece.Quality == DataQuality.Purple,
                    StrengthenLv = piece.Quality == DataQuality.Purple ? 20 : 0,
                    Score = piece.Score,
                    RandomAttributes = [],
                });
            }
    }
}
