using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>Opens windows a second time, with something else to show.</summary>
public sealed class ReopenedWindowTests(MainSceneGame.Veteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.Veteran>
{
    /// <summary>A defeat or a guide takes the player away from a window without closing what lies over it.</summary>
    [Theory]
    [InlineData(Window.Upgrade, "HeroUpgradeWindow/StarTab HeroUpgradeWindow/Skill1", "SkillInfo/Panel")]
    [InlineData(Window.TaskDaily, "TasksWindow/Bar/Box#4", "TasksWindow/BoxTip")]
    [InlineData(Window.Pub, "TavernWindow/DivineTab DivineOne", "TavernWindow/Busy")]
    [InlineData(Window.FishPond, "FishPondWindow/Values/Upgrade", "PondUpgrade")]
    [InlineData(Window.FishShop, "FishGood/Buy", "Purchase/Ask")]
    public void Their_panels_do_not_stay_from_the_first_time(Window window, string ways, string panel)
    {
        Open(window);
        foreach (string way in ways.Split(' ')) Tap(way);
        Assert.True(Game.Sees(panel));
        Close();
        Open(window);
        Assert.False(Game.Sees(panel));
        Close();
    }

    [Fact]
    public void Their_texts_do_not_stay_from_the_first_time()
    {
        const int plain = 7001, fine = 7004;
        string finer = Title(plain, fine), other = Title(fine, plain);
        Assert.NotEqual(finer, other);

        string byVisit = When(DataRankType.GoddessDefense), byMail = When(DataRankType.LimitActivityTrial);
        Assert.NotEqual(byVisit, byMail);

        Open(Window.Arena);
        var reports = Game.Driver.Find("ArenaWindow")!.GetInChildren<UIArenaReport>(inactive: true)!;
        Assert.NotEqual(Result(isWin: true), Result(isWin: false));
        Close();

        string Title(int old, int caught)
        {
            Open(Window.FishReplace, new UIFishReplace.ReplaceFish(old, caught));
            return ReadAndClose("FishReplaceWindow/Node/Ribbon/Text");
        }

        string When(DataRankType ranking)
        {
            Open(Window.RankReward, new UIRankReward.OpenInfo { Type = ranking, RankRewardConfigList = [] });
            return ReadAndClose("RankRewardsWindow/When");
        }

        string Result(bool isWin)
        {
            reports.Show([new() { isWin = isWin, isBot = true, nickname = "Fern" }]);
            Game.Driver.Step(2);
            return Game.Read("ArenaReports/Report/Result/Words");
        }
    }

    /// <summary>A new level is celebrated over whatever is open, and the counters of coins and diamonds lead to the shop.</summary>
    [Theory]
    [InlineData(Window.Upgrade, "HeroUpgradeWindow/Next HeroUpgradeWindow/StarTab")]
    [InlineData(Window.Equip, "EquipWindow/Tabs/Relics")]
    [InlineData(Window.GoddessWish, "WishWindow/Tabs/Gems")]
    [InlineData(Window.Dungeon, "DungeonWindow/Previous DungeonWindow/Hard")]
    [InlineData(Window.GoddessDefense, "VigilWindow/Easier")]
    [InlineData(Window.AlchemicPot, "AlchemyWindow/Tabs/Scrolls Recipe#2")]
    [InlineData(Window.Activity, "ActivityWindow/ToDeeds")]
    [InlineData(Window.Chatting, "ChatWindow/Tabs/Friends")]
    public void They_come_back_as_the_player_has_left_them(Window window, string ways)
    {
        Open(window, window == Window.Upgrade ? new UIHeroUpgrade.OpenInfo(0, [.. Player.DHero.UserHeros()], IsCanUpgrade: true) : null);
        string[] opened = Texts();
        foreach (string way in ways.Split(' ')) Tap(way);
        string[] left = Texts();
        Assert.NotEqual(opened, left);
        Open(Window.SevenLogin);
        UIManager.Instance.CloseUI(Window.SevenLogin);
        Game.Answered();
        Assert.Equal(left, Texts());
        Close();

        string[] Texts()
        {
            Game.Driver.Step(90);
            var texts = new List<Text>();
            UIManager.Instance.CurrentUI()!.Object.GetAll(texts);
            return [.. texts.Select(static text => text.Content)];
        }
    }

    [Fact]
    public void Two_new_heroes_who_come_at_once_are_presented_one_by_one_with_their_gifts()
    {
        const int plain = 3, rare = 301;
        Game.Heard.Clear();
        foreach (int hero in new[] { plain, rare }) Gifts.Show([new() { ID = KnownItem.Diamonds, Value = hero }], hero);
        foreach (string window in new[] { "HeroGetWindow", "RewardsWindow", "HeroGetWindow", "RewardsWindow" })
        {
            Game.Driver.Step(60);
            Game.Driver.Tap(window + "/Close");
        }
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.Single(Game.Heard, GAudioKey.E_PUB_CHENGKA);
        Close();
    }

    [Fact]
    public void A_chest_stays_open_under_another_window_and_no_second_one_is_opened()
    {
        Open(Window.Treasure);
        int left = Player.Data.TreasureDialyNumber;
        LookAtGifts();
        Assert.Equal((left, true), (Player.Data.TreasureDialyNumber, Game.Sees("TreasureWindow/Claim")));

        Game.Driver.Tap("TreasureWindow/Claim");
        LookAtGifts();
        Assert.Equal((left, null), (Player.Data.TreasureDialyNumber, UIManager.Instance.CurrentUI()));

        // Nor do the last seconds of one end the next.
        Open(Window.Treasure);
        Game.Driver.Tap("TreasureWindow/Claim");
        Close();
        Open(Window.Treasure);
        Game.Driver.Step(120);
        Assert.True(Game.Sees("TreasureWindow/Claim"));
        Close();

        void LookAtGifts()
        {
            Game.Driver.Key(Key.K);
            Game.Driver.Step(90);
            UIManager.Instance.CloseUI(Window.SevenLogin);
            Game.Answered();
        }
    }

    string ReadAndClose(string text)
    {
        Game.Driver.Step(2);
        string shown = Game.Read(text);
        Close();
        return shown;
    }
}
