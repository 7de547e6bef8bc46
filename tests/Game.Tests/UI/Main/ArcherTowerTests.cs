using System.Numerics;
using Window = UIManager.UIName;

public sealed class ArcherTowerTests
{
    const int Coin = 2001, Timber = 2102, Sword = 11011;

    [Fact]
    public void What_fell_is_told_once_more_but_paid_only_once()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var items = GUserData.Instance.DItem;
        var rules = GConfigData.Instance.DParameter.Data;
        rules.BagMaxCount = int.MaxValue;
        var tower = game.Driver.Find("MainUI")!.GetInChildren<UIMainArcherTower>(inactive: true)!;
        tower.Show(null);
        game.Answered();
        int coins = items.ItemValue(Coin);
        foreach (var (item, number) in new[] { (Coin, 5), (Sword, 1), (Timber, 3), (Coin, 7), (Sword, 1) })
            DropManager.Instance.AddItem(item, number, RoleManager.Instance.MoveOrigin, RoleManager.Instance.MoveOrigin);
        game.Driver.Step(200);
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_END, 125);
        game.Driver.Step(200);
        Assert.True(UIManager.Instance.IsUIOnShowing(Window.ArcherTowerFinish));
        Assert.Equal("02:05", game.Read("ArcherResultWindow/Time/Text"));
        var cells = game.Driver.Find("ArcherResultWindow")!.GetInChildren<UIRewardNode>()!.Items;
        Assert.Equal([Sword, Sword, Coin, Timber], cells.ToArray().Select(cell => cell.ID));
        Assert.Equal(coins + 12, items.ItemValue(Coin));

        // The next stay begins anew, and what a full bag refuses is not told of.
        UIManager.Instance.CloseUI(Window.ArcherTowerFinish);
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_START);
        rules.BagMaxCount = 0;
        DropManager.Instance.AddItem(Sword, 1, RoleManager.Instance.MoveOrigin, RoleManager.Instance.MoveOrigin);
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_END, 1);
        game.Driver.Step(200);
        Assert.True(game.Sees("ArcherResultWindow/Loot/Nothing"));

        // Monsters come from farther away to whoever stands up there.
        var monster = MonsterPlaces.Make(game).Monsters[1];
        float sight = monster.SkillCon.SearchRadiu;
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_START);
        Assert.Equal(2 * sight, monster.SkillCon.SearchRadiu);
        ZREvents.Instance.PostEvent(GEventKey.E_ARCHER_TOWER_END, 1);
        Assert.Equal(sight, monster.SkillCon.SearchRadiu);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_level_is_celebrated_after_the_loot_was_shown_unless_the_next_one_came_meanwhile(bool isNextMeanwhile)
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var player = GUserData.Instance.DPlayer;
        game.Driver.Find("MainUI")!.GetInChildren<UIMainArcherTower>(inactive: true)!.Show(null);
        Assert.True(game.Comes(() => game.Driver.IsInReach("ArcherPanel/Leave")));
        RiseOneLevel();
        game.Driver.Tap("ArcherPanel/Leave");
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Level));
        Assert.True(game.Comes(static () => UIManager.Instance.IsUIOnShowing(Window.ArcherTowerFinish)));
        if (isNextMeanwhile)
        {
            RiseOneLevel();
            Assert.True(UIManager.Instance.IsUIOnShowing(Window.Level));
            UIManager.Instance.CloseUI(Window.Level);
        }
        UIManager.Instance.CloseUI(Window.ArcherTowerFinish);
        Assert.Equal(!isNextMeanwhile, UIManager.Instance.IsUIOnShowing(Window.Level));

        void RiseOneLevel() => player.AddExp(GConfigData.Instance.DPlayerLevel.Info(player.Level + 1).Exp, is_sync: false);
    }

    [Fact]
    public void No_portal_takes_the_team_away_from_it()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        game.Driver.Find("MainUI")!.GetInChildren<UIMainArcherTower>(inactive: true)!.Show(null);
        Assert.True(game.Comes(() => game.Driver.IsInReach("ArcherPanel/Leave")));
        UIManager.Instance.OpenUI(Window.Transmit);
        game.Driver.Step(60);
        game.Driver.Tap("TravelWindow/Fen");
        Assert.False(RoleManager.Instance.IsTravelling);
    }

    [Fact]
    public void Panel_stays_alone_in_its_place_whatever_the_player_looks_at_meanwhile()
    {
        using var game = new MainSceneGame(MainSceneGame.Veterans);
        var (driver, team) = (game.Driver, RoleManager.Instance);
        var jetty = driver.Find("Building_11001")!.Get<BuildingFishPoint>()!;
        team.TransmitHeros(jetty.RoleMovePosition, null, isHealed: true);
        Assert.True(game.Comes(() => driver.IsInReach("Archers") && !team.IsTravelling));
        const int boss = 1800; // she stands until the archers have drawn their great bow
        MonsterManager.Instance.CreateMonster(boss, team.TeamPosition + new Vector2(-3, 3), team.Object);
        bool isGreatShotSeen = false;
        ZREvents.Instance.AddAction(BulletManager.ADD_BULLET, shot => isGreatShotSeen |= shot is BulletManager.BulletInfo { ExtraData: true });
        driver.Tap("Archers");
        Assert.True(game.Comes(() => driver.IsInReach("ArcherPanel/Leave")));

        UIBuildingUpgrade.Show(driver.Find("Building_7001")!.Get<BuildingCon>()!);
        driver.Step(60);
        UIManager.Instance.BackMain();
        ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_UNLOCK_ID, DataUnlockInfoID.Arena);
        driver.Step(60);
        Assert.DoesNotContain(true, Buttons());

        // The time runs out while somebody fishes.
        jetty.ClickButton();
        Assert.True(game.Comes(static () => UIManager.Instance.IsUIOnShowing(Window.Fishing)));
        Assert.True(game.Comes(static () => UIManager.Instance.IsUIOnShowing(Window.ArcherTowerFinish), 100));
        Assert.True(isGreatShotSeen);
        UIManager.Instance.CloseUI(Window.ArcherTowerFinish);
        driver.Step(60);
        UIManager.Instance.CloseUI(Window.Fishing);
        driver.Step(60);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Level)); // he has gained none up there
        Assert.DoesNotContain(false, Buttons());

        IEnumerable<bool> Buttons() => new[] { "Features/Hero", "MainUI/Chat", "MainUI/Return", "MainUI/Archers" }.Select(game.Sees);
    }
}
