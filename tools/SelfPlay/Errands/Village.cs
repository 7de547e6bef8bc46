using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>The round through the village: cards in the tavern, better gear, wishes, houses to improve.</summary>
sealed class Village(Person me, Build build, Wish wish)
{
    const int Inn = 2003, Statue = 2006, Tree = 2007, Forge = 2008, MostBlows = 12;

    readonly Tavern tavern = new(me);
    readonly Treasures treasures = new(me);

    public void Round()
    {
        me.Diary.Tell("goes round the village");
        if (Open(Inn, "TavernWindow")) tavern.All();
        if (Open(Statue, "EquipWindow"))
        {
            Wear();
            treasures.Relics();
        }
        if (Open(Tree, "WishWindow"))
        {
            wish.All();
            treasures.Gems();
        }
        if (Open(Forge, "ForgeWindow")) Strengthen();
        me.Interruptions.Clear();
    }

    /// <returns>Whether anything could be paid.</returns>
    public bool Wish() => Open(Tree, "WishWindow") && wish.All() > 0;

    /// <summary>Walks to a house, if it stands, and knocks.</summary>
    bool Open(int id, string window) =>
        me.Interruptions.Clear() && me.Eyes.Building(id) is { IsHas: true } house && build.Enter(house) && me.Interruptions.Opened(window);

    void Wear()
    {
        // Aurora's own level says how far the pieces can be strengthened.
        while (me.Hand.Tap("EquipWindow/Raise") && me.Interruptions.Opened("EquipGoddess") && me.Run.Screen.Find("EquipGoddess/Raise")?.Get<Button>() is { LooksOff: false }
            && me.Hand.Tap("EquipGoddess/Raise")) me.Hand.Wait(1.5f);
        me.Hand.Tap("EquipGoddess/CloseButton");
        me.Hand.Wait(0.5f);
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
        me.Hand.Tap("Places/ForgePlace");       // all of them
        me.Hand.Wait(0.5f);
        var done = new HashSet<int>();
        while (NextPiece(done) is { } piece && done.Add(piece.ID) && me.Hand.ScrollTo(piece.Object) && me.Hand.Tap(piece.Object))
        {
            me.Hand.Wait(0.3f);
            for (int i = 0; i < MostBlows && me.Run.Screen.Find("ForgeStrengthen/Strengthen")?.Get<Button>() is { LooksOff: false }; i++)
            {
                int level = Person.Data.DEquip.EquipInfo(piece.ID).StrengthenLv;
                if (!me.Hand.Tap("ForgeStrengthen/Strengthen")) break;
                me.Hand.Wait(0.5f);
                if (Person.Data.DEquip.EquipInfo(piece.ID).StrengthenLv == level) break;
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
