namespace Mosslight.SelfPlay.Rough;

/// <summary>Everything that a player would miss: goods, heroes, equipment, houses and tasks, each with its amount or level.</summary>
sealed class Belongings
{
    /// <summary>The amount or level of each thing, by its name. Energy is left out, because it fills up by itself.</summary>
    readonly SortedDictionary<string, int> all = [];

    public static Belongings Now()
    {
        var (player, found) = (GUserData.Instance, new Belongings());
        foreach (var item in player.DItem.UserItems.Values)
            if (item.Value != 0 && item.ID != KnownItem.Energy) found.all[$"item {item.ID}"] = item.Value;
        foreach (int id in player.DHero.UserHeros())
            if (player.DHero.UserHeroInfo(id, out var hero)) found.all[$"hero {id}"] = hero.Level * 100 + hero.StarLevel;
        foreach (var (number, piece) in player.DEquip.Equips)
            found.all[$"piece {number} of {piece.ID}"] = 1 + piece.StrengthenLv * 2 + (piece.IsEquip ? 1 : 0);
        foreach (var row in GConfigData.Instance.DBuilding.DicData.Values)
            if (player.DBuilding.IsHasBuilding(row.ID)) found.all[$"building {row.ID}"] = player.DBuilding.GetBuildingData(row.ID).Level;
        foreach (int wish in GConfigData.Instance.DGoddessWish.DicData.Keys) found.all[$"wish {wish}"] = player.DGoddessWish.WishLevel(wish);
        foreach (var tower in Enum.GetValues<DataTowerType>()) found.all[$"tower {tower}"] = player.DTower.TowerFloor(tower);
        found.all["level"] = player.DPlayer.Level;
        found.all["experience"] = player.DPlayer.LevelExp;
        found.all["main task"] = player.Data.TaskMain.ID;
        return found;
    }

    /// <summary>The things that were gained or lost: their number lies outside the range that it had in these earlier records.</summary>
    public IEnumerable<string> NotIn(IReadOnlyCollection<Belongings> looks) =>
        from name in all.Keys.Union(looks.SelectMany(look => look.all.Keys))
        let now = all.GetValueOrDefault(name)
        let before = looks.Select(look => look.all.GetValueOrDefault(name)).ToList()
        where now < before.Min() || now > before.Max()
        select $"{name}: {before.Min()} to {before.Max()} -> {now}";
}
