using Mosslight.Engine;

/// <summary>The windows of heroes and the widgets that they share, with the game's content and its real server.</summary>
public sealed class HeroWindowTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    const int Coin = 2001, FirstFragments = 3301;
    const UserData.TeamType World = UserData.TeamType.World;

    static GUserData Player => GUserData.Instance;

    [Fact]
    public void A_hero_grows_from_the_main_screens_button_on()
    {
        var game = veteran.Game;
        var driver = game.Driver;
        driver.Tap("Foot/Hero");
        driver.Step(30);
        Assert.Equal("6/6", game.Read("HeroWindow/Team/Title/Number"));
        driver.Tap("HeroWindow/Team/HeroItem");
        driver.Step(30);
        string name = game.Read("HeroUpgradeWindow/HeroName");
        int hero = Player.DHero.UserHeros().Find(id => Text(GConfigData.Instance.DHero.Info(id).Name) == name);
        driver.Tap("HeroUpgradeWindow/Next");
        Assert.NotEqual(name, game.Read("HeroUpgradeWindow/HeroName"));
        driver.Tap("HeroUpgradeWindow/Previous");
        Assert.Equal(name, game.Read("HeroUpgradeWindow/HeroName"));
        Assert.True(Player.DHero.UserHeroInfo(hero, out var record));
        var (level, star) = (record.Level, record.StarLevel);

        var onTheMap = RoleManager.Instance.Roles.Find(role => role.RoleAttribute.ID == hero)!.RoleAttribute;
        driver.Tap("LevelUp");
        game.Answered();
        Assert.Equal((level + 1, $"Lv.{level + 1}"), (record.Level, game.Read("LevelPage/Level")));
        Assert.Equal(record.Level, onTheMap.Level);

        driver.Tap("StarTab");
        driver.Step();
        driver.Tap("RaiseStar");
        game.Answered();
        Assert.Equal(star, record.StarLevel);
        Assert.Contains(Text("lack_of_piece"), game.Tips);

        Player.DItem.AddItem(GConfigData.Instance.DHero.HeroFragment(hero), 100, false, true, false);
        driver.Tap("RaiseStar");
        game.Answered();
        Assert.Equal(star + 1, record.StarLevel);
        Assert.Equal(star + 1, onTheMap.StarLevel);
        foreach (var (stars, shown) in new[] { (star, "Before"), (star + 1, "After") })
            Assert.Equal(GConfigData.Instance.DHero.HeroAttack(hero, record.Level, stars).Grouped(), game.Read("HeroRaised/Attack/" + shown));
        driver.Tap("HeroRaised/Go");
        driver.Step();
        Assert.False(game.Sees("HeroRaised"));

        driver.Tap("HeroUpgradeWindow/ItemCounter");
        driver.Step();
        Assert.Equal(Text(GConfigData.Instance.DItem.Info(Coin).Name), game.Read("ItemInfo"));
        driver.Tap("ItemInfo");
        driver.Step(30);
        driver.Tap("HeroUpgradeWindow/ItemCounter#2"); // the diamonds', with a plus
        driver.Step(30);
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Shop));
        driver.Key(Key.Escape);
        driver.Step(30);
        driver.Tap("HeroUpgradeWindow/CloseButton");
        driver.Step(30);
        driver.Tap("HeroWindow/CloseButton");
        driver.Step(30);
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Every_level_brings_the_power_that_was_promised_up_to_a_breakthrough()
    {
        var (game, heroes) = (veteran.Game, GConfigData.Instance.DHero);
        Player.DPlayer.AddExp(1_000_000, is_sync: true);
        game.Answered();
        game.PutWindowsAway();
        int hero = Player.DHero.UserHeros().MinBy(id => Player.DHero.UserHeroInfo(id, out var own) ? own.Level : 0);
        Assert.True(Player.DHero.UserHeroInfo(hero, out var record));
        UIManager.Instance.OpenUI(UIManager.UIName.Upgrade, new UIHeroUpgrade.OpenInfo(0, [hero], true));
        game.Driver.Tap("LevelTab");
        while (!game.Sees("HeroRaised"))
        {
            foreach (var cost in heroes.HeroUpgradeConsumeList(record.Level + 1)) Player.DItem.AddItem(cost.ID, cost.Value, false, true, false);
            game.Driver.Step(40);
            string promised = game.Read("LevelPage/Gain");
            int level = record.Level, power = heroes.HeroPower(hero);
            game.Driver.Tap("LevelUp");
            game.Answered();
            Assert.Equal(level + 1, record.Level);
            Assert.Equal(GConfigData.Instance.DLanguage.GetStringFormat("hero_power_gain", (heroes.HeroPower(hero) - power).Grouped()), promised);
            game.Driver.Step(40);
            Assert.Equal(heroes.IsHeroNeedBreak(level + 1), game.Sees("HeroRaised"));
        }
        Assert.Equal(("Breakthrough +3", "Breakthrough +4"), (game.Read("Breaks/Before"), game.Read("Breaks/After")));
        Assert.False(game.Sees("HeroRaised/Skill") || game.Sees("HeroRaised/Stars"));
        game.Driver.Tap("HeroRaised/Go");

        var price = heroes.HeroUpgradeConsumeList(record.Level + 1)[0];
        int reached = record.Level, owned = Player.DItem.ItemValue(price.ID);
        Player.DItem.SetItemValue(price.ID, price.Value - 1);
        game.Driver.Step(40);
        game.Driver.Tap("LevelUp");
        game.Answered();
        Assert.Contains(Text("lack_of_materials"), game.Tips);
        Assert.Equal(reached, record.Level);
        Player.DItem.SetItemValue(price.ID, owned);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1, 5)]
    [InlineData(33, 35)]
    [InlineData(47, 50)]
    public void The_next_talent_is_in_sight(int level, int next)
    {
        var driver = veteran.Game.Driver;
        int hero = Player.DHero.UserHeros()[0];
        Assert.True(Player.DHero.UserHeroInfo(hero, out var record));
        int before = record.Level;
        record.Level = level;
        UIManager.Instance.OpenUI(UIManager.UIName.Upgrade, new UIHeroUpgrade.OpenInfo(0, [hero], true));
        driver.Tap("LevelTab");
        driver.Step(2);
        var list = driver.Find("LevelPage/Talents")!;
        var talents = new List<UIHeroEffectItem>();
        list.GetAll(talents);
        var row = talents[GConfigData.Instance.DHero.Info(hero).HeroEffectLv.IndexOf(next)].Object;
        Assert.True(list.Rect!.Local.Contains(list.ToLocal(row.ToWorld(row.Rect!.Local.Centre))));
        record.Level = before;
    }

    [Fact]
    public void The_team_is_seated_by_taps_and_its_leader_hands_over_before_he_goes()
    {
        var game = veteran.Game;
        var driver = game.Driver;
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, World);
        driver.Step(30);
        int hero = Player.DHero.TeamInfo(World).Team[^1];

        driver.Tap("Meadow/LeaderButton");
        TapCard();
        Assert.Equal(hero, Player.Data.TeamLeader);

        TapCard();
        Assert.Equal("5/6", game.Read("Members/Number"));
        Assert.NotEqual(hero, Player.Data.TeamLeader);
        Assert.Contains(Player.Data.TeamLeader, Player.DHero.TeamInfo(World).Team);

        TapCard();
        Assert.Equal("6/6", game.Read("Members/Number"));
        Assert.Contains(hero, Player.DHero.TeamInfo(World).Team);
        Assert.False(game.Sees("Meadow/FillButton"));

        driver.Tap("Meadow/HeroSeat");
        game.Answered();
        Assert.Equal("5/6", game.Read("Members/Number"));
        driver.Tap("Meadow/FillButton");
        game.Answered();
        Assert.Equal("6/6", game.Read("Members/Number"));
        driver.Tap("HeroTeamWindow/CloseButton");
        driver.Step(30);
        Assert.Empty(game.Errors);

        void TapCard()
        {
            var cards = new List<UIHeroItem>(); // they change places with the team
            driver.Find("HeroTeamWindow")!.GetAll(cards);
            driver.Tap(driver.PlaceOf(cards.Find(one => one.ID == hero)!.Object));
            game.Answered();
        }
    }

    [Fact]
    public void A_weaker_team_is_marked_only_on_the_way_to_a_better_one()
    {
        var game = veteran.Game;
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, World);
        game.Driver.Step(30);
        game.Driver.Tap("HeroTeamWindow/Best");
        game.Answered();
        Assert.False(game.Sees("Best/RedDot"));
        game.Driver.Tap("Meadow/HeroSeat");
        game.Answered();
        Assert.True(game.Sees("Best/RedDot"));
        Assert.False(game.Sees("HeroesTab/RedDot")); // who follows it would come back here
        game.Driver.Tap("HeroTeamWindow/Best");
        game.Answered();
        game.Driver.Tap("HeroTeamWindow/CloseButton");
        game.Driver.Step(30);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(UIManager.UIName.Hero, "HeroWindow/ToTeam", World)]
    [InlineData(UIManager.UIName.Arena, "ArenaWindow/Team", UserData.TeamType.Arena)]
    public void Whoever_presses_twice_on_the_way_to_his_team_keeps_whom_he_has_chosen(UIManager.UIName window, string way, UserData.TeamType type)
    {
        var game = veteran.Game;
        int[] Team() => [.. Player.DHero.TeamInfo(type).Team];
        if (Team().Length > 1) Player.DHero.LeaveTeam(type, Team()[^1], null);
        game.Answered();
        int[] chosen = Team();
        UIManager.Instance.OpenUI(window);
        game.Answered();
        var place = game.Driver.PlaceOf(game.Driver.Find(way)!);
        for (int press = 0; press < 2; press++)
        {
            game.Driver.Tap(place);
            game.Answered(); // calmly: it is no double click
        }
        Assert.True(game.Sees("HeroTeamWindow"));
        Assert.Equal(chosen, Team());
        UIManager.Instance.BackMain();
        game.Driver.Step(30);
    }

    [Fact]
    public void Back_from_the_team_by_way_of_the_heroes_no_window_is_left()
    {
        var game = veteran.Game;
        foreach (string button in new[] { "Foot/Hero", "HeroWindow/ToTeam", "HeroTeamWindow/HeroesTab", "HeroWindow/Team/HeroItem", "HeroUpgradeWindow/CloseButton", "HeroWindow/CloseButton" })
        {
            game.Driver.Tap(button);
            game.Driver.Step(30);
        }
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.HeroTeam));
    }

    [Fact]
    public void A_price_knows_whether_it_can_be_paid_and_takes_the_money_once()
    {
        var price = Make<UIConsumeTip>("Price");
        int coins = Player.DItem.ItemValue(Coin);
        price.UpdateData([new UserData.Item { ID = Coin, Value = coins }], is_show_inventory: true);
        Assert.True(price.IsEnough());
        Assert.True(price.TryConsume("lack_of_materials"));
        Assert.Equal((0, false), (Player.DItem.ItemValue(Coin), price.IsEnough()));
        Assert.False(price.TryConsume("lack_of_materials"));
        Assert.Equal(0, Player.DItem.ItemValue(Coin));
        price.UpdateData([new DataConsumeItem { type = DataConsumeType.PlayerLevel, num = Player.DPlayer.Level + 1 }], false);
        Assert.False(price.IsEnough());
        Player.DItem.AddItem(Coin, coins, false, true, false);
        price.Object.Destroy();
    }

    [Fact]
    public void An_advert_gives_half_again_and_then_rests()
    {
        var button = Make<UIButtonAds>("AdButton");
        var tips = veteran.Game.Tips;
        tips.Clear();
        int coins = Player.DItem.ItemValue(Coin);
        GConfigData.Instance.DParameter.Data.AdWatchCd = 30;
        button.UpdateRewards([new(Coin, 1), new(FirstFragments, 8)]);
        Assert.False(button.HasBonus);
        button.UpdateRewards([new(Coin, 7), new(FirstFragments, 8)]);
        button.OnClickAds();
        Assert.Equal(coins + 3, Player.DItem.ItemValue(Coin));
        Assert.InRange(Player.AdWatchCountdown, 1, int.MaxValue);
        button.OnClickAds();
        Assert.Equal(coins + 3, Player.DItem.ItemValue(Coin));
        Assert.Single(tips);
        GConfigData.Instance.DParameter.Data.AdWatchCd = 0;
        button.Object.Destroy();
    }

    T Make<T>(string template) where T : Component
    {
        var driver = veteran.Game.Driver;
        return driver.Runtime.Templates.Get(template).Copy(driver.Find("MainUI")).Get<T>()!;
    }

    static string Text(string key) => GConfigData.Instance.DLanguage.GetString(key);
}
