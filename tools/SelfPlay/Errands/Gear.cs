namespace Mosslight.SelfPlay.Errands;

/// <summary>Takes apart equipment that nobody wears, and combines rings and talismans into better ones at the forge.</summary>
sealed class Gear(Person me, Build build)
{
    const int Forge = 2008;

    public void TakeApart()
    {
        if (!me.Hand.Tap("SF/Menu") || !me.Interruptions.Opened("Sidebar/Bag") || !me.Hand.Tap("Sidebar/Bag") || !me.Interruptions.Opened("BagWindow/Gear")) return;
        if (me.Hand.Tap("BagWindow/Gear") && me.Hand.TapSoon("BagWindow/DecomposeAll", 3)) me.Hand.Agree();
        me.Hand.Wait(1.5f);
    }

    public void Compose()
    {
        if (me.Eyes.Building(Forge) is not { } forge || !build.Enter(forge) || !me.Hand.TapSoon("ForgeWindow/Compose", 3)) return;
        me.Hand.Wait(1);
        me.Hand.TapSoon("ForgeCompose/ComposeAll", 2);
        me.Hand.Wait(1);
    }
}
