using Mosslight.LocalServer.Features;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Accounts;

/// <summary>
/// Makes a new player who has most of the game behind them. Many screens are only worth looking at with such a player; these players live on a game
/// server of their own, which only developers see.
/// </summary>
static class Veteran
{
    const int Level = 46, HeroLevel = 70, HeroStars = 2, MainTask = 230, Regions = 5;
    const int TeamSize = 6, BuildingLevel = 3, LastEvent = 54, LastStep = 100;

    public static void Prepare(Records records, long player, GameTables tables)
    {
        var profile = records.Get<Profile>(player);
        profile.Experience = tables.Rows<DataPlayerLevelItem>().Where(level => level.Lv <= Level).Sum(level => level.Exp);
        profile.Map = Regions;
        records.Get<MainTask>(player).Id = MainTask;

        var heroes = tables.Rows<DataHeroItem>().Where(hero => hero.Hide == 0).ToList();
        records.Get<HeroRoster>(player).Heroes = heroes.ConvertAll(hero =>
            new Response.Hero { ID = hero.ID, Level = HeroLevel, StarLevel = HeroStars });
        var best = heroes.OrderByDescending(hero => hero.Quality).ToList();
        var teams = records.Get<Teams>(player);
        for (int kind = Teams.World; kind <= Teams.Last; kind++)
            teams.Heroes[kind] = [.. best.Where(hero => Teams.Admits(kind, hero))
                .Take(kind == Teams.GoddessDefense ? tables.Parameter.GoddessDefenseTeamNumber : TeamSize).Select(hero => hero.ID)];
        teams.Leader = teams.Heroes[Teams.World].FirstOrDefault();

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
        for (int tower = 1; tower <= 4; tower++) progress.Floors[tower] = 80 / tower;
        (progress.Defence.Level, progress.Defence.MaxLevel, progress.Defence.MaxWave) = (12, 12, 20);
        (progress.Abyss.Level, progress.Abyss.MaxLevel) = (15, 15);

        // Every tutorial is over, however many steps it has.
        var events = records.Get<EventCounters>(player);
        for (int kind = 1; kind <= LastEvent; kind++) events.Counts[kind] = LastStep;
    }

    static void Build(Village village, GameTables tables)
    {
        foreach (var levels in tables.Rows<DataBuildingItem>().GroupBy(building => building.ID))
        {
            bool isStillToCome = levels.Any(level => level.Preconditions.Exists(condition =>
                condition.type == DataBuilingPreconditionType.TaskMain && condition.id >= MainTask));
            if (isStillToCome) continue;
            village.Buildings[levels.Key] = new Response.Building
            {
                ID = levels.Key, Level = levels.Where(level => level.Lv <= BuildingLevel)
                    .Select(level => level.Lv).DefaultIfEmpty(1).Max(),
            };
        }
    }

    // A purple piece for every place is worn, others wait in the bag: among them jewellery of one kind, to be forged.
    static void Equip(Equipment equipment, GameTables tables)
    {
        var pools = tables.Rows<DataEquipAttributeItem>().ToDictionary(pool => pool.ID);
        foreach (var place in tables.Rows<DataEquipItem>().Where(piece => piece.Lv <= Level).GroupBy(piece => piece.Position))
            foreach (var piece in place.GroupBy(piece => piece.Quality).Select(same => same.MaxBy(piece => piece.Lv)!))
            {
                bool isWorn = piece.Quality == DataQuality.Purple;
                int number = piece is { Quality: DataQuality.Blue, Compose: > 0 } ? 4 : 1;
                for (int i = 0; i < number; i++)
                    equipment.Pieces.Add(new Response.Equip
                    {
                        id = piece.ID,
                        InstanceID = ++equipment.HighestNumber,
                        IsEquip = isWorn,
                        StrengthenLv = isWorn ? 20 : 0,
                        Score = piece.Score,
                        RandomAttributes = Attributes(piece, equipment.HighestNumber, pools, tables.Parameter),
                    });
            }
    }

    /// <summary>
    /// The extra attributes of a piece of equipment: as many as its quality grants. The seed makes them differ from piece to piece.
    /// </summary>
    static List<Response.EquipAttribute> Attributes(
        DataEquipItem piece, int seed, Dictionary<int, DataEquipAttributeItem> pools, DataParameter parameters)
    {
        int number = parameters.EquipAttrNum.Find(row => row.Quality == piece.Quality)?.Number ?? 0;
        return [.. Enumerable.Range(seed, Math.Min(number, piece.Rndpro.Count)).Select(i =>
        {
            var pool = pools[piece.Rndpro[i % piece.Rndpro.Count]];
            var (quality, roll, score) = (i % 4) switch
            {
                0 => (DataQuality.White, pool.Prop1[0], pool.Prop1_Score),
                1 => (DataQuality.Blue, pool.Prop2[0], pool.Prop2_Score),
                2 => (DataQuality.Purple, pool.Prop3[0], pool.Prop3_Score),
                _ => (DataQuality.Orange, pool.Prop4[0], pool.Prop4_Score),
            };
            return new Response.EquipAttribute { Quality = (int)quality, Attribute = new() { attr = (int)roll.attr, val = roll.val }, Score = score };
        })];
    }
}
