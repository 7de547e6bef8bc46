using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Sets gems into their slots, and improves gems and relics as far as the player can pay.</summary>
sealed class Treasures(Person me)
{
    const int MostSlots = 12, MostLevels = 4;

    /// <summary>Sets gems and raises them. The window of the Wishing Tree must be open.</summary>
    public void Gems()
    {
        if (!FeatureAccess.IsUnlock(DataUnlockInfoID.GoddessWishGem) || !me.Hand.TapSoon("WishWindow/Gems", 2) || !me.Interruptions.Opened("GemPages/Slots")) return;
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

    /// <summary>Raises relics. The window of Aurora's statue must be open.</summary>
    public void Relics()
    {
        if (!FeatureAccess.IsUnlock(DataUnlockInfoID.Hallow) || !me.Hand.TapSoon("EquipWindow/Relics", 2) || !me.Interruptions.Opened("RelicPages/Grid")) return;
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

    /// <returns>Whether the player could pay for at least one improvement.</returns>
    bool Grow(string door, string panel)
    {
        if (!me.Hand.Tap(door)) return false;
        me.Hand.Wait(0.7f);
        bool isPaid = Press($"{panel}/{door[(door.IndexOf('/') + 1)..]}");
        if (me.Hand.Tap($"{panel}/CloseButton")) me.Hand.Wait(0.5f);
        return isPaid;
    }

    /// <summary>Presses a button a few times, or until it is grey. False when nothing could be pressed.</summary>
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
