using Mosslight.Engine;
using Window = UIManager.UIName;

public sealed class DungeonTests : ModeGame
{
    const int OakHalls = 1001, Key = 2118, Coin = 2001, PiggyBank = 740001;

    [Fact]
    public void A_dungeon_is_entered_fought_through_and_left_with_its_loot_and_score()
    {
        int keys = Player.DItem.ItemValue(Key);
        UIManager.Instance.OpenUI(Window.Dungeon);
        Until(() => Player.DDungeon.IsDungeonUnlock(OakHalls), "the list of dungeons");
        int score = Player.DDungeon.DungeonTaskData!.score;
        while (Game.Sees("Previous")) Driver.Tap("Previous");
        Driver.Tap("Enter");
        Enter(GSceneManager.SceneDungeon);
        Assert.Equal((OakHalls, keys - 1), (Player.CurrentDungeonID, Player.DItem.ItemValue(Key)));

        int coins = Player.DItem.ItemValue(Coin);
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        var loot = Hear(DropManager.DROP_INFO);
        FightFast();
        Until(() => results.Count > 0 || Seek(), "the end of the dungeon", 240);
        var result = Assert.Single(results);
        Assert.True(result.IsWin);
        Assert.Equal("2/2", Game.Read("Stage/Number"));
        Assert.Equal(1, Player.DTask.DailyCon.TaskDaily.GetTask(1009).CurrentValue);
        Assert.DoesNotContain(RoleManager.Instance.Roles, static role => role.IsCanRevive); // whoever falls here stays down
        Assert.Contains(loot, static drop => drop.DropID == PiggyBank); // enough monsters live here even for a relic without stars
        var grantAutoFight = Driver.Find("Hud")!.GetInChildren<UIDungeonAutoFightConfirm>(inactive: true)!.ActionFinish!;
        Assert.Equal(Player.DItem.ItemValue(Coin) - coins, result.Rewards!.Find(reward => reward.type == Coin)?.num ?? 0);
        Until(() => Player.DDungeon.DungeonTaskData!.score == score + 10, "the score");

        Until(() => Game.Sees("GoOn"), "the way out");
        Driver.Tap("GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.Dungeon), "the dungeons again");
        Until(() => Player.DDungeon.IsDungeonStateLog(OakHalls), "the first victory in the list");

        // Once it has been won, its loot can be had without a fight.
        while (Game.Sees("Previous")) Driver.Tap("Previous");
        keys = Player.DItem.ItemValue(Key);
        Driver.Tap("DungeonWindow/Sweep");
        Until(() => Driver.IsInReach("DungeonFinish/GoOn"), "the loot");
        Assert.Equal(keys - 1, Player.DItem.ItemValue(Key));
        Driver.Tap("DungeonFinish/GoOn");
        Until(() => Player.DDungeon.DungeonTaskData!.score == score + 20, "the score");
        Until(() => Driver.IsInReach("DungeonBox/Claim"), "the first box");
        Driver.Tap("DungeonBox/Claim");
        Until(() => !Game.Sees("DungeonBox/Claim"), "its gift");

        Player.Data.AutoFightDeadline = 0;
        grantAutoFight();
        Until(() => Player.Data.AutoFightDeadline > 0, "the minutes of auto-fight");
        Assert.False(RoleManager.Instance.IsAutoFight); // on the map, nothing could stop it
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void The_loot_of_an_empty_room_is_kept_also_if_the_last_hero_falls_while_it_comes_in()
    {
        (Player.CurrentDungeonID, Player.IsDungeonByBuilding) = (OakHalls, false);
        Player.Data.AutoFightDeadline = int.MaxValue;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
        Enter(GSceneManager.SceneDungeon);
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        Until(() => RoleManager.Instance.IsAutoFight, "the auto-fight, for which this dungeon has no button");
        foreach (var monster in ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin).OfType<MonsterCon>())
        {
            float strength = monster.Attribute.Life / (float)monster.Info.HP; // those who live in the first dungeon are weaker than elsewhere
            Assert.InRange(strength, 0, 0.6f);
            Assert.Equal(strength, monster.Attribute.Atk / (float)monster.Info.Damage, 0.1f);
        }
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        int coins = Player.DItem.ItemValue(Coin);
        while (DropManager.Instance.ActionFlyEnd == null) Fell(actor => actor is not RoleCon);
        for (int i = 0; i < 10; i++) Fell(actor => actor is RoleCon); // a relic may wake one of them
        Until(() => results.Count > 0, "the end");
        Assert.False(results[0].IsWin);
        int shown = results[0].Rewards!.Find(reward => reward.type == Coin)!.num;
        Assert.Equal(coins + shown, Player.DItem.ItemValue(Coin));
        Assert.Equal(shown.Grouped(), Game.Read("Coins/Number"));
    }

    [Fact]
    public void The_next_key_is_for_the_dungeon_that_was_lost()
    {
        const int oakHallsHard = 1002;
        (Player.CurrentDungeonID, Player.IsDungeonByBuilding) = (oakHallsHard, false);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
        Enter(GSceneManager.SceneDungeon);
        Until(() => Game.Sees("Hud/Upper/Pause"), "the fight");
        Driver.Tap("Hud/Upper/Pause");
        Driver.Tap("PausePanel/Leave");
        Until(() => Driver.IsInReach("DungeonFinish/Leave"), "the defeat");
        Driver.Tap("DungeonFinish/Leave");
        Enter(GSceneManager.SceneMain);
        Until(() => UIManager.Instance.IsUIOnShowing(Window.Dungeon), "the dungeons again");
        Game.Answered();
        Assert.False(Game.Sees("DungeonWindow/Previous"));
        Assert.Equal("Each win here +20", Game.Read("DungeonWindow/Gain"));
        Assert.Equal((int)UIWorldDungeon.DungeonDifficulty.Hard, Driver.Find("DungeonWindow")!.GetInChildren<UINav>()!.CurrentKey);
    }

    /// <summary>A dungeon gives its loot room by room, a cellar when it has been won.</summary>
    [Theory]
    [InlineData(OakHalls, false)]
    [InlineData(2001, true)]
    public void The_result_leaves_out_what_a_full_bag_has_refused(int dungeon, bool isCellar)
    {
        const int sword = 11012;
        GConfigData.Instance.DParameter.Data.BagMaxCount = 0;
        (Player.CurrentDungeonID, Player.IsDungeonByBuilding) = (dungeon, isCellar);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
        Enter(GSceneManager.SceneDungeon);
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        Driver.Tap("Hud/Upper/Pause");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString(isCellar ? "ui_if_you_leave_now_you" : "ui_the_key_is_spent"), Game.Read("PausePanel/Content/Leaving"));
        Driver.Tap("FightOn");
        DropManager.Instance.AddItem(sword, 1, default, default);
        var pictures = new List<SpriteRenderer>();
        DropManager.Instance.Object.GetAll(pictures);
        Assert.Contains(pictures, picture => picture.Sprite == GSpriteAtlas.Instance.Icon(GConfigData.Instance.DItem.Info(sword).Icon));
        FightFast();
        Until(() => Game.Sees("DungeonFinish/Node") || Seek(), "the end of the dungeon", 240);
        var cells = Driver.Find("DungeonFinish")!.GetInChildren<UIRewardNode>(inactive: true)!.Items.ToArray();
        int[] shown = [.. cells.Where(cell => cell.Object.Active).Select(cell => cell.ID)];
        Assert.Contains(Coin, shown);
        Assert.DoesNotContain(sword, shown);
    }

    /// <summary>In the first cellar he offers his help when the fight has begun, in all others he is there from the start.</summary>
    [Theory]
    [InlineData(9000)]
    [InlineData(9001)]
    public void A_guest_helps_in_the_cellars_until_one_is_won(int cellar)
    {
        Player.DPlayer.SetEvent(UserData.EventType.IsDungeonHeroSupport, 0);
        Player.DPlayer.SetEvent(UserData.EventType.HeroSupportComplete, 0);
        Driver.Find($"Building_{cellar}")!.Get<BuildingDungeonWorld>()!.ClickButton();
        Enter(GSceneManager.SceneDungeon);
        var results = Hear<UIDungeonFinish.FinishInfo>(GEventKey.E_UI_DUNGEON_FINISH);
        Until(() => HasReadAll() && Game.Sees("HeroSupport/Node"), "the guest's name", 60);
        Until(() => Driver.Find("HeroSupport/Painting")?.GetInChildren<Image>() != null, "the guest's picture", 1);
        Assert.NotEqual("", Game.Read("HeroSupport/Words/Name"));
        if (cellar == 9000) Assert.All(RoleManager.Instance.Roles, static role => Assert.True(role.IsPaused)); // the fight waits
        Until(() => HasReadAll() && RoleManager.Instance.IsHasHeroSupport && !Game.Sees("HeroSupport/Node"), "the guest", 60);
        FightFast();
        Until(() => results.Count > 0 || Seek(), "the end of the cellar", 240);
        Assert.True(results[0].IsWin);
        Assert.Equal(1, Player.DPlayer.EventNumber(UserData.EventType.HeroSupportComplete));
        Assert.Empty(Game.Errors);
    }

    bool HasReadAll()
    {
        if (Driver.IsInReach("DialogWindow/Node/Cover")) Driver.Tap("DialogWindow/Node/Cover");
        return !Speech.IsHeard;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nobody_offers_his_help_to_who_has_left(bool isTold)
    {
        const int cellar = 2000;
        Player.DPlayer.SetEvent(UserData.EventType.IsDungeonHeroSupport, 0);
        (Player.CurrentDungeonID, Player.IsDungeonByBuilding) = (cellar, true);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeon);
        Enter(GSceneManager.SceneDungeon);
        Until(() => RoleManager.Instance.Roles.Count > 0 && Game.Sees("Hud/Upper/Pause"), "the heroes");
        if (isTold)
        {
            Until(() => Speech.IsHeard, "the story");
            Until(() =>
            {
                Driver.Tap(Driver.OnDesign(540, 300));
                return !Speech.IsHeard;
            }, "the end of the first words");
        }
        Driver.Tap("Hud/Upper/Pause");
        Driver.Tap("PausePanel/Leave");
        Until(() => Game.Sees("DungeonFinish/Node"), "the end");
        Driver.Step(8 * Second);
        Assert.False(Speech.IsHeard);
        Assert.Empty(Game.Errors);
    }

    void Fell(Predicate<GameActor> who)
    {
        foreach (var actor in ActorManager.Instance.ActorInFarScreen(RoleManager.Instance.MoveOrigin))
            if (who(actor) && !actor.IsDie) actor.BeAttack(int.MaxValue / 2, false);
        Driver.Step();
    }

    /// <summary>Lets the team look for the monsters that are left. Always false, for use in a condition.</summary>
    static bool Seek()
    {
        if (!RoleManager.Instance.IsAutoFight) RoleManager.Instance.StartAutoFight();
        return false;
    }
}
