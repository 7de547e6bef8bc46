using Mosslight.LocalServer.Features;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// What a player owns. The server's totals count: the client's bag follows them. Gains and prices travel as signed changes,
/// a price as a negative one, because the client takes nothing off by itself.
/// </summary>
public sealed class Ledger(Call call)
{
    Bag Bag => call.Player.Get<Bag>();

    public Energy Energy => new(call.Player, call.Tables, call.Clock);

    public int Count(int item) => item == KnownItem.Energy
        ? Energy.Amount
        : Bag.Counts.TryGetValue(item, out int count) ? count : call.Tables.StartingCount(item);

    /// <summary>
    /// Books a gain or a loss and returns the line for the reply. No total falls below zero. Experience, heroes and energy are added to the player; a
    /// piece of equipment is made and reported by the client.
    /// </summary>
    /// <param name="isLimited">
    /// Whether the total stops at the item's limit, as for what is found. What was bought or
    /// promised is given in full. The client does the same.
    /// </param>
    public Response.DetailItem Change(int item, int change, bool isLimited = false)
    {
        var kind = call.Tables.Item(item)?.Type;
        if (kind == DItemType.Equipped) call.Player.Get<Equipment>().Owed.Add(item);
        if (isLimited && change > 0 && Limit(item) is { } limit) change = Math.Clamp(limit - Count(item), 0, change);
        int final = kind switch
        {
            _ when item == KnownItem.Energy => ChangeEnergy(change),
            DItemType.Exp => call.Player.Get<Profile>().AddExperience(change + WishedExperience(change)),
            DItemType.Equipped or DItemType.Box or DItemType.ReelBox => 0,
            var type => Book(item, change, isHero: type == DItemType.Hero),
        };
        return new Response.DetailItem { ID = item, Diff = change, Final = final };
    }

    /// <summary>As <see cref="Change"/>, but a hero whom the player has already becomes fragments.</summary>
    public Response.DetailItem Welcome(int item, int number = 1, bool isLimited = false)
    {
        if (call.Tables.Item(item)?.Type != DItemType.Hero || !call.Heroes.Has(item)) return Change(item, number, isLimited);
        var hero = call.Tables.Rows<DataHeroItem>().First(row => row.ID == item);
        return Change(hero.Fragments, call.Tables.Parameter.HeroChangeIntoFragementNum * number);
    }

    public bool CanPay(int item, int amount) => amount >= 0 && Count(item) >= amount;

    /// <exception cref="GameRefusal">The player has too little.</exception>
    public Response.DetailItem Pay(int item, int amount) =>
        CanPay(item, amount) ? Change(item, -amount) : throw GameRefusal.NotEnough();

    /// <inheritdoc cref="Pay(int, int)"/>
    public List<Response.DetailItem> Pay(IEnumerable<Response.Item> price) => [.. price.Select(item => Pay(item.ID, item.Value))];

    /// <summary>
    /// Books gifts and returns their lines for the reply: what the player really gets, see <see cref="Welcome"/>. Boxes are opened here:
    /// if they were the client's to open, they would be lost with a reply that it doesn't hear.
    /// </summary>
    public List<Response.DetailItem> Give(IEnumerable<Response.Item> gifts, bool isLimited = false) =>
        [.. gifts.SelectMany(Open).Select(gift => Welcome(gift.ID, gift.Value, isLimited))];

    IEnumerable<Response.Item> Open(Response.Item gift) => call.Tables.Item(gift.ID) switch
    {
        { Type: DItemType.Box } box => Enumerable.Range(0, gift.Value).SelectMany(_ => Drops.Roll(call, box.Use)),
        { Type: DItemType.ReelBox } box => Open(new() { ID = Reel(box.Quality), Value = gift.Value }),
        { Type: DItemType.Hero } => Enumerable.Repeat(new Response.Item { ID = gift.ID, Value = 1 }, gift.Value), // the second leaves fragments
        _ => [gift],
    };

    /// <summary>The ID of the chest of this quality that is found in the player's region.</summary>
    int Reel(DataQuality quality) =>
        call.Tables.Parameter.MapReel.Find(band => band.Map >= call.Player.Get<Profile>().Map)?.id
            .Find(id => call.Tables.Item(id)?.Quality == quality) ?? 0;

    int Book(int item, int change, bool isHero)
    {
        if (isHero && change > 0) call.Heroes.Join(item);
        return Bag.Counts[item] = (int)Math.Clamp((long)Count(item) + change, 0, int.MaxValue);
    }

    int ChangeEnergy(int change)
    {
        var energy = Energy;
        energy.Change(change);
        call.Push(Action.EnergyModifyReceive, new Response.EnergyModifyReceive { energy = energy.Amount, gap = energy.Gap });
        return energy.Amount;
    }

    // Reckoned as the client does it, in single precision, so that both arrive at the same total.
    int WishedExperience(int gain)
    {
        int scale = call.Player.Get<Wishes>().Effect(call.Tables, DataGoddessWishRewardType.Exp);
        return scale == 0 ? 0 : (int)((float)scale / call.Tables.Parameter.Percentage * gain);
    }

    int? Limit(int item) => Bag.Limits.TryGetValue(item, out int limit) ? limit : call.Tables.StartingLimit(item);
}

/// <summary>The player's items and their limits, where they differ from those that every player starts with.</summary>
public sealed class Bag
{
    public Dictionary<int, int> Counts = [];
    public Dictionary<int, int> Limits = [];
}
