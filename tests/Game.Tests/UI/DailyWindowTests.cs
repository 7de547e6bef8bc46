using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>Letters, tasks, the bag and what else a veteran sees every day, with the real server behind them.</summary>
public sealed class DailyWindowTests : WindowTest, IClassFixture<MainSceneGame.Veteran>
{
    public DailyWindowTests(MainSceneGame.Veteran veteran) : base(veteran.Game)
    {
        Game.Driver.Step(20);
        Assert.True(Game.Driver.Until(() => !Game.Sees("NoTouch"))); // the team may still be on its way home
    }

    static int Diamonds => Player.DItem.ItemValue(2000);

    [Fact]
    public void Letters_are_read_emptied_and_then_thrown_away()
    {
        foreach (var plain in Player.Data.EmailInfos.FindAll(static letter => letter.RewardNodes.Count == 0))
            Player.DEmail.ServerEmailState(plain.ID, UserData.EmailType.Del, null);
        Player.DEmail.ServerUpdateData(null); // those that are left have something to empty
        Game.Answered();
        Open(Window.Email);
        int letters = Player.DEmail.EmailCount();
        Tap("Letter/Head");
        Assert.Equal(UserData.EmailType.Readalready, Player.Data.EmailInfos[0].Type);
        Tap("Letter/Head#1");
        Assert.False(Game.Sees("Letter/Body#1")); // one is open at a time

        Tap("Letter/Head");
        Tap("Letter/Body/Actions/Delete");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("reward_no_receive")], Game.Tips);
        Tap("Letter/Body/Actions/Claim");
        Assert.Equal(UserData.EmailType.Received, Player.Data.EmailInfos[0].Type);
        Tap("Letter/Body/Actions/Delete");
        Assert.False(Game.Sees($"Letter#{letters - 1}"));

        int read = Player.Data.EmailInfos.First(static letter => letter.Type == UserData.EmailType.Readalready).ID;
        Tap("MailWindow/ClaimAll");
        Assert.Equal(UserData.EmailType.Received, Player.DEmail.EmailInfo(read).Type);
        Tap("MailWindow/DeleteAll");
        Assert.False(Game.Sees("Letter"));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Units_of_time_stand_apart_even_if_one_is_left_out()
    {
        Player.DArena.ArenaEnterDataGet(static () => UIManager.Instance.OpenUI(Window.Arena, null));
        Game.Answered();
        var clock = Game.Driver.Runtime.Clock;
        var (now, end) = (clock.UtcNow, DateTimeOffset.FromUnixTimeSeconds(Player.DArena.SeasonEndAt).UtcDateTime);
        clock.UtcNow = () => end.AddHours(-5).AddSeconds(-37);
        Tap("ArenaWindow/Prizes");
        Assert.Equal("Prizes arrive by mail. The season ends in 5 h 37 s", Game.Read("ArenaPrizes/Time"));
        clock.UtcNow = now;
        Close();
    }

    [Fact]
    public void Names_on_the_stands_of_the_arena_read_as_they_were_written()
    {
        Player.DArena.ArenaEnterDataGet(static () => UIManager.Instance.OpenUI(Window.Arena, null));
        Game.Answered();
        var first = Player.DArena.RankDataList[0];
        (first.isBot, first.nickname) = (false, "Tom & Lia");
        ZREvents.Instance.PostEvent(GEventKey.E_ARENA_SEASON_STATUS_CHANGE);
        Assert.Equal("Tom &amp; Lia", Game.Read("Stand1/Plate"));
        Close();
    }

    [Fact]
    public void Finished_tasks_bring_points_and_points_open_boxes()
    {
        // As for somebody who has never opened a box.
        foreach (var log in (UserData.EventType[])[UserData.EventType.TaskActivity, UserData.EventType.IsPassUnlockShow])
            Player.DPlayer.EventLog(log, -Player.DPlayer.EventNumber(log));
        Open(Window.TaskDaily);
        var tasks = Player.DTask.DailyCon;
        Assert.True(tasks.IsShowRedDot(DataTaskDailyType.Daily));

        // The team fights on behind the window, and so fulfils another task.
        var other = tasks.TaskWeek.Tasks.Values.First(static task => task.TaskState == TaskItemBase.State.Doing);
        other.SetState(TaskItemBase.State.Finish);
        Assert.True(Game.Sees("TasksWindow/Weekly/RedDot"));
        other.SetState(TaskItemBase.State.Doing);

        Tap("TasksWindow/Tasks/Task/Claim");
        int score = tasks.TaskDailyScore(DataTaskDailyType.Daily);
        Assert.InRange(score, 20, 30); // other tests may have finished another task
        Assert.Equal($"{score}", Game.Read("Score/Sum"));

        Tap("Score/Bar/Box#1");
        Assert.True(Game.Sees("BoxTip")); // not reached yet: only shows what it holds
        Tap("BoxTip");
        Tap("Score/Bar/Box");
        Assert.True(UIManager.Instance.IsUIOnShowing(Window.RankRewardGet));
        Assert.False(tasks.IsHasScoreFinish(DataTaskDailyType.Daily));
        UIManager.Instance.CloseUI(Window.RankRewardGet);
        Game.Answered();

        string today = Game.Read("TasksWindow/Tasks/Task/Words");
        Tap("TasksWindow/Weekly");
        Assert.NotEqual(today, Game.Read("TasksWindow/Tasks/Task/Words"));
        Assert.Equal($"{tasks.TaskDailyScore(DataTaskDailyType.Week)}", Game.Read("Score/Sum"));
        Tap("TasksWindow/CloseButton");
        Assert.True(UIManager.Instance.IsUIOnShowing(Window.FeatureUnlock)); // tells of the season pass
        Close();
    }

    [Fact]
    public void Music_and_sounds_are_switched_off_and_on_again()
    {
        Open(Window.Setting);
        foreach (string kind in new[] { "Music", "Sound" })
            foreach (bool isOn in new[] { false, true })
            {
                Tap("SettingsWindow/" + kind);
                Assert.Equal(isOn, kind == "Music" ? ZRAudio.Instance.IsMusicOn : ZRAudio.Instance.IsSoundOn);
                Assert.Equal((isOn, !isOn), (Game.Sees($"SettingsWindow/{kind}/On"), Game.Sees($"SettingsWindow/{kind}/Off")));
            }
        Close();
    }

    [Theory]
    [InlineData(DataRankType.Abyss, 15)]
    [InlineData(DataRankType.GoddessDefense, 31)]
    public void A_ranking_begins_with_the_best_and_ends_with_the_player(DataRankType ranking, int reached)
    {
        if (ranking == DataRankType.Abyss) Player.DAbyss.LevelPass(reached);
        else Player.DGoddessDefense.GoddessDefenseEndlessPass(reached, 60);
        Player.SyncServer();
        Game.Answered();
        Open(Window.Rank, ranking);
        Assert.Equal(Game.Read("Podium/Stand/Plate"), Game.Read("Ranking/Rank/Name"));
        Assert.Contains($"{reached}", Game.Read("RankWindow/Self/Value"));
        Tap("RankWindow/Rewards");
        Assert.Equal(Window.RankReward, UIManager.Instance.CurrentUI()?.Name);
        Close();
    }

    [Fact]
    public void Bag_shows_items_by_kind_and_then_all_gear()
    {
        Player.DItem.SetItemValueDelta(999_999, 1, is_max_limit: false, is_event: true); // the server has newer tables
        var all = PackList.Of(DItemLabel.All, Player);
        var gear = PackList.Of(DItemLabel.Equip, Player);
        Assert.Equal(Player.CurrentBagNum(), all.Count);
        Assert.Equal(Player.DEquip.Count, gear.Count);
        Assert.Equal(gear, all[^gear.Count..]);
        Assert.All(PackList.Of(DItemLabel.Prop, Player), entry => Assert.Equal(DItemLabel.Prop, GConfigData.Instance.DItem.Info(entry.ID).Label));

        Open(Window.Pack);
        Tap("Tabs/Gear");
        Tap($"BagWindow/Cell#{gear.FindIndex(entry => IsSpare(Player.DEquip.EquipInfo(entry.ID)))}");
        long materials = Player.DItem.UserItems.Values.Sum(static item => (long)item.Value);
        Tap("GearInfo/Decompose");
        Assert.Equal((gear.Count - 1, false), (Player.DEquip.Count, Game.Sees("GearInfo")));
        Assert.True(Player.DItem.UserItems.Values.Sum(static item => (long)item.Value) > materials);
        int spare = Player.DEquip.Equips.Values.Count(IsSpare);
        Tap("BagWindow/DecomposeAll");
        Tap("Confirm/Yes");
        Assert.Equal(gear.Count - 1 - spare, Player.DEquip.Count);
        Tap("BagWindow/DecomposeAll");
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("get_equip"), Game.Tips[^1]);

        Tap("Tabs/Props");
        var props = PackList.Of(DItemLabel.Prop, Player);
        int place = props.FindIndex(static entry => GConfigData.Instance.DItem.Type(entry.ID) == DItemType.Potion), potion = props[place].ID, owned = Owned(potion);
        Tap($"BagWindow/Cell#{place}");
        Tap("Confirm/Yes");
        Assert.Equal(owned - 1, Owned(potion));
        Assert.Contains(Player.DPotion.CurrentPotionBuff.Values, working => working.PotionConfig.ID == potion);
        foreach (int kind in (int[])[1, 2, 3]) // there are three strengths of each
        {
            Tap($"BagWindow/Cell#{place + 3 * kind}");
            Tap("Confirm/Yes");
        }
        Assert.Equal((3, GConfigData.Instance.DLanguage.GetString("potion_use_limit")), (Player.DPotion.CurrentPotionBuff.Count, Game.Tips[^1]));
        Assert.Empty(Game.Errors);

        static bool IsSpare(UserData.Equip piece) => !piece.IsEquip && GConfigData.Instance.DEquip.Info(piece.ID).Quality != DataQuality.Orange;
    }

    [Fact]
    public void Fallen_team_can_be_woken_once_for_diamonds_and_then_goes_home()
    {
        var heroes = RoleManager.Instance;
        Player.Data.ResurrectionAdsCount = 0;
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Game.Driver.Step(20);
        Game.Driver.Key(Key.Escape); // in a hurry, before he has seen what he would refuse
        Game.Driver.Step(100);
        int diamonds = Diamonds;
        Tap("Revive/Hand/Free");
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("free_times_lack"), Game.Tips);
        Tap("Revive/Goddess/Paid");
        Assert.Equal(diamonds - GConfigData.Instance.DParameter.Data.RecoverConsume, Diamonds);
        Assert.False(heroes.IsCanReviveByDiamond);
        Assert.False(Game.Sees("Revive"));

        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Game.Driver.Step(20);
        Assert.False(Game.Sees("Revive"));
        Assert.False(Game.Sees("DefeatWindow/Node/Back")); // it comes after the shield has broken
        Player.DPop.PopUI(Window.Map);
        Game.Driver.Step(100);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Map));
        Game.Driver.Key(Key.Escape);
        Game.Answered();
        Assert.False(Game.Sees("DefeatWindow/Node"));
        Assert.True(UIManager.Instance.IsUIOnShowing(Window.Map)); // it had to wait

        Player.Data.ResurrectionAdsCount = 1;
        Open(Window.Pub);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Game.Driver.Step(130);
        Game.Driver.Tap("Revive/CloseButton");
        Assert.True(Game.Sees("DefeatWindow/Node"));
        Assert.Equal(GAudioKey.BGM_CITY, Runtime.Current.Service<Sounds>().Music);
        Assert.False(Game.Driver.Find("DefeatWindow")!.Find("Revive")!.Active); // gone at once: two dark grounds would lie over each other
        Game.Driver.Step(200);
        Tap("DefeatWindow/Node/Back");
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Team_that_falls_while_a_house_is_looked_at_comes_back_to_all_buttons()
    {
        Player.Data.ResurrectionAdsCount = 0;
        RoleManager.Instance.IsCanReviveByDiamond = false;
        UIBuildingUpgrade.Show(Game.Driver.Find("Building_7001")!.Get<BuildingCon>()!);
        Game.Driver.Step(40);
        Assert.False(Game.Sees("MainUI/Menu"));
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        Game.Driver.Step(200);
        Tap("DefeatWindow/Node/Back");
        Assert.True(Game.Sees("MainUI/Menu"));
    }

    [Fact]
    public void What_a_house_lacks_stands_out_for_those_who_see_no_difference_between_red_and_green()
    {
        var timber = Player.DItem.UserItems[2102];
        (int owned, timber.Value) = (timber.Value, 0);
        UIBuildingUpgrade.Show(Game.Driver.Find("Building_7001")!.Get<BuildingCon>()!);
        Game.Driver.Step(40);
        AssertStandsOut("BuildingUpgradeWindow/Price/Part/Text", "BuildingUpgradeWindow/Price/Part/Text#1");
        timber.Value = owned;
        Close();
    }

    [Fact]
    public void Opponents_who_are_stronger_stand_out_for_them_as_well()
    {
        Player.DArena.ArenaEnterDataGet(static () => UIManager.Instance.OpenUI(Window.Arena, null));
        Game.Answered();
        Tap("ArenaWindow/Challenge");
        AssertStandsOut("Opponent/Who/Power#4", "Opponent/Who/Power"); // they stand in the order of their strength
        Close();
    }

    /// <summary>Checks that one text is at least twice as light as another one.</summary>
    void AssertStandsOut(string text, string other)
    {
        Assert.True(Light(text) > 2 * Light(other), $"{text} {Light(text):0.00}, {other} {Light(other):0.00}");

        double Light(string name)
        {
            var colour = Game.Driver.Find(name)!.Get<Text>()!.Colour;
            return 0.05 + 0.21 * Linear(colour.R) + 0.72 * Linear(colour.G) + 0.07 * Linear(colour.B);
        }

        static double Linear(byte channel) => Math.Pow(channel / 255.0, 2.2);
    }

    [Fact]
    public void A_chest_has_a_second_gift_for_an_advert_and_one_that_stays_shut_holds_nobody()
    {
        Open(Window.Treasure);
        var before = Player.DItem.UserItems.ToDictionary(static item => item.Key, static item => item.Value.Value);
        Tap("TreasureWindow/Second");
        Assert.Single(Player.DItem.UserItems, item => item.Value.Value > before.GetValueOrDefault(item.Key));
        Assert.True(Game.Driver.Until(static () => !UIManager.Instance.IsUIOnShowing(Window.Treasure)));

        while (Player.Data.TreasureDialyNumber > 0)
        {
            Open(Window.Treasure);
            Assert.True(Game.Sees("TreasureWindow/Claim"));
            UIManager.Instance.CloseUI(Window.Treasure);
        }
        Player.Data.TreasureDialyNumber = 1;
        Open(Window.Treasure);
        Assert.NotEmpty(Game.Tips);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Treasure));
        Player.Data.TreasureDialyNumber = 0;
        Open(Window.Treasure);
        Tap("TreasureWindow/AllRight");
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Treasure));
    }

    [Fact]
    public void The_vigil_counts_the_tickets_that_come_while_its_window_is_open()
    {
        int ticket = GConfigData.Instance.DParameter.Data.GoddessDefenseItem;
        Open(Window.GoddessDefense);
        Player.DItem.AddItem(ticket, 2, false, true, false);
        Assert.Equal($"{Owned(ticket)}", Game.Read("VigilWindow/LevelsPage/Amount"));
        Close();
    }

    [Fact]
    public void Two_levels_at_once_are_celebrated_once()
    {
        for (int i = 0; i < 2; i++)
        {
            int next = Player.DPlayer.Level + 1;
            Player.DPlayer.AddExp(GConfigData.Instance.DPlayerLevel.Info(next).Exp, is_sync: false);
            Game.Driver.Step(5);
            Assert.Equal($"{next}", Game.Read("Star/Level"));
        }
        UIManager.Instance.CloseUI(Window.Level);
        Game.Driver.Step(30);
        Assert.False(UIManager.Instance.IsUIOnShowing(Window.Level));
    }

    [Fact]
    public void Main_task_is_claimed_where_it_stands_and_the_next_one_follows()
    {
        var chain = Player.DTask.MainCon.TaskMain;
        int id = chain.TaskCurrent.ID;
        Player.DTask.MainCon.SaveTaskItem(chain.TaskCurrent.TargetValue);
        chain.TaskCurrent.DoEvent(chain.TaskCurrent.TargetValue);
        Game.Answered();
        Assert.True(Game.Sees("TaskMain/Finish"));
        Tap("TaskMain");
        Assert.NotEqual(id, chain.TaskCurrent.ID);
        Assert.True(Game.Sees("TaskMain/Doing"));
        Assert.Empty(Game.Errors);
    }
}
