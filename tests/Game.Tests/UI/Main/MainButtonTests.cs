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
    [InlineData("MainUI/Menu Sidebar/Mail", Window.Email)]
    [InlineData("MainUI/Menu Sidebar/Tasks", Window.TaskDaily)]
    [InlineData("MainUI/Menu Sidebar/Friends", Window.Friend)]
    [InlineData("MainUI/Menu Sidebar/Bag", Window.Pack)]
    [InlineData("MainUI/Menu Sidebar/Grocer", Window.EasyShop)]
    [InlineData("MainUI/Menu Sidebar/Settings", Window.Setting)]
    [InlineData("Foot/Challenge Tabs/Daily Cave/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Forest/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Mine/Enter", Window.ChallengeInfo)]
    [InlineData("Foot/Challenge Tabs/Daily Abyss/Enter", Window.Abyss)]
    [InlineData("Foot/Challenge Tabs/Long Tower/Enter", Window.Tower)]
    [InlineData("Foot/Challenge Tabs/Long Dungeon/Enter", Window.Dungeon)]
    [InlineData("Foot/Challenge Tabs/Long Vigil/Enter", Window.GoddessDefense)]
    public void Each_leads_to_its_window(string buttons, Window window)
    {
        foreach (string button in buttons.Split(' ')) Tap(button);
        Assert.Equal(window, UIManager.Instance.CurrentUI()?.Name);
        Close();
        if (Game.Sees("Sidebar")) Tap("Sidebar/CloseButton");
    }
}
