using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The service windows as a veteran uses them, with the real server behind them.</summary>
public sealed class ServiceWindowTests : IClassFixture<ServiceWindowTests.Veteran>
{
    /// <summary>One player for all tests; each looks at another part of his belongings.</summary>
    public sealed class Veteran : IDisposable
    {
        MainSceneGame? game;

        public MainSceneGame Game => game ??= new(MainSceneGame.Veterans);
        public void Dispose() => game?.Dispose();
    }

    readonly MainSceneGame game;

    public ServiceWindowTests(Veteran veteran)
    {
        game = veteran.Game;
        game.Tips.Clear();
        UIManager.Instance.BackMain();
        game.Driver.Step(20);
        Assert.True(game.Driver.Until(() => !game.Sees("NoTouch")));        // the team may still be on its way home
    }

    static GUserData Player => GUserData.Instance;
    static int Diamonds => Player.DItem.ItemValue(2000);

    void Open(Window window)
    {
        UIManager.Instance.OpenUI(window);
        game.Answered();
    }

    void Tap(string name)
    {
        game.Driver.Tap(name);
        game.Answered();
    }

    [Fact]
    public void Letters_are_read_emptied_and_then_thrown_away()
    {
        Open(Window.Email);
        int letters = Player.DEmail.EmailCount(), diamonds = Diamonds;
        Tap("Letter/Head");
        Assert.Equal(UserData.EmailType.Readalready, Player.Data.EmailInfos[0].Type);
        Tap("Letter/Head#1");
        Assert.False(game.Sees("Letter/Body#1")); // one is open at a time

        Tap("Letter/Head");
        Tap("Letter/Body/Actions/Delete");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("reward_no_receive")], game.Tips);
        Tap("Letter/Body/Actions/Claim");
        Assert.True(Diamonds > diamonds);
        Tap("Letter/Body/Actions/Delete");
        Assert.False(game.Sees($"Letter#{letters - 1}"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Finished_tasks_bring_points_and_points_open_boxes()
    {
        Open(Window.TaskDaily);
        var tasks = Player.DTask.DailyCon;
        Assert.True(tasks.IsShowRedDot(DataTaskDailyType.Daily));
        Tap("TasksWindow/Tasks/Task/Claim");
        int score = tasks.TaskDailyScore(DataTaskDailyType.Daily);
        Assert.InRange(score, 20, 30);      // other tests may have finished another task
        Assert.Equal($"{score}", game.Read("Score/Sum"));

        Tap("Score/Bar/Box#1");
        Assert.True(game.Sees("BoxTip")); // not reached yet: only shows what it holds
        Tap("BoxTip");
        Tap("Score/Bar/Box");
        Assert.True(UIManager.Instance.IsUIOnShowing(Window.RankRewardGet));
        Assert.False(tasks.IsHasScoreFinish(DataTaskDailyType.Daily));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Bag_shows_items_by_kind_and_then_all_gear()
    {
        var all = PackList.Of(DItemLabel.All, Player);
        var gear = PackList.Of(DItemLabel.Equip, Player);
        Assert.Equal(Player.CurrentBagNum(), all.Count);
        Assert.Equal(Player.DEquip.Count, gear.Count);
        Assert.Equal(gear, all[^gear.Count..]);
        Assert.All(PackList.Of(DItemLabel.Prop, Player), entry => Assert.Equal(DItemLabel.Prop, GConfigData.Instance.DItem.Info(entry.ID).Label));

        Open(Window.Pack);
        Tap("Tabs/Gear");
        int spare = Player.DEquip.Equips.Values.Count(piece => !piece.IsEquip && GConfigData.Instance.DEquip.Info(piece.ID).Quality != DataQuality.Orange);
        Tap("BagWindow/DecomposeAll");
        Tap("Confirm/Yes");
        Assert.Equal(gear.Count - spare, Player.DEquip.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Fallen_team_can_be_woken_once_for_diamonds_and_then_goes_home()
    {
        var heroes = RoleManager.Instance;
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE, null);
        game.Driver.Step(40);
        int diamonds = Diamonds;
        Tap("Revive/Goddess/Paid");
        Assert.Equal(diamonds - GConfigData.Instance.DParameter.Data.RecoverConsume, Diamonds);
        Assert.False(heroes.IsCanReviveByDiamond);
        Assert.False(game.Sees("Revive"));

        Player.Data.ResurrectionAdsCount = 0;
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE, null);
        game.Driver.Step(20);
        Assert.False(game.Sees("Revive"));
        Assert.False(game.Sees("DefeatWindow/Node/Back")); // it comes after the shield has broken
        game.Driver.Step(100);
        Tap("DefeatWindow/Node/Back");
        Assert.False(game.Sees("DefeatWindow/Node"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_chest_that_the_server_keeps_shut_holds_nobody()
    {
        while (Player.Data.TreasureDialyNumber > 0)
        {
            Open(Window.Treasure);
            Assert.True(game.Sees("TreasureWindow/Claim"));
            UIManager.Instance.CloseUI(Window.Treasure);
        }
        Player.Data.TreasureDialyNumber = 1;
        Open(Window.Treasure);
        Assert.NotEmpty(game.Tips);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Treasure));
        Player.Data.TreasureDialyNumber = 0;
    }

    [Fact]
    public void Two_levels_at_once_are_celebrated_once()
    {
        for (int i = 0; i < 2; i++)
        {
            int next = Player.DPlayer.Level + 1;
            Player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(next).Exp, is_sync: false);
            game.Driver.Step(5);
            Assert.Equal($"{next}", game.Read("Star/Level"));
        }
        UIManager.Instance.CloseUI(Window.Level);
        game.Driver.Step(30);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Level));
    }

    [Fact]
    public void Main_task_is_claimed_where_it_stands_and_the_next_one_follows()
    {
        var chain = Player.DTask.MainCon.TaskMain;
        int id = chain.TaskCurrent.ID;
        Player.DTask.MainCon.SaveTaskItem(chain.TaskCurrent.TargetValue);
        chain.TaskCurrent.DoEvent(chain.TaskCurrent.TargetValue);
        game.Answered();
        Assert.True(game.Sees("TaskMain/Finish"));
        Tap("TaskMain");
        Assert.NotEqual(id, chain.TaskCurrent.ID);
        Assert.True(game.Sees("TaskMain/Doing"));
        Assert.Empty(game.Errors);
    }
}
