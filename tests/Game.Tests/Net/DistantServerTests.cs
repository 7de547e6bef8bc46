using Mosslight.Engine;

/// <summary>Tests a server far away, over a connection that breaks: what the player presses is booked once, and both sides know of it.</summary>
public sealed class DistantServerTests(MainSceneGame.DistantVeteran veteran) : WindowTest(veteran.Game), IClassFixture<MainSceneGame.DistantVeteran>
{
    const int Diamonds = 2000, Coins = 2001;

    /// <summary>Waits until the connection is back and every request answered. From then on, answers come without delay.</summary>
    void Settle()
    {
        Assert.True(Game.Comes(static () => ZRWss.Instance is { IsOpen: true, IsIdle: true } && !NetWaits.Instance.Any, 120), "the line does not settle");
        Game.Line.Delay = default;
        // The server answers in order, so this answer comes after all that are still under way. What they lead to may ask once more.
        for (int round = 0; round < 2; round++)
        {
            OnServer(Game, Diamonds);
            Game.Driver.Step(60);
        }
    }

    static int OnServer(MainSceneGame game, int item)
    {
        int? number = null;
        ServerUser.Instance.AddItems([new() { ID = item, Value = 0 }], reply => number = reply.list!.Find(other => other.ID == item)!.Value, null);
        Assert.True(game.Comes(() => number != null));
        return number!.Value;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public void Ten_draws_pressed_in_impatience_are_paid_once(int secondsWithoutLine)
    {
        int ticket = GConfigData.Instance.DParameter.Data.PubSeniorDrawCard.ID;
        Open(UIManager.UIName.Pub);
        Tap("TavernWindow/DrawTab");
        int tickets = Owned(ticket);
        Game.Line.Delay = (150, 250);
        Player.InBackground(() => { Player.DShop.DataLoad(); Player.DActivity.DataLoad(); }); // as after a log-in
        if (secondsWithoutLine > 0) Game.Line.Break(secondsWithoutLine);

        Game.Driver.Tap("Draw/DrawTen");
        for (int press = 0; press < 2; press++)
        {
            Game.Driver.Step(90);
            if (secondsWithoutLine > 0 && press == 0)
            {
                Game.Driver.Step(600);
                Game.Driver.Tap("Leave");
            }
            if (Game.Driver.IsInReach("Draw/DrawTen")) Game.Driver.Tap("Draw/DrawTen");
        }
        Settle();
        Assert.Equal((tickets - 10, tickets - 10), (Owned(ticket), OnServer(Game, ticket)));
        Close();
    }

    [Theory]
    [InlineData(Action.OrderPurchase)]
    [InlineData(Action.ShopPurchaseReceive)] // paid, and then the goods are lost
    public void What_was_paid_with_money_arrives_once(Action lost)
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Coin));
        Tap("Tab#0");
        int diamonds = Owned(Diamonds);
        Game.Line.Delay = (200, 500);
        Game.Line.BreakWithAnswer(lost);
        Game.Driver.Tap("Pack/Buy");
        Assert.True(Game.Comes(() => Game.Read("Pack/Buy") == GConfigData.Instance.DLanguage.GetString("handling"), 60), "not on its way");
        Assert.True(Game.Comes(() => Owned(Diamonds) != diamonds, 60), "no goods");
        Settle();
        Assert.Equal((diamonds + 160, diamonds + 160), (Owned(Diamonds), OnServer(Game, Diamonds)));
        Close();
    }

    [Fact]
    public void Who_does_not_wait_for_an_order_with_money_can_pay_for_other_things()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Coin));
        Tap("Tab#0");
        Game.Line.Break(15);
        Game.Driver.Tap("Pack/Buy");
        StopWaiting();
        Game.Tips.Clear();
        Game.Driver.Tap("Pack/Buy");
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("ui_one_moment"), Game.Tips); // two numbers could be taken for each other
        Assert.True(Player.Spending.TryBegin(isStep: true));
        Settle();
        Assert.False(Player.Spending.TryBegin(isStep: true)); // the late order number ends no other payment
        Player.Spending.End();
        Close();
    }

    [Fact]
    public void A_relic_gets_the_star_that_was_paid_for_though_the_player_has_gone_on()
    {
        Open(UIManager.UIName.Equip);
        Tap("Tabs/Relics");
        Tap("RelicCell");
        Tap("RelicDetail/RaiseStar");
        var relic = Game.Driver.Find("RelicCell")!.Get<UIHallowsItem>()!.item;
        int copies = relic.dataHallowsItem.ID, star = relic.hallowsData.starLevel;
        Game.Line.Break(15);
        Game.Driver.Tap("RelicStar/RaiseStar");
        Game.Driver.Step(660);
        Game.Driver.Tap("Leave");
        Game.Driver.Tap("RelicStar/CloseButton");
        Game.Driver.Step(30);
        Game.Driver.Tap("EquipWindow/CloseButton");
        Settle();
        Assert.Equal((star + 1, OnServer(Game, copies)), (relic.hallowsData.starLevel, Owned(copies)));
        Close();
    }

    [Fact]
    public void A_free_gift_arrives_though_its_answer_is_lost()
    {
        Open(UIManager.UIName.Shop, new ShopUI.Param(1, TitleType.Coin));
        Tap("Tab#0");
        int coins = Owned(Coins);
        Game.Line.BreakWithAnswer(Action.ShopFreePurchase);
        Game.Driver.Tap("Pack/Free");
        Game.Driver.Step(60);
        Settle();
        Assert.True(Game.Line.HasFailed);
        Assert.Equal((coins + 500, coins + 500), (Owned(Coins), OnServer(Game, Coins)));
        Close();
    }

    [Fact]
    public void Who_joins_a_guild_and_fights_its_boss_hears_of_both_though_the_answers_are_lost()
    {
        Settle(); // an earlier test may have left the line in the middle of something
        int guild = 0;
        Player.DGuild.GetGuildListData(new() { name = "Lantern", page = 1, limit = 10 }, () => guild = Player.DGuild.Guild_List_Datas.list![0].Id);
        Assert.True(Game.Comes(() => guild != 0));
        bool isIn = false;
        Game.Line.BreakWithAnswer(Action.GuildJoin);
        Player.DGuild.GuildJoin(guild, () => isIn = true);
        Assert.True(Game.Comes(() => isIn));
        Settle();
        Assert.Equal(guild, Player.Data.GuildInfo.Id);

        int boxes = 0;
        var trial = Player.DGuildTrial;
        trial.GuildBossChallengeStart(null);
        Settle();
        trial.CurrentDamage = 5_000_000;
        Game.Line.BreakWithAnswer(Action.GuildBossChallengeCompleted);
        trial.GuildBossChallengeCompleted((number, _) => boxes += number);
        Assert.True(Game.Comes(() => boxes > 0));
        Settle();
        Assert.Equal(GConfigData.Instance.DGuildTrialBossReward.Data.Values.Count(static box => box.Damage <= 5_000_000), boxes);
    }

    [Fact]
    public void Who_does_not_want_to_wait_for_the_result_of_a_fight_is_back_on_the_map()
    {
        var scenes = GSceneManager.Instance;
        bool IsIn(string scene) => scenes.IsCurrentScene(scene) && !scenes.IsInLoad;
        scenes.LoadSceneAsync(GSceneManager.ActivityTrialScene);
        Assert.True(Game.Comes(() => IsIn(GSceneManager.ActivityTrialScene)));
        Game.Line.Break(15);
        ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE);
        StopWaiting();
        Assert.True(Game.Comes(() => IsIn(GSceneManager.SceneMain)));
        Settle();
        Close();
    }

    [Fact]
    public void A_late_answer_changes_the_team_that_was_asked_about_and_not_the_one_that_is_shown()
    {
        var heroes = Player.DHero;
        int leader = Player.Data.TeamLeader;
        Open(UIManager.UIName.HeroTeam, UserData.TeamType.World);
        var window = (UIHeroTeam)UIManager.Instance.CurrentUI()!;
        Game.Line.Break(15);
        window.ClickHeroItem(window.Object.GetInChildren<UIHeroItemArea>()!.Items.ToArray().First(card => card.ID == leader));
        StopWaiting();
        UIManager.Instance.CloseUI(UIManager.UIName.HeroTeam);
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, UserData.TeamType.Tower_Trial);
        Settle();
        Assert.Equal((false, true), (heroes.IsTeamHero(UserData.TeamType.World, leader), heroes.IsTeamHero(UserData.TeamType.Tower_Trial, leader)));
        heroes.JoinTeam(UserData.TeamType.World, leader, null);
        Settle();
        Close();
    }

    [Fact]
    public void Whoever_leads_the_best_team_belongs_to_it_however_soon_he_is_chosen()
    {
        var heroes = Player.DHero;
        var (team, leader) = (heroes.TeamInfo(UserData.TeamType.World).Team, Player.Data.TeamLeader);
        List<int> weakest = [.. HeroRoster.ByPower(UserData.TeamType.World).TakeLast(team.Count)];
        Deploy(weakest, weakest[0]);
        Open(UIManager.UIName.HeroTeam, UserData.TeamType.World);
        var seats = new List<UIHeroSeat>();
        Game.Driver.Find("HeroTeamWindow")!.GetAll(seats);
        var next = Game.Driver.PlaceOf(seats.Find(seat => seat.ID == weakest[1])!.Object);
        Game.Line.Delay = (300, 300);
        Game.Driver.Tap("Best");
        Game.Driver.Tap("LeaderButton");
        Game.Driver.Tap(next);
        Settle();
        Assert.False(heroes.IsTeamHero(UserData.TeamType.World, weakest[1]));
        Assert.True(heroes.IsTeamHero(UserData.TeamType.World, Player.Data.TeamLeader));
        Deploy(team, leader);
        Close();

        void Deploy(List<int> members, int first)
        {
            heroes.OneClickDeployment(new() { memberList = members, leaderId = first, teamType = (int)UserData.TeamType.World });
            Settle();
        }
    }

    [Fact]
    public void The_new_level_of_a_house_is_reported_at_once_as_it_has_been_paid_for()
    {
        Settle();
        Player.SyncTime = float.MaxValue; // no regular report follows
        Game.Line.BreakWithRequest(Action.BuildingUpdate);
        Game.Driver.Find("Building_4001")!.Get<BuildingCon>()!.DoUpgrade();
        Assert.True(Game.Comes(static () => !ZRWss.Instance.IsOpen));
        Settle();
    }

    [Fact]
    public void Gear_that_is_rolled_again_and_again_is_reported_once()
    {
        const int rolls = 20;
        Settle();
        for (int i = 0; i < rolls; i++) Player.DEquip.EquipSuccinct(Player.DEquip.EquipEquiped[0], []);
        Assert.InRange(ZRWss.Instance.Queued, rolls, rolls + 5); // each counts for tasks
        Settle();
    }

    [Fact]
    public void Coins_found_while_the_smith_works_stay_in_the_purse()
    {
        int piece = Player.DEquip.EquipEquiped[0], found = 50_000, after = 0;
        int price = GConfigData.Instance.DEquipUpgrade.Info(Player.DEquip.EquipInfo(piece).StrengthenLv + 1).Cost.Find(static cost => cost.ID == Coins)!.Value;
        Player.DItem.AddItem(Coins, price, is_max_limit: false, is_event: true, is_tip_get: false);
        Settle();
        int before = Owned(Coins);
        Game.Line.Delay = (200, 200);
        Player.DEquip.EquipStrengthenUpgrade(piece, () => after = Owned(Coins));
        Player.DItem.AddItem(Coins, found, is_max_limit: false, is_event: true, is_tip_get: false);
        Assert.True(Game.Comes(() => after != 0));
        Assert.Equal(before - price + found, after);
        Settle();
    }

    [Fact]
    public void Gear_that_is_being_taken_apart_lies_neither_in_the_forge_nor_in_the_bag()
    {
        int kind = GConfigData.Instance.DEquip.DicData.Values.First(static row => row is { Position: DataEquipPosition.Weapon, Quality: DataQuality.Purple }).ID;
        Player.DEquip.EquipGet(kind);
        int piece = Player.DEquip.EquipInstanceID;
        Settle();
        Game.Line.Break(2);
        Player.DEquip.EquipDecompose([piece], null);
        Assert.DoesNotContain(piece, Player.DEquip.EquipForPosition(DataEquipPosition.Weapon));
        Assert.DoesNotContain(piece, Player.DEquip.EquipScreening(DataEquipPosition.Weapon));
        Assert.DoesNotContain(new(piece, IsGear: true), PackList.Of(DItemLabel.Equip, Player));
        Settle();
        Assert.False(Player.DEquip.IsEquipHas(piece));
    }

    [Fact]
    public void What_was_said_while_the_line_was_away_is_heard_once_when_it_is_back()
    {
        var friends = Player.DFriend;
        friends.GetApplication(() => friends.AgreeWithFriends(friends.FriendInviteList[0].id, _ => friends.UpdateData(null)));
        Assert.True(Game.Comes(() => friends.AllFriends.Count > 0));
        long friend = friends.AllFriends.Keys.First();
        Open(UIManager.UIName.Chatting);
        var world = Game.Driver.Find("WorldTalk")!.Get<UIChattingNode>()!;

        Player.DChatting.SendPrivateChatMessage(friend, "Are you there?", null);
        Game.Driver.Step(10); // the friend thinks for two seconds before he answers
        Game.Line.Break(6);
        foreach (string words in (string[])["One", "Two", "Three"]) Player.DChatting.SendWordMessage(words, null);
        Game.Driver.Step(400);
        Settle();
        Assert.Equal(friend, Player.DChatting.LastPrivateMessage(friend)!.sender);
        Assert.Equal(["One", "Two", "Three"], world.Bubbles.Where(static bubble => bubble.IsMyItem).Select(static bubble => bubble.ItemData.body.text));
        Close();
    }

    [Fact]
    public void Who_has_been_blocked_stays_silent_though_the_line_breaks()
    {
        const long neighbour = 1_000_000_001;
        UIAvatarPage.Show(neighbour);
        Game.Answered();
        Game.Line.BreakWithAnswer(Action.BlacklistUserListGet);
        Tap("Actions/Block");
        Settle();
        Assert.True(Player.DFriend.BlockBlacklistMessages(neighbour));
        Player.DFriend.RemoveBlacklist(neighbour, null);
        Player.DFriend.RemoveFriendBlackList(neighbour);
        Close();
    }

    [Fact]
    public void What_came_while_the_line_was_away_is_there_when_it_is_back()
    {
        Settle();
        int letters = Player.DEmail.EmailCount(), invitations = Player.DFriend.FriendInviteList.Count;
        // As if these had come meanwhile.
        Player.Data.EmailInfos.Clear();
        Player.DEmail.InitEmailData();
        Player.DFriend.FriendInviteList.Clear();
        Tap("MainUI/Menu");
        Assert.False(Game.Sees("Sidebar/Mail/RedDot"));
        Game.Line.Break(2);
        Game.Driver.Step(10);
        Settle();
        Assert.True(letters > 0 && invitations > 0);
        Assert.Equal((letters, invitations), (Player.DEmail.EmailCount(), Player.DFriend.FriendInviteList.Count));
        Assert.True(Game.Sees("Sidebar/Mail/RedDot"));
        Tap("Sidebar/Panel/CloseButton");
    }

    [Theory]
    [InlineData(UIManager.UIName.Dungeon, "DungeonWindow/Enter", 2118, GSceneManager.SceneDungeon)]
    [InlineData(UIManager.UIName.Arena, "Opponent/Fight", 2205, GSceneManager.SceneArena)]
    public void A_fight_that_nobody_waits_for_does_not_begin_and_costs_nothing(UIManager.UIName window, string fight, int ticket, string scene)
    {
        LookFor(window);
        int tickets = Owned(ticket);
        Game.Line.Break(15);
        Game.Driver.Tap(fight);
        StopWaiting();
        UIManager.Instance.BackMain();
        Settle();
        Assert.Equal((tickets, tickets), (Owned(ticket), OnServer(Game, ticket)));
        Assert.True(IsIn(GSceneManager.SceneMain));

        LookFor(window);
        Game.Driver.Tap(fight);
        Assert.True(Game.Comes(() => IsIn(scene)));
        Assert.Equal(tickets - 1, Owned(ticket));
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Assert.True(Game.Comes(static () => IsIn(GSceneManager.SceneMain)));
        Close();
    }

    [Fact]
    public void Who_does_not_wait_for_the_result_goes_home_and_the_fight_counts()
    {
        LookFor(UIManager.UIName.Arena);
        int score = Player.DArena.MyRankData!.score;
        Game.Driver.Tap("Opponent/Fight");
        Assert.True(Game.Comes(() => IsIn(GSceneManager.SceneArena) && Game.Sees("Theirs")));
        Game.Answered();
        Game.Line.Break(20);
        Game.Driver.Tap("Pause");
        Game.Driver.Step(30);
        Game.Driver.Tap("PausePanel/Leave");
        StopWaiting();
        Game.Driver.Tap("Pause");
        Game.Driver.Step(30);
        Game.Driver.Tap("PausePanel/Leave");
        Assert.True(Game.Comes(static () => IsIn(GSceneManager.SceneMain)));
        Settle();
        Assert.True(Player.DArena.MyRankData!.score < score);
        Close();
    }

    [Fact]
    public void Who_does_not_wait_for_a_catch_sees_how_much_bait_is_left()
    {
        Open(UIManager.UIName.FishBait);
        Tap("BaitRow/Use#2");
        Close();
        Open(UIManager.UIName.Fishing);
        int bait = int.Parse(Game.Read("Ready/Stock"));
        Game.Line.Break(15);
        Game.Driver.Find("FishingWindow")!.GetInChildren<UIFishing>()!._action_fishing_end!(1); // the line is in
        StopWaiting();
        Settle();
        Assert.Equal($"{bait - 1}", Game.Read("Ready/Stock"));
        Close();
        Settle(); // the end of fishing is answered with a window about the catch
    }

    [Fact]
    public void Who_has_chosen_between_two_fish_need_not_wait_for_the_sale()
    {
        Open(UIManager.UIName.FishReplace, new UIFishReplace.ReplaceFish(7001, 7004));
        Game.Line.Break(15);
        Game.Driver.Tap("FishReplaceWindow/Swap/Button");
        StopWaiting();
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.FishReplace));
        Settle();
        Close();
    }

    [Fact]
    public void A_floor_of_a_tower_is_won_once_though_the_server_has_not_heard_of_it()
    {
        int floor = Player.DTower.TowerFloor(DataTowerType.Trial);
        Game.Line.Break(5);
        Player.DTower.TowerPass(DataTowerType.Trial, floor);
        Game.Driver.Step(60);
        Assert.Equal(floor + 1, Player.DTower.TowerFloor(DataTowerType.Trial));
        Settle();
        Assert.Equal(floor + 1, Player.DTower.TowerFloor(DataTowerType.Trial));
    }

    [Fact]
    public void A_main_task_claimed_on_the_way_out_leads_to_the_next_one()
    {
        var row = GConfigData.Instance.DTask.InfoMain(Player.DTask.MainTaskID); // to beat monsters
        Player.DTask.TaskEvent(row.TargetType, -1, row.TargetKey, row.TargetValue);
        Settle();
        Game.Line.Break(15);
        Game.Driver.Tap("TaskMain");
        StopWaiting();
        Player.CurrentTeamType = UserData.TeamType.Tower_Trial;
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneDungeonTower);
        Assert.True(Game.Comes(static () => IsIn(GSceneManager.SceneDungeonTower)));
        Settle();
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneMain);
        Assert.True(Game.Comes(static () => IsIn(GSceneManager.SceneMain)));
        Assert.Equal((row.NextID, row.NextID), (Player.DTask.MainTaskID, Player.DTask.MainCon.TaskMain.TaskCurrent.ID));
        Close();
    }

    [Fact]
    public void Who_does_not_wait_to_be_let_in_is_a_member_and_stays_where_he_is()
    {
        LeaveGuild();
        Open(UIManager.UIName.GuildManagement);
        Game.Line.Break(15);
        Game.Driver.Tap("Guild/Join");
        StopWaiting();
        Settle();
        Assert.NotEqual(0, Player.Data.GuildInfo.Id);
        Assert.True(IsIn(GSceneManager.SceneMain));
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.GuildManagement));
        LeaveGuild();
        Close();
    }

    [Fact]
    public void Who_does_not_wait_for_a_chest_or_the_archers_goes_on_and_has_what_was_in_the_chest()
    {
        int chests = Player.Data.TreasureDialyNumber;
        Game.Line.Break(15);
        UIManager.Instance.OpenUI(UIManager.UIName.Treasure);
        StopWaiting();
        Assert.False(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Treasure));
        Settle();
        Assert.Equal(chests - 1, Player.Data.TreasureDialyNumber);

        Game.Line.Break(15);
        Game.Driver.Find("MainUI")!.GetInChildren<UIMainArcherTower>(inactive: true)!.Show(null);
        StopWaiting();
        Settle();
        Assert.True(Player.DArcherTower.RemingTime > 0);
        Assert.False(RoleManager.Instance.IsInArcherTower);
        Close();
    }

    [Fact]
    public void Who_was_sent_away_from_his_guild_while_the_line_was_broken_hears_of_it()
    {
        LeaveGuild();
        Player.DGuild.GetGuildListData(new() { name = "Lantern", page = 1, limit = 10 },
            () => Player.DGuild.GuildJoin(Player.DGuild.Guild_List_Datas.list![0].Id, null));
        Assert.True(Game.Comes(() => Player.Data.GuildInfo.Id != 0));
        Settle();
        var heard = new List<string>();
        ZREvents.Instance.AddAction(GEventKey.E_UI_TIP_SHOW, tip => heard.Add((string)tip!));
        Game.Line.BreakWithAnswer(Action.GuildMemberQuitReceive);
        Player.DGuild.GuildQuit(null);
        Assert.True(Game.Comes(static () => !ZRWss.Instance.IsOpen));
        Settle();
        Assert.Equal(0, Player.Data.GuildInfo.Id);
        Assert.Single(heard, GConfigData.Instance.DLanguage.GetString("guild_quit"));
        Assert.True(Game.Comes(static () => UIManager.Instance.IsUIOnShowing(UIManager.UIName.GuildManagement)));

        // What he chooses for a guild of his own stays chosen.
        Player.Data.GuildInfo.flag = 3;
        Game.Line.Break(1);
        Game.Driver.Step(60);
        Settle();
        Assert.Equal(3, Player.Data.GuildInfo.flag);
        Close();
    }

    [Fact]
    public void A_server_that_breaks_off_each_connection_is_not_asked_for_more_with_every_one()
    {
        var waiting = new List<int>();
        for (int round = 0; round < 5; round++)
        {
            Game.Line.BreakWithAnswer(seconds: 1);
            if (round == 0) Player.DEnergy.Refresh();
            Assert.True(Game.Comes(static () => !ZRWss.Instance.IsOpen));
            Assert.True(Game.Comes(static () => ZRWss.Instance.IsOpen));
            if (round > 0) waiting.Add(ZRWss.Instance.Queued);
        }
        Settle();
        Assert.Single(waiting.Distinct());
    }

    [Fact]
    public void The_main_screen_hears_of_activities_for_which_the_log_in_still_waited_when_the_line_broke()
    {
        Settle();
        int told = 0;
        void Count(object? _) => told++;
        Game.Line.BreakWithAnswer(Action.ActivityQuestListGet);
        Player.InBackground(Player.DActivity.DataLoad); // as at a log-in
        Assert.True(Game.Comes(static () => !ZRWss.Instance.IsOpen));
        ZREvents.Instance.AddAction(GEventKey.E_ACTIVITY_DATA_CHANGE, Count);
        Settle();
        ZREvents.Instance.DeleteAction(GEventKey.E_ACTIVITY_DATA_CHANGE, Count);
        Assert.NotEqual(0, told);
    }

    void LeaveGuild()
    {
        if (Player.Data.GuildInfo.Id != 0) Player.DGuild.GuildQuit(null);
        Settle();
        UIManager.Instance.BackMain(); // the window with the other guilds has come forward
    }

    static bool IsIn(string scene) => GSceneManager.Instance.IsCurrentScene(scene) && !GSceneManager.Instance.IsInLoad;

    /// <summary>Opens the window where a fight is chosen.</summary>
    void LookFor(UIManager.UIName window)
    {
        if (window == UIManager.UIName.Arena) Player.DArena.ArenaEnterDataGet(null);
        Game.Answered();
        Open(window);
        if (window == UIManager.UIName.Arena) Tap("ArenaWindow/Challenge");
        Game.Driver.Step(60);
    }

    void StopWaiting()
    {
        Game.Driver.Step(700);
        Game.Driver.Tap("NetWait/Leave");
    }
}

/// <summary>Tests what happens when the connection breaks during the log-in.</summary>
public sealed class InterruptedLoginTests
{
    [Theory]
    [InlineData(0.2f)]
    [InlineData(2)]
    [InlineData(4)]
    public void The_player_is_told_and_comes_in_with_the_next_press(float seconds)
    {
        using var game = new MainSceneGame(1, GSceneManager.SceneLogin, isDistant: true);
        Assert.True(game.Driver.Until(() => game.Driver.IsInReach("Start"), 60));
        game.Line.Delay = (100, 800);
        game.Driver.Tap("Start");
        game.Driver.Step((int)(seconds / Clock.Step));
        game.Line.Break(3);
        bool isIn = game.Comes(() =>
        {
            if (!game.Driver.IsInReach("Start")) return GUserData.Instance.IsLoadData;
            Assert.NotEmpty(game.Tips);
            game.Driver.Step(300);
            game.Driver.Tap("Start");
            return false;
        }, 120);
        Assert.True(isIn);
    }
}

/// <summary>Tests deeds of which the server hears in several requests. The program dies before it has the answer to the first one.</summary>
public sealed class InterruptedDeedTests : IDisposable
{
    const int Camp = 8004, Portal = 3012, Storehouse = 4001, GoldMine = 5001, Sword = 11014;

    MainSceneGame game = new(1, isDistant: true);

    public void Dispose() => game.Dispose();

    static GUserData Player => GUserData.Instance;
    static DataBuildingItem Mine => GConfigData.Instance.DBuilding.Info(new(GoldMine, DataBuildingType.Gold, 1));

    [Fact]
    public void A_deed_is_booked_as_a_whole_though_the_program_dies_in_the_middle()
    {
        (string Name, System.Action Do)[] deeds =
        [
            ("wake a hero", () => Build(Camp)),
            ("build a portal", () => Build(Portal)),
            ("build and raise a storehouse", () =>
            {
                Build(Storehouse);
                game.Driver.Find($"Building_{Storehouse}")!.Get<BuildingCon>()!.DoUpgrade();
            }),
            ("raise it while an older report is on its way", () =>
            {
                Build(Storehouse);
                Player.DBuilding.SaveBuildingData(Player.DBuilding.GetBuildingData(Storehouse), is_unlock: false);
                Player.DBuilding.SyncServer();
                game.Driver.Find($"Building_{Storehouse}")!.Get<BuildingCon>()!.DoUpgrade();
            }),
            ("bring material", () =>
            {
                Player.DBuilding.Bring(Mine, KnownItem.Coins, 1);
                Player.SyncTime = 0; // the next regular report
            }),
            ("win a floor", () =>
            {
                Player.DItem.AddItem(Sword, 1, is_max_limit: false, is_event: true, is_tip_get: false);
                Player.DTower.TowerPass(DataTowerType.Trial, 1);
                Player.SyncServer(); // as at the end of each battle
            }),
            ("roll gear anew", () =>
            {
                Player.DEquip.EquipGet(Sword);
                Player.DItem.ConsumeItem(KnownItem.Coins, 1);
                Player.DEquip.EquipSuccinct(Player.DEquip.Equips.Keys.Last(), []);
            }),
        ];
        var torn = new List<string>();
        foreach (var (name, deed) in deeds)
        {
            string owned = DieAfter(deed);
            if (Owned() != owned) torn.Add($"{name}:\n{owned}\n{Owned()}");
        }
        Assert.Empty(torn);
    }

    [Fact]
    public void Coins_that_have_been_fetched_from_a_mine_are_not_there_again()
    {
        Build(GoldMine);
        var mine = game.Driver.Find($"Building_{GoldMine}")!.Get<BuildingCon>()!;
        int full = Stock();
        RoleManager.Instance.TransmitHeros(mine.RoleMovePosition, null, isHealed: false);
        Assert.True(game.Comes(() => Stock() < full / 2));
        int left = 0;
        string owned = DieAfter(() =>
        {
            left = Stock();
            Player.DItem.SyncServer(); // as before each purchase
        });
        Assert.Equal(owned, Owned());
        Assert.InRange(Stock(), left, full / 2);

        static int Stock() => Player.DBuilding.GetBuildingData(GoldMine).Value1;
    }

    [Fact]
    public void What_a_purchase_counts_for_is_not_forgotten_by_half()
    {
        UserData.EventType[] counters = [UserData.EventType.PubRecruitment, UserData.EventType.TaskActivity];
        DieAfter(() => Player.DOffline.GetTwoHoursReward((_, _) =>
        {
            foreach (var counter in counters) Player.DPlayer.EventLog(counter, 1);
        }), Action.WorldEventLogSave);
        Assert.Equal([1, 1], counters.Select(Player.DPlayer.EventNumber));
    }

    /// <summary>Ends the program before it has the first answer to what is done, and starts it again.</summary>
    /// <param name="action">The action of which the program does not hear the answer; null for the first one.</param>
    /// <returns>What the player owned when the program died.</returns>
    string DieAfter(System.Action deed, Action? action = null)
    {
        game.Answered();
        game.Line.BreakWithAnswer(action, seconds: 60);
        deed();
        string owned = Owned();
        Assert.True(game.Comes(() => game.Line.HasFailed));
        game = game.StartAgain(isKilled: true);
        return owned;
    }

    static void Build(int building) => ZREvents.Instance.PostEvent(GEventKey.E_BUILDING_CALL_BUILD, building);

    static string Owned()
    {
        var buildings = Player.DBuilding;
        int[] levels = [.. new[] { Camp, Portal, Storehouse }.Select(id => buildings.IsHasBuilding(id) ? buildings.GetBuildingData(id).Level : 0)];
        var items = Player.DItem.UserItems.Values.Where(static item => item.Value != 0 && item.ID != KnownItem.Energy).OrderBy(static item => item.ID);
        return $"""
            map {Player.Data.Map}, room {(Player.DItem.ItemMaxLimit(KnownItem.Timber, out int room) ? room : 0)}, buildings {string.Join(' ', levels)}
            still to bring {string.Join(' ', buildings.Needs(Mine).Select(static need => need.Value))}, floor {Player.DTower.TowerFloor(DataTowerType.Trial)}
            gear {string.Join(' ', Player.DEquip.Equips.Values.Select(static piece => piece.Score))}, items {string.Join(' ', items.Select(static item => $"{item.ID}:{item.Value}"))}
            """;
    }
}
