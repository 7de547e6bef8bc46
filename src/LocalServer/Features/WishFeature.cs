using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Features;

/// <summary>Wishes at the Wishing Tree, and the levels of Aurora's statue.</summary>
sealed class WishFeature : Feature
{
    const int Blooms = 2108;

    /// <summary>Wishes that earlier versions sold though they brought nothing, and what they cost.</summary>
    static readonly (int Wish, int Coins, int Blooms)[] withdrawn = [(1004, 400, 18), (1005, 1480, 30), (1006, 1840, 33)];

    [Answers(Action.GoddessBlessUpgrade)]
    static Response.GoddessBlessUpgrade Wish(Call call, Request.GoddessBlessUpgrade request)
    {
        var levels = call.Player.Get<Wishes>().Levels;
        var wish = call.Tables.Find<DataGoddessWishItem>(row => row.ID == request.id) ?? throw new GameRefusal("data_error");
        int level = levels.GetValueOrDefault(wish.ID);
        if (level >= wish.Level || call.Level.Lv < wish.PlayerLevel
            || wish.PreCondition.Exists(other => levels.GetValueOrDefault(other.ID) < other.LV))
            throw new GameRefusal("not_enough_conditions");
        levels[wish.ID] = level + 1;
        return new Response.GoddessBlessUpgrade
        {
            result = true, list = call.Ledger.Pay(wish.Cost.Items()).Lines(),
        };
    }

    [Answers(Action.GoddessUpgrade)]
    static Response.GoddessUpgrade UpgradeStatue(Call call)
    {
        var wishes = call.Player.Get<Wishes>();
        var next = call.Tables.Find<DataGoddessUpgradeItem>(row => row.Level == wishes.StatueLevel + 1);
        if (next == null || call.Player.Get<Teams>().Power.GetValueOrDefault(Teams.World) < next.TeamPowerNeed)
            throw new GameRefusal("not_enough_conditions");
        wishes.StatueLevel++;
        return new Response.GoddessUpgrade
        {
            level = wishes.StatueLevel, consume = call.Ledger.Pay(next.Cost.Items()),
        };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var wishes = call.Player.Get<Wishes>();
        GiveBack(call, wishes);
        data.GoddessLevel = wishes.StatueLevel;
        data.GoddessBlessList = wishes.List();
    }

    static void GiveBack(Call call, Wishes wishes)
    {
        var paid = withdrawn.Where(price => wishes.Levels.Remove(price.Wish)).ToList();
        if (paid.Count == 0) return;
        MailFeature.Send(call, call.Player, "{LANG:letter_wishes}", "{LANG:letter_wishes_text}",
        [
            new() { ID = KnownItem.Coins, Value = paid.Sum(price => price.Coins) },
            new() { ID = Blooms, Value = paid.Sum(price => price.Blooms) },
        ]);
    }
}

public sealed class Wishes
{
    public Dictionary<int, int> Levels = [];
    public int StatueLevel;

    public List<Response.GoddessBlessItem> List() =>
        [.. Levels.Select(wish => new Response.GoddessBlessItem { ID = wish.Key, Level = wish.Value })];

    /// <summary>The sum of what all granted wishes of this kind give.</summary>
    public int Effect(GameTables tables, DataGoddessWishRewardType kind) => Levels.Count == 0
        ? 0
        : tables.Rows<DataGoddessWishItem>().Where(wish => wish.RewardType == kind)
            .Sum(wish => wish.Param_2 * Levels.GetValueOrDefault(wish.ID));
}
