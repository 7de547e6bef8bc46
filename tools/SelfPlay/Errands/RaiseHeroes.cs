using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Opens the heroes' list, recruits who can be recruited, raises the rarest heroes marked with an arrow, and fills the team.</summary>
sealed class RaiseHeroes(Person me)
{
    const int AtOnce = 2, MostHeroes = 20;

    public void All()
    {
        if (!me.Hand.Tap("Foot/Hero") || !me.Interruptions.Opened("HeroWindow/Team")) return;
        while (me.Run.Screen.Find("HeroWindow/Recruit") is { } recruit && me.Hand.ScrollTo(recruit) && me.Hand.Tap(recruit))
        {
            me.Hand.Wait(2);
            me.Hand.Tap("HeroGetWindow/Close");
            me.Hand.Wait(0.7f);
        }
        for (int hero = 0; hero < MostHeroes && Next() is { } card; hero++)
            if (!me.Hand.ScrollTo(card) || !me.Hand.Tap(card) || !Raise()) break;
        if (me.Run.Screen.Find("ToTeam/RedDot") != null && me.Hand.Tap("HeroWindow/ToTeam") && me.Hand.TapSoon("HeroTeamWindow/Best", 3)) me.Hand.Wait(1.5f);
        me.Interruptions.Clear();
    }

    /// <summary>Raises the hero whose window is opening. It shows the page of the stars first when the hero can get a new one.</summary>
    bool Raise()
    {
        if (!me.Interruptions.Opened("HeroUpgradeWindow/CloseButton")) return false;
        Press("HeroUpgradeWindow/RaiseStar");
        if (me.Run.Screen.Find("HeroUpgradeWindow/LevelUp") == null) me.Hand.TapSoon("HeroUpgradeWindow/LevelTab", 3);
        me.Hand.Wait(0.5f);
        Press("HeroUpgradeWindow/LevelUp");
        bool isBack = me.Hand.TapSoon("HeroUpgradeWindow/CloseButton", 3);
        me.Hand.Wait(0.7f);
        return isBack;
    }

    /// <summary>Presses a button twice, or until it is grey. If a window or an effect appears after a press, it is tapped away.</summary>
    void Press(string button)
    {
        for (int i = 0; i < AtOnce && me.Run.Screen.Find(button)?.Get<Button>() is { LooksOff: false }; i++)
        {
            if (!me.Hand.TapSoon(button, 3)) me.Interruptions.Answer();
            me.Hand.Wait(0.5f);
        }
    }

    static int Level(int hero) => Person.Data.DHero.UserHeroInfo(hero, out var record) ? record.Level : 0;

    /// <summary>
    /// The next hero to raise: of the rarest heroes, as many as the team has seats, the weakest. So a rare hero who has just come catches up
    /// with the others and takes the seat of a common one. If the task asks for one hero at a high level, it is always the strongest.
    /// </summary>
    SceneObject? Next()
    {
        var cards = new List<UIHeroItem>();
        me.Run.Screen.Find("HeroWindow/Team")?.GetAll(cards);
        int seats = cards.Count;
        me.Run.Screen.Find("HeroWindow/Waiting")?.GetAll(cards);
        if (Head.IsForOneHero) return cards.MaxBy(card => Level(card.ID)) is { } strongest && CanRise(strongest) ? strongest.Object : null;
        var worthy = cards.OrderByDescending(card => (Person.Tables.DHero.Info(card.ID).Quality, Level(card.ID))).Take(seats);
        return worthy.Where(CanRise).MinBy(card => Level(card.ID))?.Object;
    }

    static bool CanRise(UIHeroItem card) => Eyes.Below(card.Object, "Up") != null;
}
