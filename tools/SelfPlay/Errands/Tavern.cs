using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Spends mugs at the board, and tickets at the grand draw and the diviner's.</summary>
sealed class Tavern(Person me)
{
    const int Mug = 2104, DrawTicket = 2008, DivineTicket = 2007, Many = 10, MostTakes = 6, MostDraws = 12;

    /// <summary>Mugs that pay three cards at five times the price.</summary>
    const int Rich = 200;

    /// <summary>What lies over the board after a take.</summary>
    static readonly string[] covers = ["StopLight", "HeroGetWindow/Close", "RewardsWindow/Close", "LevelUpWindow/Close"];

    /// <summary>With the tavern's window open.</summary>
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

    /// <summary>Looks at what has been drawn.</summary>
    bool See()
    {
        bool isSeen = me.Until(() =>
        {
            me.Hand.Tap("HeroGetWindow/Close");     // somebody new comes forward first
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
