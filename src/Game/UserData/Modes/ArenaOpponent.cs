/// <summary>The bonuses that an arena opponent's heroes get from all of his heroes, equipment, wishes and gems.</summary>
public sealed class ArenaOpponent
{
    public HeroBonuses Heroes { get; } = new();
    public AttributeSums Equipment { get; } = new();
    public AttributeSums Wishes { get; } = new();
    public AttributeSums Gems { get; } = new();

    public ArenaOpponent(Response.ArenaOpponentData? data)
    {
        if (data == null) return;
        var config = GConfigData.Instance;

        // Heroes outside the team count as well.
        foreach (var hero in UserData.Hero.FromNetList(data.heroes)) Heroes.AddHero(hero);
        foreach (var hero in UserData.Hero.FromNetList(data.waitingHeroes)) Heroes.AddHero(hero);
        Heroes.SpreadShared();

        foreach (var piece in UserData.Equip.FromNetList(data.equips)) piece.AddAttributes(Equipment, data.goddessLevel);

        foreach (var wish in data.goddessBlessList ?? [])
            if (config.DGoddessWish.TryGetInfo(wish.ID, out var row))
                Wishes.Add((DataAttributeType)row.Param_1, row.Param_2 * wish.Level);

        GUserDataGem.Add(Gems, (data.gems ?? []).Select(static slot => slot.gemId));
    }
}
