using Mosslight.Engine;

/// <summary>Tests when red dots and counters are worked out anew.</summary>
public sealed class RedDotTests : PlayerTest
{
    const int House = 2003;

    static SceneObject Make(string component)
    {
        var templates = Runtime.Current.Templates;
        templates.Source = name => ($"{name}.xml", $"""
            <object name="Button">{component}<object id="dot" name="Dot" /><object id="text" name="Text" size="9 9"><Text /><Image /></object></object>
            """);
        return templates.Get("t" + component.GetHashCode()).Copy();
    }

    static bool Shows(SceneObject button) => button.Find("Dot")!.Active;

    [Fact]
    public void A_building_waits_for_the_first_thing_that_its_next_level_lacks()
    {
        Config.DBuilding.Load(Rows($$"""
            {"ID":{{House}},"BulidingID":203,"Lv":1},
            {"ID":{{House}},"BulidingID":203,"Lv":2,"Consume":[{"type":2,"num":2},{"type":1,"id":2,"num":50}]}
            """));
        Player.Data.BuildingDatas = [new() { ID = House, Level = 1 }];
        Player.DBuilding.DataLoad();
        Player.DPlayer.CalculateLevel();
        Player.DItem.SetItemValue(Timber, 10);
        var button = Make($"""<RedDotBuildingUpgrade _node_red_dot="#dot" _building_id="{House}" _type="Pub" />""");
        Assert.False(Shows(button));

        Player.Data.Exp = 100;
        Player.DPlayer.CalculateLevel();
        Player.DItem.SetItemValue(Timber, 60);
        Assert.False(Shows(button)); // it listens for the level only
        ZREvents.Instance.PostEvent(GEventKey.E_UPDATE_PLAYER_LEVEL, GUserData.Instance.DPlayer.Level);
        Assert.True(Shows(button));

        // The timber goes into another building.
        Player.DItem.SetItemValue(Timber, 40);
        Assert.False(Shows(button));
        Player.DItem.SetItemValue(Timber, 60);
        Assert.True(Shows(button));

        // The last level, and another building's news.
        Player.DBuilding.GetBuildingData(House).Level = 2;
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_UPGRADE, House + 1);
        Assert.True(Shows(button));
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_UPGRADE, House);
        Assert.False(Shows(button));

        // Hidden, it hears nothing.
        Player.DBuilding.GetBuildingData(House).Level = 1;
        button.Active = false;
        ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_UPGRADE, House);
        Assert.False(Shows(button));
        button.Active = true;
        Assert.True(Shows(button));
    }

    [Fact]
    public void The_tavern_marks_that_enough_of_one_thing_is_there()
    {
        var button = Make("""<RedDotPub _node_red_dot="#dot"><CheckItem ID="1" CheckValue="20" /><CheckItem ID="2" CheckValue="5" /></RedDotPub>""");
        Assert.False(Shows(button));
        Runtime.Current.StepOnce();
        Player.DItem.SetItemValue(Timber, 5);
        Assert.True(Shows(button));
        button.DestroyNow();
        Player.DItem.SetItemValue(Timber, 0); // nobody is left to hear it
        Assert.False(Shows(Make("""<RedDotPub _node_red_dot="#dot" />""")));
    }

    [Fact]
    public void A_counter_follows_one_item_and_counts_up_while_more_of_it_flies_in()
    {
        var counter = Make("""<UIDItemShow _item_id="1" _item_value="#text" _img_plus="#text" />""").Get<UIDItemShow>()!;
        string Shown() => counter.Object.Find("Text")!.Get<Text>()!.Content;
        Runtime.Current.StepOnce();
        Assert.False(counter.IsInit);
        Player.IsLoadData = true;
        Runtime.Current.StepOnce();
        Assert.True(counter.IsInit);
        Assert.Equal("10", Shown());

        ZREvents.Instance.PostEvent(GUserDataItem.ItemTextEventKey(Coins), 150);
        Assert.Equal("150", Shown());
        GUserDataItem.ItemUpdateEvent(Coins);
        Runtime.Current.StepOnce();
        Assert.InRange(int.Parse(Shown()), 11, 149); // it runs to what there really is
        for (int i = 0; i < 30; i++) Runtime.Current.StepOnce();
        Assert.Equal("10", Shown());

        counter.ChangeItem(Timber);
        Assert.Equal("0", Shown());
        ZREvents.Instance.PostEvent(GUserDataItem.ItemTextEventKey(Coins), 150);
        Assert.Equal("0", Shown());
        counter.Object.Active = false;
        Player.DItem.SetItemValue(Timber, 7);
        Assert.Equal("7", Shown());
    }

    [Fact]
    public void The_bar_of_a_counter_shows_how_full_the_store_is()
    {
        Player.IsLoadData = true;
        var counter = Make("""
            <UIDItemShow _item_id="2" _item_value="#text" _img_plus="#text" _progress="#bar" />
            <object id="bar" name="Bar"><UIProgressImage _rect="#fill" _max="60" /><object id="fill" name="Fill" size="0 9" /></object>
            """);
        Runtime.Current.StepOnce();
        float Bar() => counter.Find("Bar/Fill")!.Rect!.Width;

        Player.DItem.SetItemValue(Timber, 100);
        Assert.Equal(60, Bar());
        Player.DItem.AddItemMax([new() { ID = Timber, Value = 100 }]);
        Assert.Equal(30, Bar());
    }
}
