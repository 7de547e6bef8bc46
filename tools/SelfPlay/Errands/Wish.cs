namespace Mosslight.SelfPlay.Errands;

/// <summary>Buys the wishes that the Wishing Tree marks with an arrow, until one fails.</summary>
sealed class Wish(Person me)
{
    /// <summary>
    /// Buys up to 12 marked wishes, until one fails, and returns their number. The tree's window must be open. An arrow says only that there
    /// are coins enough: blooms may still be missing.
    /// </summary>
    public int All()
    {
        int made = 0;
        for (; made < 12 && Next() is { } wish; made++)
        {
            if (!me.Hand.ScrollTo(wish.Object) || !me.Hand.Tap(wish.Object.Find("Face")!) || !me.Hand.TapSoon("WishPrice/Wish", 2)) break;
            me.Hand.Wait(1);
            if (!Person.Data.DGoddessWish.IsHasWish(wish.ID)) break;
        }
        return made;
    }

    /// <summary>The next wish for a further seat in the team, if there are blooms enough for it; it is worth more than raising heroes.</summary>
    public static DataGoddessWishItem? Seat() => Person.Tables.DGoddessWish.AllItems.Values.FirstOrDefault(wish =>
        wish.RewardType == DataGoddessWishRewardType.TeamNumber && wish.PlayerLevel <= Person.Data.DPlayer.Level
        && !Person.Data.DGoddessWish.IsHasWish(wish.ID) && wish.Cost.TrueForAll(cost => cost.type == KnownItem.Coins || Person.Has(cost.type) >= cost.num));

    /// <summary>The price in coins of the dearest wish that the player's level allows.</summary>
    public static int Dearest => Person.Tables.DGoddessWish.AllItems.Values.Where(wish => wish.PlayerLevel <= Person.Data.DPlayer.Level)
        .Max(wish => wish.Cost.Where(cost => cost.type == KnownItem.Coins).Sum(cost => cost.num));

    /// <summary>Whether there is enough of everything that a wish costs, coins as well.</summary>
    public static bool CanPay(DataGoddessWishItem wish) => wish.Cost.TrueForAll(cost => Person.Has(cost.type) >= cost.num);

    UIGoddessWishItem? Next()
    {
        var wishes = new List<UIGoddessWishItem>();
        me.Run.Screen.Find("WishWindow")?.GetAll(wishes);
        return wishes.Where(wish => Eyes.Below(wish.Object, "Arrow") != null).MaxBy(wish => wish.ID == Seat()?.ID);
    }
}
