using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>The round through the village: cards in the tavern, better gear, wishes, houses to improve.</summary>
sealed class Village(Person me, Build build, Wish wish)
{
    const int Mug = 2104, Tavern = 2003, Statue = 2006, Tree = 2007, Forge = 2008, MostTakes = 3, MostBlows = 12;

    public void Round()
    {
        me.Diary.Tell("goes round the village");
        if (Open(Tavern, "TavernWindow/Take")) TakeCards();
        if (Open(Statue, "EquipWindow")) Wear();
        if (Open(Tree, "WishWindow")) wish.All();
        if (Open(Forge, "ForgeWindow")) Strengthen();
        me.Interruptions.Clear();
    }

    /// <returns>Whether anything could be paid.</returns>
    public bool Wish() => Open(Tree, "WishWindow") && wish.All() > 0;

    /// <summary>Walks to a house, if it stands, and knocks.</summary>
    bool Open(int id, string window) =>
        me.Interruptions.Clear() && me.Eyes.Building(id) is { IsHas: true } house && build.Enter(house) && me.Interruptions.Opened(window);

    void TakeCards()
    {
        for (int i = 0; i < MostTakes && Person.Has(Mug) > 0; i++)
        {
            if (!me.Hand.TapSoon("TavernWindow/Take", 2)) break;
            me.Hand.Wait(1);
            me.Until(() => me.Hand.Tap("StopLight") || me.Hand.CanTap("TavernWindow/Take") || me.Hand.Tap("HeroGetWindow/Close"), 12);
        }
    }

    void Wear()
    {
        foreach (string place in Enum.GetNames<DataEquipPosition>())
        {
            string slot = $"EquipWindow/{place}/";
            if (me.Run.Screen.Find(slot + "Add") == null && me.Run.Screen.Find(slot + "Better") == null) continue;
            if (!me.Hand.Tap(slot + "Tap") || !me.Interruptions.Opened("EquipPieces")) continue;
            if (BestPiece() is { } better && me.Hand.ScrollTo(better) && me.Hand.Tap(better)) me.Hand.TapSoon("EquipPieces/Wear", 2);
            me.Hand.Wait(0.5f);
            me.Hand.Tap("EquipPieces/CloseButton");
            me.Hand.Wait(0.5f);
        }
    }

    /// <summary>Among those that are marked as better than the worn one.</summary>
    SceneObject? BestPiece()
    {
        var pieces = new List<UIEquipItem>();
        me.Run.Screen.Find("EquipPieces/List")?.GetAll(pieces);
        return pieces.Where(piece => Eyes.Below(piece.Object, "Better") != null).MaxBy(piece => Person.Data.DEquip.EquipScore(piece.ID))?.Object;
    }

    /// <summary>Piece by piece, as far as ingots and coins last. The list is sorted anew after each.</summary>
    void Strengthen()
    {
        var done = new HashSet<int>();
        while (NextPiece(done) is { } piece && done.Add(piece.ID) && me.Hand.ScrollTo(piece.Object) && me.Hand.Tap(piece.Object))
        {
            me.Hand.Wait(0.3f);
            for (int i = 0; i < MostBlows && me.Run.Screen.Find("ForgeStrengthen/Strengthen")?.Get<Button>() is { LooksOff: false }; i++)
            {
                if (!me.Hand.Tap("ForgeStrengthen/Strengthen")) break;
                me.Hand.Wait(0.5f);
            }
        }
    }

    UIEquipItem? NextPiece(HashSet<int> done)
    {
        var pieces = new List<UIEquipItem>();
        me.Run.Screen.Find("ForgeWindow/List")?.GetAll(pieces);
        return pieces.Find(piece => !done.Contains(piece.ID) && Eyes.Below(piece.Object, "Worn") != null);
    }
}
