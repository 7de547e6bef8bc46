public sealed class UnlockTests : PlayerTest
{
    const DataUnlockInfoID Map = DataUnlockInfoID.Map, Shop = DataUnlockInfoID.Shop, Chat = DataUnlockInfoID.Chat;

    GUserDataUnlock Unlocks => Player.DUnlock;

    void Load(string rows)
    {
        Config.DUnlock.Load(Rows(rows));
        foreach (var part in Player.UserDatas) part.DataLoad();
        Unlocks.DataLoadLate();
    }

    [Fact]
    public void A_feature_opens_once_when_all_its_conditions_hold()
    {
        Player.Data.Exp = 100; // level 2
        Load("""
            {"ID":14,"Unlock":[{"Type":1,"Value":2}]},
            {"ID":16,"Show":1,"Unlock":[{"Type":1,"Value":3},{"Type":1,"Value":4},{"Type":5,"Value":1}]},
            {"ID":26,"Unlock":[{"Type":10}]}
            """);
        var opened = Heard(GEventKey.E_UNLOCK_UNLOCK_ID);
        Assert.Equal((true, false), (Unlocks.IsUnlock(Map), Unlocks.IsUnlock(Shop)));

        Player.DPlayer.AddExp(200, is_sync: false);
        Assert.Empty(opened);
        Player.DPlayer.AddExp(300, is_sync: false);
        Unlocks.DoUnlockEvent(DataUnlockInfoType.HeroNumber);
        Unlocks.DoUnlockEvent(DataUnlockInfoType.MainStory);
        Assert.Equal([Shop], opened);
        Assert.Equal((true, false), (Unlocks.IsUnlock(Shop), Unlocks.IsUnlock(Chat)));
        Assert.Equal(UIManager.UIName.FeatureUnlock, Player.DPop.PopUIInfo.Name);
    }

    [Fact]
    public void Main_tasks_open_features_when_they_are_passed()
    {
        Player.Data.TaskMain.ID = 105;
        Load("""{"ID":14,"Unlock":[{"Type":9,"Value":104}]},{"ID":16,"Unlock":[{"Type":9,"Value":105}]}""");
        Assert.Equal((true, false), (Unlocks.IsUnlock(Map), Unlocks.IsUnlock(Shop)));
    }
}

public sealed class PopTests : PlayerTest
{
    GUserDataPop Pops => Player.DPop;

    [Fact]
    public void Most_windows_wait_only_once()
    {
        int asked = 0;
        Pops.Waiting += () => asked++;
        Pops.AddPopUI(UIManager.UIName.FirstPay);
        Pops.PopUI(UIManager.UIName.FirstPay);
        Pops.PopUI(UIManager.UIName.DialogIcon, "one");
        Pops.AddPopUI(UIManager.UIName.DialogIcon, "two", _is_first_pop: true);
        Assert.Equal(2, asked);

        Assert.Equal(["two", null, "one"], Drain());
        Pops.AddPopUI(UIManager.UIName.FirstPay);
        Assert.True(Pops.IsNeedPop);

        List<object?> Drain()
        {
            var values = new List<object?>();
            for (; Pops.IsNeedPop; Pops.RemovePopUIInfo()) values.Add(Pops.PopUIInfo.Value);
            return values;
        }
    }

    [Fact]
    public void Every_block_must_be_lifted()
    {
        Pops.IsBlockPop = false;
        Pops.IsBlockPop = true;
        Pops.IsBlockPop = true;
        Pops.IsBlockPop = false;
        Assert.True(Pops.IsBlockPop);
        Pops.IsBlockPop = false;
        Assert.False(Pops.IsBlockPop);
    }
}

public sealed class ServerListTests : PlayerTest
{
    [Theory]
    [InlineData(0, "")]
    [InlineData(10, "1-10")]
    [InlineData(23, "1-10 11-20 21-23")]
    public void Servers_stand_in_tens(int count, string titles)
    {
        var servers = Enumerable.Range(1, count).Select(id => new Response.ServerInfo { id = id });
        var reply = new Response.ApiServerListGet { list = [.. servers] };
        Assert.Equal(titles, string.Join(' ', GUserDataServer.Group(reply).Select(group => group.ServerName)));
    }

    [Fact]
    public void Named_groups_come_first_and_skip_servers_that_are_gone()
    {
        var groups = GUserDataServer.Group(new()
        {
            list = [new() { id = 1 }, new() { id = 2 }],
            groupList = [new() { key = "new", list = [2, 9] }],
        });
        Assert.Equal(["new", "1-2"], groups.Select(group => group.ServerName));
        Assert.Same(groups[1].ServerList[1], Assert.Single(groups[0].ServerList));
    }
}
