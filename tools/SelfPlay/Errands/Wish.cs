namespace Mosslight.SelfPlay.Errands;

/// <summary>Makes every wish that can be paid; the tree marks them with an arrow.</summary>
sealed class Wish(Person me)
{
    /// <summary>With the tree's window open. An arrow speaks of the coins only: blooms may still be missing.</summary>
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

    /// <summary>A further seat in the team, for which there are blooms enough: worth more than any lesson.</summary>
    public static DataGoddessWishItem? Seat() => Person.Tables.DGoddessWish.AllItems.Values.FirstOrDefault(wish =>
        wish.RewardType == DataGoddessWishRewardType.TeamNumber && wish.PlayerLevel <= Person.Data.DPlayer.Level
        && !Person.Data.DGoddessWish.IsHasWish(wish.ID) && wish.Cost.TrueForAll(cost => cost.type == KnownItem.Coins || Person.Has(cost.type) >= cost.num));

    /// <summary>The coins for the dearest wish of the player's level.</summary>
    public static int Dearest => Person.Tables.DGoddessWish.AllItems.Values.Where(wish => wish.PlayerLevel <= Person.Data.DPlayer.Level)
        .Max(wish => wish.Cost.Where(cost => cost.type == KnownItem.Coins).Sum(cost => cost.num));

    /// <summary>Whether its coins are there too.</summary>
    public static bool CanPay(DataGoddessWishItem wish) => wish.Cost.TrueForAll(cost => Person.Has(cost.type) >= cost.num);

    UIGoddessWishItem? Next()
    {
        var wishes = new List<UIGoddessWishItem>();
        me.Run.Screen.Find("WishWindow")?.GetAll(wishes);
        return wishes.Where(wish => Eyes.Below(wish.Object, "Arrow") != null).MaxBy(wish => wish.ID == Seat()?.ID);
    }
}
