using Mosslight.Engine;

/// <summary>A veteran goes through the windows of equipment, forge, relics, wishes and gems, with the real server behind them.</summary>
public sealed class EquipmentPlayTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    const int Dust = 2413;

    [Fact]
    public void A_piece_is_worn_strengthened_and_reset()
    {
        Player.DEquip.EquipGet(GConfigData.Instance.DEquip.DicData.Values.First(static row =>
            row is { Position: DataEquipPosition.Weapon, Quality: DataQuality.White } && row.Lv > Player.DPlayer.Level).ID);
        Open(UIManager.UIName.Equip);
        Tap("Weapon/Tap");
        var pieces = Game.Driver.Find("EquipPieces")!.GetInChildren<UIEquipList>()!;
        var worn = pieces[0];
        var orange = pieces.Items.ToArray().First(item => item.Quality == DataQuality.Orange);
        int id = orange.ID;
        Assert.True(worn.IsEquip);
        Assert.False(Game.Sees("Wear"));
        var heavy = pieces.Items.ToArray().First(static item => !item.IsUnlock);
        Game.Driver.Tap(Game.Driver.PlaceOf(heavy.Object));
        Tap("Wear");
        Assert.Equal((false, GConfigData.Instance.DLanguage.GetString("lack_of_lv")), (heavy.IsEquip, Game.Tips[^1]));

        Game.Driver.Tap(Game.Driver.PlaceOf(orange.Object));
        Tap("Wear");
        Assert.True(orange.IsEquip);
        Assert.False(worn.IsEquip);
        Assert.EndsWith(" " + Player.DEquip.EquipTotalScore().Grouped(), Game.Read("EquipWindow/Score"));

        Tap("EquipPieces/Strengthen"); // leads to the forge, which chooses the piece
        Assert.Equal("LV.0", Game.Read("ForgeStrengthen/Level"));
        int coins = Player.DItem.ItemValue(2001);
        Tap("ForgeStrengthen/Strengthen");
        Assert.Equal("LV.1", Game.Read("ForgeStrengthen/Level"));
        Assert.True(Player.DItem.ItemValue(2001) < coins);

        Tap("ForgeWindow/CloseButton"); // back to the equipment
        Tap("Weapon/Tap");
        Tap("Reset");
        Assert.Equal(0, Player.DEquip.EquipInfo(id).StrengthenLv);
        Assert.Equal(coins, Player.DItem.ItemValue(2001));
        Close();
    }

    [Fact]
    public void Whoever_goes_on_taking_apart_keeps_the_worn_piece_as_strong_as_it_is()
    {
        Open(UIManager.UIName.Equip);
        Tap("Weapon/Tap");
        var pieces = Game.Driver.Find("EquipPieces")!.GetInChildren<UIEquipList>()!;
        var worn = Player.DEquip.EquipInfo(pieces[0].ID);
        worn.StrengthenLv = 9;
        Game.Driver.Tap(Game.Driver.PlaceOf(pieces.Items.ToArray().First(static item => item is { IsEquip: false, Quality: < DataQuality.Orange }).Object));
        int count = Player.DEquip.Count;
        PressTwice(Game.Driver.Find("TakeApart")!);
        Assert.Equal((count - 1, 9), (Player.DEquip.Count, worn.StrengthenLv));
        Close();
    }

    [Fact]
    public void Whoever_presses_a_place_twice_keeps_the_worn_piece_as_strong_as_it_is()
    {
        var worn = Player.DEquip.EquipEquiped.Select(Player.DEquip.EquipInfo).ToList();
        worn.ForEach(static piece => piece.StrengthenLv = 9);
        Open(UIManager.UIName.Equip);
        var places = new List<UIEquipItemNone>();
        Game.Driver.Find("EquipWindow")!.GetAll(places);
        foreach (var place in places)
        {
            PressTwice(place.Object);
            Tap("EquipPieces/CloseButton");
        }
        Assert.All(worn, static piece => Assert.Equal(9, piece.StrengthenLv));
        Close();
    }

    /// <summary>Presses twice on one place, whatever has come up there meanwhile.</summary>
    void PressTwice(SceneObject target)
    {
        var place = Game.Driver.PlaceOf(target);
        for (int i = 0; i < 2; i++)
        {
            Game.Driver.Tap(place);
            Game.Answered();
            Game.Driver.Step(60); // sooner, it would be a double click
        }
    }

    [Fact]
    public void A_place_loses_its_mark_when_the_better_pieces_for_it_are_taken_apart()
    {
        Player.DEquip.EquipGet(GConfigData.Instance.DEquip.DicData.Values.First(static row =>
            row is { Position: DataEquipPosition.Shoes, Quality: DataQuality.White } && row.Lv <= Player.DPlayer.Level).ID);
        int plain = Player.DEquip.EquipInstanceID;
        Player.DEquip.EquipChange(plain);
        Open(UIManager.UIName.Equip);
        Assert.True(Game.Sees("Shoes/Better"));
        Player.DEquip.EquipDecompose(Player.DEquip.EquipForPosition(DataEquipPosition.Shoes).FindAll(id => id != plain), null);
        Game.Driver.Step(60);
        Assert.False(Game.Sees("Shoes/Better"));
        Close();
    }

    [Fact]
    public void A_locked_attribute_survives_a_reroll_and_three_rings_become_one()
    {
        Open(UIManager.UIName.Forge);
        Tap("Tabs/Reroll");
        var pieces = Game.Driver.Find("ForgeWindow")!.GetInChildren<UIEquipList>()!;
        var orange = pieces.Items.ToArray().First(item => item.Quality == DataQuality.Orange);
        Game.Driver.Tap(Game.Driver.PlaceOf(orange.Object));
        var piece = Player.DEquip.EquipInfo(orange.ID);
        var kept = piece.RandomAttribute[0];
        var others = piece.RandomAttribute[1..];
        Tap("ForgeLock/Lock");
        Tap("ForgeReroll/Reroll");
        Assert.Same(kept, piece.RandomAttribute[0]);
        Assert.All(others, old => Assert.DoesNotContain(old, piece.RandomAttribute));

        Tap("Tabs/Compose");
        int count = Player.DEquip.Count;
        var kind = pieces.Items.ToArray().Where(item => item.Quality == DataQuality.Blue).GroupBy(item => item.EquipID).First().ToArray();
        foreach (var item in kind[..3]) Game.Driver.Tap(Game.Driver.PlaceOf(item.Object));
        Tap("ForgeCompose/Compose");
        Assert.Equal(count - 2, Player.DEquip.Count);
        Tap("Tabs/Strengthen"); // the window remembers its tab
        Close();
    }

    [Fact]
    public void The_forge_turns_to_the_piece_that_is_brought_there()
    {
        Open(UIManager.UIName.Forge);
        Tap("Tabs/Compose");
        Close();
        int helmet = Player.DEquip.EquipForPosition(DataEquipPosition.Helmets)[0];
        Open(UIManager.UIName.Forge, helmet);
        Assert.True(Game.Sees("ForgeStrengthen/Strengthen"));
        Assert.Equal(helmet, Game.Driver.Find("ForgeWindow")!.GetInChildren<UIEquipList>()!.Items.ToArray().Single(item => item.IsSelect).ID);
        Close();
    }

    [Fact]
    public void Whoever_comes_to_the_forge_with_a_worn_ring_does_not_melt_it()
    {
        Assert.True(Player.DEquip.PositionEquip(DataEquipPosition.Ring, out int ring));
        Open(UIManager.UIName.Forge, ring);
        Tap("Tabs/Compose");
        Assert.False(Game.Sees("ForgeCompose/Name")); // nothing lies in the fire
        Tap("Tabs/Strengthen");
        Close();
    }

    [Fact]
    public void Crafting_begins_with_the_first_piece_that_can_be_crafted()
    {
        var rings = GConfigData.Instance.DEquip.DicData.Values.Where(static row => row.Position == DataEquipPosition.Ring).ToList();
        int common = rings.Find(static row => row.Compose > 0)!.ID, perfect = rings.FindLast(static row => row.Compose < 1)!.ID;
        int known = Player.DEquip.EquipInstanceID;
        for (int i = 0; i < 40; i++) Player.DEquip.EquipGet(i < 12 ? perfect : common);
        for (int id = known + 1; id <= known + 12; id++) Player.DEquip.EquipInfo(id).StrengthenLv = 20;
        Open(UIManager.UIName.Forge);
        Tap("Tabs/Compose");
        var list = Game.Driver.Find("ForgeWindow")!.GetInChildren<UIEquipList>()!;
        var first = list.Items.ToArray().First(UIForgeCompose.CanForge);
        Game.Driver.Tap(Game.Driver.PlaceOf(first.Object));
        Assert.True(first.IsSelect);
        Assert.InRange(list.Get<ScrollView>()!.VerticalPosition, 0, 0.9f);
        Tap("Tabs/Strengthen");
        Close();
        for (int id = known + 1; id <= known + 40; id++) Player.DEquip.EquipRemove(id);
    }

    [Fact]
    public void A_relic_gains_a_star_and_is_refined_and_shows_both()
    {
        Open(UIManager.UIName.Equip);
        Tap("Tabs/Relics");
        Tap("RelicCell");
        Tap("RelicDetail/RaiseStar");
        var relic = Game.Driver.Find("RelicCell")!.Get<UIHallowsItem>()!;
        int copies = Player.DItem.ItemValue(relic.item.dataHallowsItem.ID);
        Tap("RelicStar/RaiseStar");
        Assert.True(Game.Sees("RelicRaised"));
        Assert.Equal(1, relic.item.hallowsData.starLevel);
        Assert.True(Player.DItem.ItemValue(relic.item.dataHallowsItem.ID) < copies);
        Tap("RelicRaised/Dim");
        Tap("RelicStar/CloseButton");

        int dust = Owned(Dust);
        Tap("RelicCell");
        Tap("RelicDetail/Refine");
        Tap("RelicRefine/Refine");
        Assert.True(Game.Sees("RelicRaised"));
        Assert.Equal(1, relic.item.hallowsData.refiningLevel);
        Assert.True(Owned(Dust) < dust);
        Close();
    }

    [Fact]
    public void A_new_level_opens_wishes_that_can_be_paid_for()
    {
        var next = GConfigData.Instance.DPlayerLevel.Info(Player.DPlayer.Level + 1);
        Player.DPlayer.AddExp(next.Exp, is_sync: true);
        Game.Answered();
        Game.PutWindowsAway();
        Open(UIManager.UIName.GoddessWish);
        var wishes = new List<UIGoddessWishItem>();
        Game.Driver.Find("WishWindow")!.GetAll(wishes);
        int first = GConfigData.Instance.DGoddessWish.NormalIDs.First(id => !wishes.Find(wish => wish.ID == id)!.IsFinished);
        var wish = wishes.Find(wish => wish.ID == first)!;
        var price = GConfigData.Instance.DGoddessWish.Info(wish.ID).Cost[0];
        int owned = Owned(price.type);
        Player.DItem.SetItemValue(price.type, price.num - 1);
        Game.Driver.Tap(Game.Driver.PlaceOf(wish.Object));
        Tap("WishPrice/Wish");
        Assert.Equal((false, GConfigData.Instance.DLanguage.GetString("lack_of_materials")), (wish.IsFinished, Game.Tips[^1]));
        Player.DItem.SetItemValue(price.type, owned);
        Tap("WishPrice/Wish");
        Assert.Equal((true, owned - price.num), (wish.IsFinished, Owned(price.type)));
        Assert.False(Game.Sees("WishPrice"));
        Close();
    }

    [Fact]
    public void A_gem_is_set_and_upgraded()
    {
        Open(UIManager.UIName.GoddessWish);
        Tap("Tabs/Gems");
        Tap("GemSlot");
        Tap("GemList/Btn");
        Assert.Equal("LV.1", Game.Read("GemSlot/Bg_Level"));
        Tap("GemSlot");
        Tap("GemInfo/Upgrade");
        Tap("GemUpgrade/Upgrade");
        Assert.Equal("LV.2", Game.Read("GemSlot/Bg_Level"));
        Assert.Contains("2", Game.Read("GemPages/Total"));
        Tap("GemUpgrade/CloseButton");

        // One that has made room for another can be set again.
        Change("GemList/Btn");
        Assert.Equal("LV.1", Game.Read("GemSlot/Bg_Level"));
        Change("GemList/Btn#1");
        Assert.Equal("LV.2", Game.Read("GemSlot/Bg_Level"));
        Close();

        void Change(string choice)
        {
            Tap("GemSlot");
            Tap("GemInfo/Change");
            Tap(choice);
            Tap("Confirm/Yes");
        }
    }
}
