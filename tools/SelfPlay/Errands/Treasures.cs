using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Gems and relics: sets what fits, and lets them grow as far as the means last.</summary>
sealed class Treasures(Person me)
{
    const int MostSlots = 12, MostLevels = 4;

    /// <summary>With the tree's window open.</summary>
    public void Gems()
    {
        if (!FeatureDoor.IsUnlock(DataUnlockInfoID.GoddessWishGem) || !me.Hand.TapSoon("WishWindow/Gems", 2) || !me.Interruptions.Opened("GemPages/Slots")) return;
        for (int i = 0; i < MostSlots && Slot(i) is { } slot && me.Hand.Tap(slot); i++)
        {
            me.Hand.Wait(0.7f);
            if (me.Run.Screen.Find("GemList") != null) me.Hand.Tap("GemList/Btn");
            else if (me.Hand.Tap("GemInfo/Upgrade") && me.Hand.TapSoon("GemUpgrade/Upgrade", 1)) Press("GemUpgrade/Upgrade");
            me.Hand.Wait(0.7f);
            foreach (string panel in new[] { "GemUpgrade", "GemInfo", "GemList" })
                if (me.Hand.Tap($"{panel}/CloseButton")) me.Hand.Wait(0.5f);
        }
    }

    SceneObject? Slot(int index)
    {
        var slots = new List<GemSlotItem>();
        me.Run.Screen.Find("GemPages/Slots")?.GetAll(slots);
        return slots.ElementAtOrDefault(index)?.Object;
    }

    /// <summary>With Aurora's window open.</summary>
    public void Relics()
    {
        if (!FeatureDoor.IsUnlock(DataUnlockInfoID.Hallow) || !me.Hand.TapSoon("EquipWindow/Relics", 2) || !me.Interruptions.Opened("RelicPages/Grid")) return;
        var relics = new List<UIHallowsItem>();
        me.Run.Screen.Find("RelicPages/Grid")?.GetAll(relics);
        bool hasDust = true;
        foreach (var relic in relics)
        {
            bool isFound = Eyes.Below(relic.Object, "Missing") == null;
            if (!isFound || !hasDust && Eyes.Below(relic.Object, "Dot") == null || !me.Hand.ScrollTo(relic.Object) || !me.Hand.Tap(relic.Object)) continue;
            me.Hand.Wait(0.7f);
            if (Eyes.Below(relic.Object, "Dot") != null) Grow("RelicDetail/RaiseStar", "RelicStar");
            hasDust = Grow("RelicDetail/Refine", "RelicRefine");
            if (me.Hand.Tap("RelicDetail/CloseButton")) me.Hand.Wait(0.5f);
        }
    }

    /// <returns>Whether anything could be paid.</returns>
    bool Grow(string door, string panel)
    {
        if (!me.Hand.Tap(door)) return false;
        me.Hand.Wait(0.7f);
        bool isPaid = Press($"{panel}/{door[(door.IndexOf('/') + 1)..]}");
        if (me.Hand.Tap($"{panel}/CloseButton")) me.Hand.Wait(0.5f);
        return isPaid;
    }

    /// <summary>As long as it is not grey; what shines up is tapped away.</summary>
    bool Press(string button)
    {
        int i = 0;
        for (; i < MostLevels && me.Run.Screen.Find(button)?.Get<Button>() is { LooksOff: false } && me.Hand.Tap(button); i++)
        {
            me.Hand.Wait(1);
            if (me.Hand.Tap("RelicRaised/Dim")) me.Hand.Wait(0.7f);
        }
        return i > 0;
    }
}
