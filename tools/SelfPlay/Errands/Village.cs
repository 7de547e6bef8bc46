using Mosslight.Engine;

namespace Mosslight.SelfPlay.Errands;

/// <summary>The player's round through the village: he takes cards in the tavern, puts on and strengthens equipment, and buys wishes.</summary>
sealed class Village(Person me, Build build, Wish wish, Gear gear)
{
    const int Inn = 2003, Statue = 2006, Tree = 2007, Forge = 2008, MostTurns = 30, BlowsInTurn = 3, FullBag = 120, Ingot = 2106;

    /// <summary>Ingots that are kept for strengthening; what the player has beyond them goes into new attributes.</summary>
    const int Reserve = 1000;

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
        if (Person.Data.CurrentBagNum() > FullBag && me.Interruptions.Clear()) gear.TakeApart();
        if (Open(Forge, "ForgeWindow"))
        {
            Strengthen();
            Reroll();
        }
        me.Interruptions.Clear();
    }

    /// <returns>Whether the player could pay for at least one wish.</returns>
    public bool Wish() => Open(Tree, "WishWindow") && wish.All() > 0;

    /// <summary>Walks to a house, if it has been built, and opens its window.</summary>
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
            if (me.Run.Screen.Find(slot + "Add") == null && me.Run.Screen.Find(slot + "Better") == null && !IsOutgrown(Enum.Parse<DataEquipPosition>(place))) continue;
            if (!me.Hand.Tap(slot + "Tap") || !me.Interruptions.Opened("EquipPieces")) continue;
            // Resetting the old piece gives back what strengthened it, to be put into the new one.
            if (IsOutgrown(Enum.Parse<DataEquipPosition>(place)) && me.Hand.Tap("EquipPieces/Reset")) me.Hand.Wait(1);
            if (BestPiece() is { } better && me.Hand.ScrollTo(better) && me.Hand.Tap(better)) me.Hand.TapSoon("EquipPieces/Wear", 2);
            me.Hand.Wait(0.5f);
            me.Hand.Tap("EquipPieces/CloseButton");
            me.Hand.Wait(0.5f);
        }
    }

    /// <summary>
    /// Whether the bag holds equipment of a higher level and at least the same quality, which is weaker only
    /// because the worn piece has been strengthened.
    /// </summary>
    static bool IsOutgrown(DataEquipPosition place)
    {
        var pieces = Person.Data.DEquip.EquipForPosition(place).ConvertAll(id => Person.Data.DEquip.EquipInfo(id));
        return pieces.Find(piece => piece.IsEquip) is { StrengthenLv: > 0 } worn && Row(worn) is var old
            && pieces.Exists(piece => Row(piece) is var row && row.Lv > old.Lv && row.Quality >= old.Quality && row.Lv <= Person.Data.DPlayer.Level);

        static DataEquipItem Row(UserData.Equip piece) => Person.Tables.DEquip.Info(piece.ID);
    }

    /// <summary>The best of the pieces of equipment that are marked as better than the worn one.</summary>
    SceneObject? BestPiece()
    {
        var pieces = new List<UIEquipItem>();
        me.Run.Screen.Find("EquipPieces/List")?.GetAll(pieces);
        return pieces.Where(piece => Eyes.Below(piece.Object, "Better") != null).MaxBy(piece => Person.Data.DEquip.EquipScore(piece.ID))?.Object;
    }

    /// <summary>Strengthens the worn pieces, the weakest one first and a few times in a row, as far as ingots and coins last.</summary>
    void Strengthen()
    {
        me.Hand.Tap("Places/ForgePlace"); // shows the pieces of all places
        me.Hand.Wait(0.5f);
        var done = new HashSet<int>();
        for (int turn = 0; turn < MostTurns && NextPiece(done) is { } piece && me.Hand.ScrollTo(piece.Object) && me.Hand.Tap(piece.Object); turn++)
        {
            me.Hand.Wait(0.3f);
            int id = piece.ID;
            for (int i = 0; i < BlowsInTurn && !done.Contains(id); i++)
                if (!Strike(id)) done.Add(id);
        }
    }

    /// <returns>Whether the piece of equipment has become stronger.</returns>
    bool Strike(int piece)
    {
        int level = StrengthOf(piece);
        if (me.Run.Screen.Find("ForgeStrengthen/Strengthen")?.Get<Button>() is not { LooksOff: false } || !me.Hand.Tap("ForgeStrengthen/Strengthen")) return false;
        me.Hand.Wait(0.5f);
        return StrengthOf(piece) > level;
    }

    static int StrengthOf(int piece) => Person.Data.DEquip.EquipInfo(piece).StrengthenLv;

    UIEquipItem? NextPiece(HashSet<int> done)
    {
        var pieces = new List<UIEquipItem>();
        me.Run.Screen.Find("ForgeWindow/List")?.GetAll(pieces);
        return pieces.Where(piece => !done.Contains(piece.ID) && Eyes.Below(piece.Object, "Worn") != null).MinBy(piece => StrengthOf(piece.ID));
    }

    /// <summary>Rolls the random attributes of worn pieces anew, until each piece has an orange one.</summary>
    void Reroll()
    {
        if (Person.Has(Ingot) <= Reserve || !me.Hand.Tap("Tabs/Reroll")) return;
        me.Hand.Wait(0.5f);
        var done = new HashSet<int>();
        while (NextPiece(done) is { } piece && me.Hand.ScrollTo(piece.Object) && me.Hand.Tap(piece.Object))
        {
            done.Add(piece.ID);
            me.Hand.Wait(0.3f);
            while (Person.Has(Ingot) > Reserve && !HasOrange(piece.ID) && me.Hand.Tap("ForgeReroll/Reroll")) me.Hand.Wait(0.3f);
        }
    }

    static bool HasOrange(int piece) =>
        Person.Data.DEquip.EquipInfo(piece).RandomAttribute.Exists(attribute => attribute.Quality == DataQuality.Orange);
}
