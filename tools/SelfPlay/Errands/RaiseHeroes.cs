using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>Opens the heroes' list and raises everybody of the team who is marked with an arrow.</summary>
sealed class RaiseHeroes(Person me)
{
    const int MostLevels = 12;

    public void All()
    {
        if (!me.Hand.Tap("Foot/Hero") || !me.Hand.Opened("HeroWindow/Team")) return;
        for (int hero = 0; hero < 10 && Next() is { } card; hero++)
        {
            if (!me.Hand.ScrollTo(card) || !me.Hand.Tap(card) || !me.Hand.Opened("HeroUpgradeWindow/LevelUp")) break;
            for (int i = 0; i < MostLevels && CanRaise(); i++)
            {
                me.Hand.Tap("HeroUpgradeWindow/LevelUp");
                me.Hand.Wait(0.5f);
            }
            me.Hand.Tap("HeroUpgradeWindow/CloseButton");
            me.Hand.Wait(0.7f);
        }
        me.Interruptions.Clear();
    }

    bool CanRaise() => me.Run.Screen.Find("HeroUpgradeWindow/LevelUp")?.Get<Button>() is { LooksOff: false };

    SceneObject? Next()
    {
        var cards = new List<UIHeroItem>();
        me.Run.Screen.Find("HeroWindow/Team")?.GetAll(cards);
        return cards.Find(card => Eyes.Below(card.Object, "Up") != null)?.Object;
    }
}
