using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// The team that a simulated neighbour sends into the arena. It is built like the player's own team, and its heroes are trained until it is as strong
/// as the neighbour's power says.
/// </summary>
static class Rival
{
    const int AttackWeight = 10;

    /// <param name="own">The player's own team, on which the neighbour's is modelled.</param>
    public static Response.ArenaOpponentData Of(Call call, Person neighbour, Response.ArenaOpponentData own)
    {
        var tables = call.Tables;
        var rival = new Response.ArenaOpponentData
        {
            heroes = TeamOf(tables, neighbour, own.heroes.ConvertAll(hero => hero.ID)).ConvertAll(id => new Response.Hero
            {
                ID = id, Level = 1, StarLevel = own.heroes.Min(hero => hero.StarLevel),
            }),
            // Heroes outside the team strengthen those in it, as the player's do.
            waitingHeroes = [.. own.heroes, .. own.waitingHeroes],
            equips = Person.EquipmentOf(call, neighbour),
            goddessLevel = own.goddessLevel,
            goddessBlessList = [.. tables.Rows<DataGoddessWishItem>()
                .Where(wish => wish.RewardType == DataGoddessWishRewardType.Attribute && wish.PlayerLevel <= neighbour.Level)
                .Select(wish => new Response.GoddessBlessItem { ID = wish.ID, Level = wish.Level })],
            gems = own.gems,
        };
        rival.waitingHeroes.RemoveAll(waiting => rival.heroes.Exists(hero => hero.ID == waiting.ID));
        int power = Math.Max(1, call.Player.Get<Teams>().PowerOf(Teams.Arena));
        Train(tables, rival, Strength(tables, own) * neighbour.Power / power);
        return rival;
    }

    /// <summary>A simulated neighbour's team: its leader, and for each further hero in the player's team one of the same quality.</summary>
    public static List<int> TeamOf(GameTables tables, Person neighbour, List<int> own)
    {
        var rows = tables.Rows<DataHeroItem>().Where(hero => hero.Hide == 0).ToList();
        var picked = new List<int> { neighbour.Leader };
        foreach (var quality in own.Skip(1).Select(hero => rows.Find(row => row.ID == hero)?.Quality))
        {
            var free = rows.FindAll(row => row.Quality == quality && !picked.Contains(row.ID));
            if (free.Count > 0) picked.Add(free[neighbour.Place % free.Count].ID);
        }
        return picked;
    }

    // Raises the heroes' levels until the team is strong enough, and its equipment when the levels are used up.
    static void Train(GameTables tables, Response.ArenaOpponentData team, double strength)
    {
        int highest = tables.Rows<DataHeroUpgradeItem>().Max(row => row.Level);
        for (int step = 2; step <= 2 * highest && Strength(tables, team) < strength; step++)
            if (step <= highest) team.heroes.ForEach(hero => hero.Level = step);
            else team.equips.ForEach(piece => piece.StrengthenLv = step - highest);
    }

    /// <summary>
    /// Attack and life of a team in a fight, weighed as in its power. The bonuses that heroes give one another are left out: they are much the same
    /// in two teams that are built alike.
    /// </summary>
    static double Strength(GameTables tables, Response.ArenaOpponentData team)
    {
        var (attack, attackShare) = (Sum(DataAttributeType.Attack), 1 + Share(DataAttributeType.AttackPecent));
        var (life, lifeShare) = (Sum(DataAttributeType.Life), 1 + Share(DataAttributeType.LifePecent));
        return team.heroes.Sum(hero =>
        {
            var row = tables.Rows<DataHeroItem>().First(row => row.ID == hero.ID);
            return AttackWeight * (row.Atk + row.Atkgrow * (hero.Level - 1) + attack) * attackShare
                + (row.Hp + row.Hpgrow * (hero.Level - 1) + life) * lifeShare;
        });

        double Share(DataAttributeType type) => Sum(type) / tables.Parameter.Percentage;
        double Sum(DataAttributeType type) =>
            team.equips.Sum(piece => OfPiece(tables, piece, team.goddessLevel, type))
            + team.goddessBlessList.Sum(wish => tables.Find<DataGoddessWishItem>(row => row.ID == wish.ID) is { } row
                && row.RewardType == DataGoddessWishRewardType.Attribute && row.Param_1 == (int)type ? row.Param_2 * wish.Level : 0)
            + team.gems.Sum(slot => tables.Find<DataGemItem>(row => row.ID == slot.gemId)?.Attr
                .Where(part => part.attr == type).Sum(part => part.val) ?? 0);
    }

    static double OfPiece(GameTables tables, Response.Equip piece, int statue, DataAttributeType type)
    {
        double sum = (piece.RandomAttributes ?? []).Where(part => part.Attribute.attr == (int)type).Sum(part => (double)part.Attribute.val);
        if (tables.Find<DataEquipItem>(row => row.ID == piece.id) is not { BaseAttaribute: [var main, ..] } row || main.attr != type) return sum;
        int bonus = tables.Find<DataGoddessUpgradeItem>(level => level.Level == statue)?.EquipAttr ?? 0;
        int grown = row.GrowAttaribute is [var grow, ..] ? grow.val * piece.StrengthenLv : 0;
        return sum + main.val * (1 + (double)bonus / tables.Parameter.Percentage) + grown;
    }
}
