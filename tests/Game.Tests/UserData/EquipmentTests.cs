public sealed class EquipmentTests : PlayerTest
{
    const int Ring = 10, BlueRing = 11, PurpleRing = 12, Hammer = 13;

    GUserDataEquip Equipment => Player.DEquip;

    public EquipmentTests()
    {
        Config.DEquip.Load(
            Rows("""
                {"ID":10,"Quality":1,"Position":7,"Score":1,"Compose":11,"BaseAttaribute":[{"attr":2,"val":5}],"GrowAttaribute":[{}]},
                {"ID":11,"Quality":2,"Position":7,"Score":2,"Compose":12,"BaseAttaribute":[{"attr":2,"val":5}],"GrowAttaribute":[{}]},
                {"ID":12,"Quality":3,"Position":7,"Score":9,"Lv":5,"BaseAttaribute":[{"attr":2,"val":5}],"GrowAttaribute":[{}]},
                {"ID":13,"Quality":4,"Position":1,"BaseAttaribute":[{"attr":1,"val":100}],"GrowAttaribute":[{"attr":1,"val":10}],
                 "Rndpro":[1,2,3]}
                """),
            Rows(string.Join(',', Enumerable.Range(1, 3).Select(pool => $$"""
                {"ID":{{pool}},"Prop1":[{"attr":{{pool}},"val":1}],"Prop2":[{"attr":{{pool}},"val":2}],
                 "Prop3":[{"attr":{{pool}},"val":3}],"Prop4":[{"attr":{{pool}},"val":4}],
                 "Prop1_Weight":1,"Prop2_Weight":1,"Prop3_Weight":1,"Prop4_Weight":1}
                """))));
        Config.DItem.Load(Rows("""{"ID":11,"Type":6}"""));
        Config.DParameter.Data.EquipAttrNum = [new() { Quality = DataQuality.Orange, Number = 3 }];
        Config.DGoddessUpgrade.Load(Rows("""{"Level":0,"EquipAttr":55}"""));
        Config.DHero.Load(Rows("""{"ID":6,"Professions":1}"""), Rows(""));
        Config.DHeroStar.Load(Rows("""{"StarLevel":0,"Skill":[0,0],"Additon":"{}"}"""));
        Config.DAttribute.Load(Rows("""{"ID":1,"Power":1},{"ID":2,"Power":1}"""));
        SettingsAssets.Add(new GConfig());
        Player.DPlayer.CalculateLevel();
    }

    int Get(int kind)
    {
        Equipment.EquipGet(kind);
        return Equipment.EquipInstanceID;
    }

    [Fact]
    public void Worn_pieces_add_up_with_the_statue_and_their_strength()
    {
        int hammer = Get(Hammer);
        Equipment.EquipInfo(hammer).StrengthenLv = 2;
        Equipment.EquipInfo(hammer).RandomAttribute =
        [
            new() { Attribute = new() { attr = DataAttributeType.Attack, val = 7 } },
            new() { Attribute = new() { attr = DataAttributeType.Evade, val = 3 } },
        ];
        Equipment.EquipChange(hammer);
        Assert.Equal(100 + 5 + 20 + 7, Equipment.EquipAttributeBonusValue(DataAttributeType.Attack));
        Assert.Equal(3, Equipment.EquipAttributeBonusValue(DataAttributeType.Evade));
        Assert.Equal(132, Player.DHero.TeamPower);
    }

    [Fact]
    public void A_place_takes_one_piece_and_the_better_one_is_pointed_out()
    {
        int first = Get(Ring), second = Get(BlueRing);
        Assert.True(Equipment.IsBetterPositionEquip(DataEquipPosition.Ring));
        Equipment.EquipChange(first);
        Assert.True(Equipment.IsBetterPositionEquip(DataEquipPosition.Ring));
        Equipment.EquipChange(second);
        Equipment.EquipChange(99);
        Assert.Equal([second], Equipment.EquipEquiped);
        Assert.False(Equipment.EquipInfo(first).IsEquip);

        Get(PurpleRing); // better, but not yet for this player
        Assert.False(Equipment.IsBetterPositionEquip(DataEquipPosition.Ring));
        Player.DPlayer.Level = 5;
        Assert.True(Equipment.IsBetterPositionEquip(DataEquipPosition.Ring));
    }

    [Fact]
    public void Lists_go_by_place_and_leave_out_what_is_not_wanted()
    {
        int ring = Get(Ring), blue = Get(BlueRing), hammer = Get(Hammer);
        Assert.Equal([ring, blue, hammer], Equipment.EquipForPosition(DataEquipPosition.Whole));
        Assert.Equal([ring, blue], Equipment.EquipForPosition(DataEquipPosition.Ring));
        Assert.Equal([hammer], Equipment.EquipScreening(DataEquipPosition.Whole));
        Assert.Equal([blue], Equipment.EquipScreening(DataEquipPosition.Ring));
    }

    [Fact]
    public void A_piece_is_strengthened_in_the_forge_as_far_as_the_goddess_and_the_bag_allow()
    {
        Config.DGoddessUpgrade.Load(Rows("""{"Level":0,"EquipMaxLv":1}"""));
        Config.DEquipUpgrade.Load(Rows("""{"Level":0},{"Level":1,"Cost":[{"ID":1,"Value":8}]},{"Level":2,"Cost":[]}"""));
        int ring = Get(Ring);
        Player.DItem.SetItemValue(Coins, 8);
        Assert.False(Equipment.IsCanStrengthen(ring));
        Player.DBuilding.SaveBuildingData(new() { ID = Player.DBuilding.ForgeBuidingId, Level = 1 }, is_unlock: true);
        Assert.True(Equipment.IsCanStrengthen(ring));
        Player.DItem.SetItemValue(Coins, 7);
        Assert.False(Equipment.IsCanStrengthen(ring));
        Equipment.EquipInfo(ring).StrengthenLv = 1;
        Assert.False(Equipment.IsCanStrengthen(ring));
    }

    [Fact]
    public void Locked_attributes_survive_a_new_roll()
    {
        var piece = new UserData.Equip { ID = Hammer };
        piece.Roll([2]);
        Assert.Equal([1, 2, 3], piece.RandomAttribute.Select(a => (int)a.Attribute.attr).Order());
        var before = piece.RandomAttribute.ToArray();
        piece.Roll([2]);
        Assert.Equal([false, true, false], before.Select((attribute, i) => ReferenceEquals(attribute, piece.RandomAttribute[i])));
        piece.Roll();
        Assert.DoesNotContain(before[1], piece.RandomAttribute);
    }

    [Theory]
    [InlineData("1 1 1 2 2", "3", 5)]
    [InlineData("1 1 1 2 2 3 3 11 11 11", "4 12", 10)]
    [InlineData("1 1 1 1 1 1 1 1 1 1", "3", 9)]
    [InlineData("1 1 1 2 2 2", "2 3", 6)]
    [InlineData("2 2 2 1 1 1", "2 3", 6)]
    [InlineData("1 1 1 1 1 1 1 1 1 2 2 2 3 3", "4", 13)] // one of the player's own stays
    [InlineData("4 4 4", "", 0)]
    [InlineData("1 1 2 2", "", 0)]
    public void Forging_goes_on_as_far_as_it_can(string heap, string products, int consumed)
    {
        var plan = new ForgePlan(kind => kind is 4 or 12 ? 0 : kind + 1);
        int instance = 0;
        foreach (string kind in heap.Split(' ')) plan.Add(++instance, int.Parse(kind));
        plan.Work();
        Assert.Equal(products, string.Join(' ', plan.Products.Order()));
        Assert.Equal(consumed, plan.Consumed.Distinct().Count());
        Assert.Equal((consumed - plan.Products.Count) / 2, plan.Forged.Values.Sum()); // each time three become one
    }

    [Fact]
    public void Only_like_pieces_that_nobody_wears_are_forged()
    {
        var tips = Heard(GEventKey.E_UI_TIP_SHOW);
        int[] rings = [Get(Ring), Get(Ring), Get(Ring), Get(Ring), Get(PurpleRing)];
        Equipment.EquipChange(rings[0]);
        Equipment.EquipCompose([rings[0], rings[1], rings[2]]);
        Equipment.EquipCompose([rings[1], rings[2], rings[4]]);
        Equipment.EquipCompose([rings[4]]);
        Assert.Equal((5, 3), (Equipment.Count, tips.Count));
        Equipment.EquipCompose([rings[1], rings[2], rings[3]]);
        Assert.Equal([rings[0], rings[4], rings[4] + 1], Equipment.Equips.Keys);
        Assert.Equal(BlueRing, Equipment.EquipInfo(rings[4] + 1).ID);
    }
}
