using Window = UIManager.UIName;

/// <summary>Goes from the main screen to every window that a button leads to.</summary>
public sealed class MainButtonTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    [Theory]
    [InlineData("Foot/Hero", Window.Hero)]
    [InlineData("Foot/Challenge", Window.Challenge)]
    [InlineData("Foot/Map", Window.Map)]
    [InlineData("Foot/Arena", Window.Arena)]
    [InlineData("Foot/Shop", Window.Shop)]
    [InlineData("MainUI/Rest", Window.Offline)]
    [InlineData("MainUI/Pass", Window.Pass)]
    [InlineData("MainUI/Privilege", Window.Privilege)]
    [InlineData("MainUI/FirstPay", Window.FirstPay)]
    [InlineData("MainUI/Limited", Window.HeroSell)]
    [InlineData("MainUI/Benefits", Window.Activity)]
    [InlineData("MainUI/GiftPack", Window.GiftPackPush)]
    [InlineData("MainUI/Chat", Window.Chatting)]
    [InlineData("MainUI/ChatTicker", Window.Chatting)]
    [InlineData("MainUI/Energy", Window.EnergyShop)]
    [InlineData("MainUI/Avatar", Window.Setting)]
    [InlineData("MainUI/Menu Sidebar/Mail", Window.Email)]
    [InlineData("MainUI/Menu Sidebar/Tasks", Window.TaskDaily)]
    [InlineData("MainUI/Menu Sidebar/Friends", Window.Friend)]
    [InlineData("MainUI/Menu Sidebar/Bag", Window.Pack)]
    [InlineData("MainUI/Menu Sidebar/Grocer", Window.EasyShop)]
    [InlineData("MainUI/Menu Sidebar/Settings", Window.Setting)]
    [InlineData("MainUI/Menu Sidebar/Settings SettingsWindow/Rename", Window.Name)]
    [InlineData("Foot/Arena ArenaWindow/Team", Window.HeroTeam)]
    [InlineData("Foot/Challenge Tabs/Daily Cave/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Forest/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Mine/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Abyss/Enter", Window.Abyss)]
    [InlineData("Foot/Challenge Tabs/Daily Abyss/Enter AbyssShop", Window.EasyShop)]
    [InlineData("Foot/Challenge Tabs/Daily Abyss/Enter MoreKeys", Window.Shop)]
    [InlineData("Foot/Challenge Tabs/Long Tower/Enter", Window.Tower)]
    [InlineData("Foot/Challenge Tabs/Long Dungeon/Enter", Window.Dungeon)]
    [InlineData("Foot/Challenge Tabs/Long Vigil/Enter", Window.GoddessDefense)]
    [InlineData("Foot/Challenge Tabs/Long Vigil/Enter VigilWindow/More", Window.Shop)]
    [InlineData("Foot/Challenge Tabs/Long Vigil/Enter VigilWindow/Start", Window.HeroTeam)]
    public void Each_leads_to_its_window(string buttons, Window window)
    {
        foreach (string button in buttons.Split(' ')) Tap(button);
        Assert.Equal(window, UIManager.Instance.CurrentUI()?.Name);
        Assert.DoesNotContain(Description.Of(Game.Driver.Runtime), static row => row.Contains("a white box")); // a picture is missing
        Close();
        if (Game.Sees("Sidebar")) Tap("Sidebar/CloseButton");
    }

    [Fact]
    public void A_task_leads_out_of_the_menu()
    {
        Tap("MainUI/Menu");
        Tap("Sidebar/Tasks");
        const int Advice = 9006;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID, Advice);
        Game.Driver.Step(60);
        Assert.True(Game.Sees("Sidebar"));
        Tap("Task/Go"); // a hunt: where to?
        Assert.Equal(Window.Transmit, UIManager.Instance.CurrentUI()?.Name);
        Assert.True(Game.Comes(() => !Game.Sees("Sidebar")));
        Close();
    }

    [Theory]
    [InlineData(2117, "Foot/Challenge Tabs/Daily Abyss/Enter Descend", "get_key")]
    [InlineData(2004, "Foot/Challenge Tabs/Long Vigil/Enter VigilWindow/Start", "lack_of_ticket", "VigilWindow/Tickets/Amount")]
    public void Whoever_lacks_the_ticket_is_told_so(int ticket, string buttons, string told, string? untilNext = null)
    {
        int owned = Owned(ticket);
        Player.DItem.SetItemValue(ticket, 0);
        foreach (string button in buttons.Split(' ')) Tap(button);
        Assert.Equal(GConfigData.Instance.DLanguage.GetString(told), Game.Tips[^1]);
        if (untilNext != null) Assert.Matches(@"^\d\d:\d\d:\d\d$", Game.Read(untilNext));
        Close();
        Player.DItem.SetItemValue(ticket, owned);
    }

    [Fact]
    public void Whoever_lacks_a_ticket_for_the_arena_is_offered_some()
    {
        Tap("Foot/Arena");
        int ticket = Player.DArena.TicketItemId, owned = Owned(ticket);
        Player.DItem.SetItemValue(ticket, 0);
        Tap("ArenaWindow/Challenge");
        Tap("Opponent/Fight");
        Assert.True(Game.Sees("ArenaTickets/Buy"));
        Close();
        Player.DItem.SetItemValue(ticket, owned);
    }
}
