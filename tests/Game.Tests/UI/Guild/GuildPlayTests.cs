using Mosslight.Engine;

/// <summary>Tests a guild from its founding to its end, and life as a plain member, with the real server behind the windows.</summary>
public sealed class GuildPlayTests : ModeGame
{
    const int Diamonds = 2000;

    static GUserDataGuild Guild => Player.DGuild;

    [Fact]
    public void A_guild_is_founded_filled_and_led()
    {
        int diamonds = Player.DItem.ItemValue(Diamonds);
        Tap("Foot/Guild");
        Tap("FoundGuildButton");
        Tap("FoundGuild/Found");
        Assert.Contains(Text("guild_create_tips"), Game.Tips);
        Write("NameField", "Mossfeet");
        Tap("Ways/ByRequest");
        Tap("FoundGuild/Found");
        EnterHall("Mossfeet");
        Assert.Equal(diamonds - 300, Player.DItem.ItemValue(Diamonds));

        // Neighbours come to the door, and then stroll through the hall.
        LetPass(TimeSpan.FromHours(4));
        Until(() => Game.Sees("Requests/Waiting"), "a request");
        Tap("Actions/Requests");
        string first = Game.Read("Request/Name");
        Guild.GuildEnterReview(static reply => ServerGuild.Instance.GuildApplyReject(reply.list![0].uid, null, null)); // by another officer
        Game.Answered();
        Tap("Request/Accept");
        Assert.NotEqual(first, Game.Read("Request/Name"));
        string member = Game.Read("Request/Name");
        Tap("Request/Accept");
        Tap("GuildRequests/CloseButton");
        Assert.Equal("2/20", Game.Read("Members/Number"));
        Assert.Equal(2, Figures());
        var plates = new List<NamePlate>();
        foreach (var root in Driver.Runtime.Scenes.Active.Roots) root.GetAll(plates);
        Assert.Contains(member, plates.Select(static plate => plate.Object.GetInChildren<Text>()!.Content));

        Tap("ShowMembers");
        Tap("Member#1");
        Tap("Office/Appoint");
        Assert.Equal(Text("guild_job_vice_president"), Game.Read("GuildMemberWindow/Rank"));
        Tap("Office/Release");
        Assert.Equal(Text("guild_job_menber"), Game.Read("GuildMemberWindow/Rank"));
        Tap("Office/SendAway");
        Assert.False(Game.Sees("GuildMemberWindow/Office"));
        Tap("GuildMemberWindow/CloseButton");
        Assert.False(Game.Sees("Member#1"));
        Tap("GuildMembers/CloseButton");
        Assert.Equal(1, Figures());

        SignIn();
        LetInByAnotherOfficer();

        // All who wait come in at once.
        LetPass(TimeSpan.FromHours(8));
        Until(() => Game.Sees("Requests/Waiting"), "more requests");
        string members = Game.Read("Members/Number");
        Tap("Actions/Requests");
        Tap("GuildRequests/AcceptAll");
        Assert.False(Game.Sees("Request"));
        Tap("GuildRequests/CloseButton");
        Assert.NotEqual(members, Game.Read("Members/Number"));

        // Colours that are chosen but not saved are not the guild's.
        Tap("Actions/Manage");
        Tap("Choices/Settings");
        Tap("ChangeColours");
        Tap("Choice#4");
        Tap("TakeThese");
        Tap("GuildSettings/CloseButton");
        Tap("Actions/Manage");
        Tap("Choices/Settings");
        Assert.Equal(0, Player.Data.GuildInfo.emblem);
        Tap("ChangeColours");
        Tap("Choice#3");
        Tap("TakeThese");
        Guild.Reconnected(); // the line was lost for a moment
        Game.Answered();
        Write("Terms/Words", "Tea first.");
        Tap("GuildSettings/Save");
        Assert.Equal(("Tea first.", 3), (Guild.Guild_Enter_Hall.guildInfo.desc, Guild.Guild_Enter_Hall.guildInfo.emblem));

        ServerGuild.Instance.GuildModify(new() { joinMethod = 3, desc = "Cake first." }, null, null); // by another officer
        Tap("Actions/Manage");
        Tap("Choices/Settings");
        Assert.Equal("Cake first.", Driver.Find("Terms/Words")!.GetInChildren<TextField>()!.Value);
        Tap("GuildSettings/CloseButton");

        Tap("Actions/Manage");
        Tap("Choices/Disband");
        Tap("Confirm/Yes");
        Until(() => Game.Sees("GuildListWindow/Guild"), "the list of guilds");
        Assert.Equal(0, Player.Data.GuildInfo.Id);
        Assert.Empty(Game.Errors);
    }

    void LetInByAnotherOfficer()
    {
        LetPass(TimeSpan.FromHours(8));
        Until(() => Game.Sees("Requests/Waiting"), "a request");
        Tap("Actions/Requests");
        string name = Game.Read("Request/Name");
        Guild.GuildEnterReview(static reply => ServerGuild.Instance.GuildReview(reply.list![0].uid, null, null));
        Game.Answered();
        Assert.False(Game.Sees("Request") && Game.Read("Request/Name") == name);
        Tap("GuildRequests/CloseButton");
    }

    void SignIn()
    {
        int coins = Player.DItem.ItemValue(2001);
        Tap("Actions/SignIn");
        Tap("SignInNow");
        Until(() => Game.Sees("RewardsWindow/Node"), "the gifts");
        Assert.Equal(coins + 1000, Player.DItem.ItemValue(2001));
        UIManager.Instance.CloseUI(UIManager.UIName.RankRewardGet);
        Game.Answered();
        Assert.Equal("30", Game.Read("Merit/Number"));
        Tap("Actions/SignIn");
        Assert.False(Game.Sees("SignInNow"));
        Tap("GuildSignIn/CloseButton");
    }

    [Fact]
    public void A_plain_member_fights_the_boss_and_may_be_sent_away()
    {
        Tap("Foot/Guild");
        Write("SearchField", "Lantern");
        Tap("GuildListWindow/Search");
        Tap("GuildListWindow/NewList");
        Assert.Equal("", Driver.Find("SearchField")!.GetInChildren<TextField>()!.Value); // the new list holds any guild
        Write("SearchField", "Lantern");
        Tap("GuildListWindow/Search");
        Tap("Guild/Join");
        EnterHall("Lantern Bearers");
        Assert.False(Game.Sees("Actions/Requests"));
        Tap("Actions/Manage");
        Assert.False(Game.Sees("Choices/Settings") || Game.Sees("Choices/Disband"));
        Tap("Menu");

        Tap("Trial");
        Player.DHero.TeamInfo(UserData.TeamType.GuildTrial).Team.Clear(); // as before the first challenge
        Tap("GuildTrialWindow/Challenge");
        Tap("HeroTeamWindow/Best");
        Tap("HeroTeamWindow/Fight");
        Enter(GSceneManager.SceneGuildTrial);
        Tap("Hud/Upper/Pause");
        Tap("PausePanel/Leave");
        Enter(GSceneManager.SceneMain);
        Tap("GuildTrialWindow/Team");
        Tap("HeroTeamWindow/CloseButton");
        Tap("GuildTrialWindow/Challenge");
        Enter(GSceneManager.SceneGuildTrial);
        Tap("TrialPanel/Strength");
        Assert.True(Game.Sees("TrialPanel/Cheer"));
        Tap("Hud/Upper/Pause");
        string left = Game.Read("TrialPanel/Left");
        Driver.Step(3 * Second);
        Assert.Equal(left, Game.Read("TrialPanel/Left"));
        Tap("FightOn");
        var results = Hear<TrialResult.FinishInfo>(GEventKey.E_UI_GUILD_FINISH);
        int coins = Player.DItem.ItemValue(2011);
        Until(() => results.Count > 0, "the end of the fight", 100);
        long damage = Player.DGuildTrial.CurrentDamage;
        Assert.True(damage > 0);
        Assert.Equal(GConfigData.Instance.DGuildTrialBossReward.Data.Values.Count(box => box.Damage <= damage), results[0].BoxCount);
        Assert.Equal(results[0].BoxCount * 8, Player.DItem.ItemValue(2011) - coins);
        Until(() => Game.Sees("TrialFinish/GoOn"), "the way back");
        Tap("TrialFinish/GoOn");
        Enter(GSceneManager.SceneMain);
        Until(() => Game.Sees("GuildTrialWindow/Best") && Player.DGuildTrial.MyDamage == damage, "the window of the trial");
        Tap("GuildTrialWindow/Ranking");
        Assert.Contains("Lantern Bearers", Game.Read("GuildRankWindow/OwnGuild/Name"));
        Assert.NotEqual("--", Game.Read("Podium/Stand/Plate"));
        Tap("GuildRankWindow/Tabs/Prizes");
        Assert.Equal((true, false), (Game.Sees("PrizeList/Row"), Game.Sees("GuildRankWindow/OwnGuild")));
        Tap("GuildRankWindow/CloseButton");
        UIManager.Instance.OpenUI(UIManager.UIName.GuildTrialRank);
        Assert.Equal("--", Game.Read("Podium/Stand/Plate")); // until the server has told the new ranking
        Game.Answered();
        Tap("GuildRankWindow/CloseButton");

        // Whoever is sent away while the hall is open finds himself before the other guilds.
        Tap("GuildTrialWindow/CloseButton");
        Game.PutWindowsAway();
        Tap("Foot/Guild");
        EnterHall("Lantern Bearers");
        string merit = Game.Read("Merit/Number");
        ServerGuild.Instance.GuildSign(null, null); // the window hears nothing of it, as if another member had signed in
        Tap("ShowMembers");
        Assert.NotEqual(merit, Game.Read("GuildMembers/Merit/Number"));
        Guild.OnMessageGuildFireMemberEvent(null, new() { guildID = Player.Data.GuildInfo.Id, userID = (int)ServerLogin.Instance.uid });
        Until(() => Game.Sees("GuildListWindow/Guild"), "the list of guilds");
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Who_finds_the_hall_closed_to_him_can_choose_another_guild()
    {
        Player.Data.GuildInfo.Id = 1; // the message that he was sent away is lost
        Tap("Foot/Guild");
        Until(static () => Player.Data.GuildInfo.Id == 0, "the refusal");
        Enter(GSceneManager.SceneMain);
        Tap("Foot/Guild");
        Assert.True(Game.Sees("GuildListWindow/Guild"));

        // Whoever is let in while he plays on sees that he can sign in.
        int open = Guild.Guild_List_Datas.list.Find(static guild => guild is { joinMethod: 1, joinLv: <= 1 })!.Id;
        Tap("GuildListWindow/CloseButton");
        Assert.False(Game.Sees("Foot/Guild/RedDot"));
        ServerGuild.Instance.GuildJoin(open, null, null);
        Until(() => Game.Sees("Foot/Guild/RedDot"), "the mark");

        // Whoever is let in while he waits for the list of guilds finds himself in the hall.
        ServerGuild.Instance.GuildQuit(null, null);
        Tap("GuildListWindow/CloseButton");
        Driver.Runtime.MainQueue.Post(() =>
        {
            ServerGuild.Instance.GuildJoin(open, null, null);
            UIManager.Instance.OpenUI(UIManager.UIName.GuildManagement);
        });
        Enter(GSceneManager.GuildScene);

        Tap("GuildWindow/Shop");
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.EasyShop));
        UIManager.Instance.CloseUI(UIManager.UIName.EasyShop);
        Tap("Actions/Manage");
        Tap("Choices/Quit");
        Tap("Confirm/Yes");
        Until(() => Game.Sees("GuildListWindow/Guild"), "the list of guilds");
        Assert.Equal(0, Player.Data.GuildInfo.Id);
        Assert.Empty(Game.Errors);
    }

    void EnterHall(string name)
    {
        Enter(GSceneManager.GuildScene);
        Until(() => Game.Sees("GuildWindow/Profile"), "the hall");
        Game.Answered();
        Assert.Equal(name, Game.Read("GuildWindow/Title"));
    }

    /// <summary>How many members walk about in the hall.</summary>
    int Figures()
    {
        Driver.Step(Second);
        var heroes = new List<RoleCon>();
        foreach (var root in Driver.Runtime.Scenes.Active.Roots) root.GetAll(heroes);
        return heroes.Count;
    }

    void LetPass(TimeSpan time)
    {
        int now = 0;
        ServerCheat.Instance.TestTimeCheatGet(reply => now = reply.timestamp, null);
        Until(() => now > 0, "the server's time");
        ServerCheat.Instance.TestTimeCheat(now + (int)time.TotalSeconds, false, null, null);
        Game.Answered();
        Guild.CountApplicants(static _ => { }); // the guilds live on when somebody looks
    }

    void Tap(string name)
    {
        Until(() => Driver.IsInReach(name), name);
        Driver.Tap(name);
        Game.Answered();
    }

    void Write(string field, string words)
    {
        Driver.Tap(field);
        Driver.Type(words);
    }

    static string Text(string key) => GConfigData.Instance.DLanguage.GetString(key);
}
