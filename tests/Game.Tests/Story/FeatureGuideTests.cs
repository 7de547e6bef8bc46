using System.Numerics;
using Mosslight.Engine;
using Counter = UserData.EventType;

/// <summary>Follows every guide to its end in the real windows. A finger that points at nothing would hold it up.</summary>
public class FeatureGuideTests(MainSceneGame.Veteran veteran) : IClassFixture<MainSceneGame.Veteran>
{
    static GUserData Player => GUserData.Instance;
    readonly MainSceneGame game = veteran.Game;
    readonly GuidedPlayer guided = new(veteran.Game);

    Driver Driver => game.Driver;

    public static TheoryData<Counter, int, System.Action> Guides => new()
    {
        { Counter.GuideForge, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2008) },
        { Counter.GuideGuddess, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2006) },
        { Counter.GuideDungeon, 2, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2005) },
        { Counter.GuidePub, 3, () => ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2003) },
        { Counter.GuideHero, 3, () => ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.HeroLists) },
        { Counter.GuideHeroAddTeam, 4, () => ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, GEventKey.E_GUIDE_BTN_GODDESS_RETURN) },
        { Counter.TaskNewHand, 1, () => ZREvents.Instance.PostEvent(GEventKey.E_TASK_NEW_HAND_TRANSMIT_VILLAGE) },
    };

    [Theory, MemberData(nameof(Guides))]
    public void A_guide_leads_to_its_end(Counter counter, int steps, System.Action begin)
    {
        Home();
        if (counter == Counter.GuideHeroAddTeam) LeaveSomebodyAtTheHearth();
        Player.DPlayer.SetEvent(counter, 0);
        Player.DPlayer.SetEvent(Counter.PubRecruitment, 0);
        begin();
        guided.Told.Clear();
        guided.Follow(() => Player.DPlayer.EventNumber(counter) == steps);
        Assert.Equal(steps, Player.DPlayer.EventNumber(counter));
        Written.Check($"Game.Tests/Story/Guides/{counter}.txt", guided.Told);
        // Once more changes nothing.
        Home();
        begin();
        Driver.Step(300);
        Assert.Equal(steps, Player.DPlayer.EventNumber(counter));
        Assert.False(Speech.IsHeard);
    }

    [Fact]
    public void A_new_building_that_the_player_enters_first_is_not_opened_again()
    {
        Home();
        Player.DPlayer.SetEvent(Counter.GuideDungeon, 0);
        ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, 2005);
        Driver.Step(150);
        UIManager.Instance.OpenUI(UIManager.UIName.Dungeon);
        Driver.Step(120);
        while (Speech.IsHeard) guided.GoOn();
        UIManager.Instance.BackMain();
        Driver.Step(120);
        Assert.Null(UIManager.Instance.CurrentUI());
    }

    [Fact]
    public void A_free_place_in_the_team_is_shown_in_the_village()
    {
        const UserData.TeamType World = UserData.TeamType.World;
        Home();
        int size = Player.DHero.TeamHeroNumber(World);
        LeaveSomebodyAtTheHearth();
        Player.DPlayer.SetEvent(Counter.GuideHeroAddTeam, 0);
        Travel(new(0, -26));
        UIManager.Instance.OpenUI(UIManager.UIName.GoddessWish);
        Driver.Step(60);
        Driver.Tap("WishWindow/CloseButton");
        Driver.Step(300);
        Assert.Null(Driver.Find("GuideMask/Hand"));

        // A hero whom the player wakes on his way takes the place at once. Then nothing is shown until one is free again.
        Player.DHero.JoinTeam(World, Player.DHero.UserHeros().Find(static hero => !Player.DHero.IsTeamHero(World, hero)), null);
        game.Answered();
        Travel(new(0, -1.9f));
        Driver.Step(300);
        Assert.Null(Driver.Find("GuideMask/Hand"));
        LeaveSomebodyAtTheHearth();
        guided.Follow(() => Player.DHero.TeamHeroNumber(World) == size);
        Assert.Equal((size, 4), (Player.DHero.TeamHeroNumber(World), Player.DPlayer.EventNumber(Counter.GuideHeroAddTeam)));
    }

    [Fact]
    public void The_way_home_is_shown_until_it_has_been_pressed()
    {
        Home();
        Travel(new(0, -26));
        guided.Told.Clear();
        ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.Return);
        guided.Follow(() => guided.Told.Contains("press Main/Return"));
        Assert.Contains("press Main/Return", guided.Told);
        Assert.Null(Driver.Find("GuideMask/Hole"));
        Travel(new(0, -1.9f));
    }

    public static TheoryData<string, System.Action> News => new()
    {
        { "Alchemy", static () => ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.Alchemy) },
        { "Fish", static () => ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.Fish) },
        { "Tower", static () => ZREvents.Instance.PostEvent(GEventKey.E_UNLOCK_TIP_END, DataUnlockInfoID.Tower) },
        { "FirstTask", static () => ZREvents.Instance.PostEvent(GEventKey.E_TASK_MAIN_FINISH_POST, 101) },
        { "MoreFragments", static () =>
        {
            Player.DPlayer.SetEvent(Counter.GuideMul, 0);
            UIManager.Instance.OpenUI(UIManager.UIName.Pub);
            ZREvents.Instance.PostEvent(GEventKey.E_UI_OPENMULUNLOCK);
        } },
    };

    [Theory, MemberData(nameof(News))]
    public void Something_new_is_explained(string name, System.Action begin)
    {
        Home();
        guided.Told.Clear();
        begin();
        guided.Follow(() => guided.Told.Count > 0);
        Written.Check($"Game.Tests/Story/Guides/{name}.txt", guided.Told);
    }

    [Fact]
    public void The_tavern_explains_itself_at_the_next_visit_if_the_program_ended_too_early()
    {
        Home();
        Player.DPlayer.SetEvent(Counter.GuidePub, 1);
        Player.DPlayer.SetEvent(Counter.PubRecruitment, 0);
        UIManager.Instance.OpenUI(UIManager.UIName.Pub);
        Assert.True(game.Comes(static () => Speech.IsHeard));
        while (Speech.IsHeard) guided.GoOn();
    }

    void Home()
    {
        UIManager.Instance.BackMain();
        Player.DPop.DataClear();
        Driver.Step(60);
    }

    void Travel(Vector2 place)
    {
        bool isThere = false;
        RoleManager.Instance.TransmitHeros(place, () => isThere = true, isHealed: true);
        Assert.True(Driver.Until(() => isThere, 10));
    }

    void LeaveSomebodyAtTheHearth()
    {
        var team = Player.DHero.TeamInfo(UserData.TeamType.World).Team;
        Player.DHero.LeaveTeam(UserData.TeamType.World, team[^1], () => { });
        game.Answered();
    }
}

/// <summary>Follows them once more in a wide window, where much of what they point at stands elsewhere.</summary>
public sealed class WideFeatureGuideTests : FeatureGuideTests
{
    public WideFeatureGuideTests(MainSceneGame.Veteran veteran) : base(veteran) => ((NoWindow)veteran.Game.Driver.Runtime.Service<IWindow>()).Size = new(2560, 1080);
}

/// <summary>Tests the guides at the wishing tree, for a player who has made no wish yet.</summary>
public sealed class WishGuideTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    [Fact]
    public void The_player_is_led_to_his_first_wish_and_later_to_a_seat_for_one_more_hero()
    {
        const int Tree = 2007, Task = 113, Level = 7, FirstWish = 111, SecondWish = 119;
        var (game, player) = (newcomer.Game, GUserData.Instance);
        var guided = new GuidedPlayer(game);
        foreach (int item in (int[])[2001, 2108]) player.DItem.AddItem(item, 1000, is_max_limit: false, is_event: true, is_tip_get: false);
        game.Answered();
        ZREvents.Instance.PostEvent(GEventKey.E_BUILD_DATA_INITID, Tree);
        guided.Follow(() => player.DPlayer.EventNumber(Counter.GuideBootcamp) == 3);
        Assert.Equal((3, 1), (player.DPlayer.EventNumber(Counter.GuideBootcamp), player.DGoddessWish.WishLevel(UIGoddessWish.FirstWish)));
        Assert.Null(UIManager.Instance.CurrentUI());
        // The finger has led him out of the window. No task may call him back at once.
        Assert.Equal(1, GConfigData.Instance.DTask.InfoMain(FirstWish).TargetValue);

        while (player.DPlayer.Level < Level) player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(player.DPlayer.Level + 1).Exp, is_sync: true);
        player.Data.TaskMain.ID = Task;
        player.DUnlock.DataLoadLate();
        game.Answered();
        game.PutWindowsAway();
        int seats = player.DHero.TeamHeroMax(UserData.TeamType.World);
        UIManager.Instance.OpenUI(UIManager.UIName.GoddessWish);
        guided.Follow(() => player.DGoddessWish.IsHasWish(UIGoddessWish.SeatWish) && UIManager.Instance.CurrentUI() is not UIGoddessWish);
        Assert.Equal(seats + 1, player.DHero.TeamHeroMax(UserData.TeamType.World));
        Assert.False(UIManager.Instance.CurrentUI() is UIGoddessWish);
        Assert.Equal(2, GConfigData.Instance.DTask.InfoMain(SecondWish).TargetValue);
        Assert.Empty(game.Errors);
    }
}

/// <summary>Tests what a new player is shown and told when he has found the timber for his first task.</summary>
public sealed class FirstTimberTests(MainSceneGame.Newcomer newcomer) : IClassFixture<MainSceneGame.Newcomer>
{
    [Fact]
    public void Nobody_speaks_up_while_the_player_reaches_for_his_first_reward()
    {
        var (game, team) = (newcomer.Game, RoleManager.Instance.TeamPosition);
        DropManager.Instance.AddItem(KnownItem.Timber, 10, team, team);
        game.Driver.Step(180);
        Assert.Equal(10, GUserData.Instance.DItem.ItemValue(KnownItem.Timber));
        var guided = new GuidedPlayer(game);
        guided.Follow(() => guided.Told.Count > 1);
        Written.Check("Game.Tests/Story/Guides/FirstTimber.txt", guided.Told);
    }
}

/// <summary>A player who does what the guides tell him.</summary>
sealed class GuidedPlayer(MainSceneGame game)
{
    const int Step = 10, Calm = 60, Patience = 3000;

    Driver Driver => game.Driver;

    /// <summary>What the guides have said, and the buttons at which their finger has pointed.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Does so until a condition holds and nothing is left to press, or for as long as a guide may take.</summary>
    public void Follow(Func<bool> isOver)
    {
        var end = DateTime.UtcNow.AddMinutes(1); // a busy machine answers late, which is not the guide's fault
        int calm = 0; // a window may still be on its way to the next button
        for (int waited = 0; waited < Patience && DateTime.UtcNow < end && calm < Calm;)
        {
            GoOn();
            calm = isOver() && IsScreenFree ? calm + Step : 0;
            if (ZRWss.Instance.IsIdle) waited += Step;
            else Thread.Sleep(2);
        }
    }

    bool IsScreenFree => !Speech.IsHeard && Driver.Find("GuideMask/Hole") == null;

    /// <summary>Presses the button at which a guide's finger points, or taps a speech or a reward away.</summary>
    public void GoOn()
    {
        if (Driver.IsInReach("DialogUI/Node/Cover")) Spoken.Hear(Driver, "DialogUI/Node/Cover", Told);
        else if (Driver.IsInReach("DialogWindow/Node/Cover")) Spoken.Hear(Driver, "DialogWindow/Node/Cover", Told);
        else if (Driver.Find("GuideMask/Hand") != null)
        {
            Assert.True(RoleManager.Instance.IsInVillage || RoleManager.Instance.Roles[0].IsPaused); // nobody fights while it points
            var hit = Driver.Runtime.Service<Canvases>().At(Driver.PlaceOf(Driver.Find("GuideMask/Hole")!), out _);
            if (hit != null && hit.GetInParents<UIMask>() == null)
                Spoken.Note(Told, $"press {hit.GetInParents<UIBase>()?.Object.Name ?? "Main"}/{(hit.GetInParents<Button>()?.Object ?? hit).Name}");
            Driver.Tap("GuideMask/Hole");
        }
        else
            foreach (string way in (string[])["HeroGetWindow/Close", "RewardsWindow/Close"])
                if (Driver.IsInReach(way)) Driver.Tap(way);
        Driver.Step(Step);
    }
}
