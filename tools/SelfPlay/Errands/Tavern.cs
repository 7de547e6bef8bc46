using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Spends mugs on the tavern's cards, and tickets on its grand draw and on divinations.</summary>
sealed class Tavern(Person me)
{
    const int Mug = 2104, DrawTicket = 2008, DivineTicket = 2007, Many = 10, MostTakes = 6, MostDraws = 12;

    /// <summary>With more mugs than this, the player takes cards at five times the price.</summary>
    const int Rich = 200;

    /// <summary>Names of what may cover the board after a card was taken, and goes away with a tap.</summary>
    static readonly string[] covers = ["StopLight", "HeroGetWindow/Close", "RewardsWindow/Close", "LevelUpWindow/Close"];

    /// <summary>Spends the player's mugs and tickets. The tavern's window must be open.</summary>
    public void All()
    {
        if (me.Hand.TapSoon("TavernWindow/DrawTab", 1)) Draw();
        if (me.Hand.TapSoon("TavernWindow/DivineTab", 1)) Spend(DivineTicket, "Divine/DivineOne", "Divine/DivineTen");
        if (me.Run.Screen.Find("TavernWindow/BoardTab") != null) me.Hand.TapSoon("TavernWindow/BoardTab", 1);
        me.Hand.Wait(1);
        TakeCards();
    }

    void Draw()
    {
        me.Hand.Wait(0.7f);
        if (me.Hand.Tap("Draw/FreeDraw")) See();
        Spend(DrawTicket, "Draw/DrawOne", "Draw/DrawTen");
        if (me.Run.Screen.Find("Draw/Claim")?.Get<Button>() is { LooksOff: false } && me.Hand.Tap("Draw/Claim")) me.Hand.Wait(1);
    }

    void Spend(int ticket, string one, string ten)
    {
        me.Hand.Wait(0.7f);
        for (int i = 0; i < MostDraws && Person.Has(ticket) > 0; i++)
            if (!me.Hand.TapSoon(Person.Has(ticket) >= Many ? ten : one, 2) || !See()) return;
    }

    /// <summary>Taps away the heroes that have been drawn. False when they can't be closed.</summary>
    bool See()
    {
        bool isSeen = me.Until(() =>
        {
            me.Hand.Tap("HeroGetWindow/Close"); // a new hero is shown first
            return me.Hand.Tap("DrawReveal/Close");
        }, 40);
        me.Hand.Wait(1);
        return isSeen;
    }

    void TakeCards()
    {
        if (Person.Has(Mug) > Rich) me.Hand.Tap("Controls/Times5");
        for (int i = 0; i < MostTakes && Person.Has(Mug) > 0; i++)
        {
            if (!me.Hand.TapSoon("TavernWindow/Take", 4)) break;
            me.Hand.Wait(1);
            me.Until(() => !Array.Exists(covers, me.Hand.Tap) && me.Hand.CanTap("TavernWindow/Take"), 15);
        }
    }
}
