using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Makes every wish that can be paid; the tree marks them with an arrow.</summary>
sealed class Wish(Person me)
{
    /// <summary>With the tree's window open.</summary>
    public int All()
    {
        int made = 0;
        for (; made < 12 && Next() is { } wish; made++)
        {
            if (!me.Hand.ScrollTo(wish) || !me.Hand.Tap(wish) || !me.Hand.TapSoon("WishPrice/Wish", 2)) break;
            me.Hand.Wait(1);
        }
        return made;
    }

    SceneObject? Next()
    {
        var wishes = new List<UIGoddessWishItem>();
        me.Run.Screen.Find("WishWindow")?.GetAll(wishes);
        return wishes.Find(wish => Eyes.Below(wish.Object, "Arrow") != null)?.Object.Find("Face");
    }
}
