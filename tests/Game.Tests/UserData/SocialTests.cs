/// <summary>Tests how the server's messages change the player's data on guilds, friends and chats.</summary>
public sealed class SocialTests : PlayerTest
{
    // Nobody has logged in: the player is number 0.
    const int Own = 0, Ann = 11, Ben = 12, Cat = 13, Dan = 14, Guild = 5;
    const long Friend = (1L << 40) + 1, Stranger = 99;

    static Response.GuildMemberInfo Member(int id, bool isOnline = false) => new() { uid = id, onlineStatus = isOnline };

    void EnterHall(params List<Response.GuildMemberInfo> members)
    {
        Player.Data.GuildInfo = new() { Id = Guild };
        Player.DGuild.SetEnterHallInfo(new() { guildInfo = new() { Id = Guild }, memberList = members });
    }

    string Members => string.Join(' ', Player.DGuild.Guild_Enter_Hall.memberList.ConvertAll(member => member.uid));

    [Fact]
    public void The_hall_follows_those_who_come_and_go()
    {
        var guild = Player.DGuild;
        EnterHall(Member(Own, true), Member(Ann));
        Assert.Equal(Own, guild.GuildSelfMenberInfo!.uid);
        guild.OnMessageGuildMemberJoinReceiveEvent(null, new() { guildID = Guild, list = [Member(Ben), Member(Cat)] });
        guild.OnMessageGuildMemberJoinReceiveEvent(null, new() { guildID = Guild + 1, list = [Member(Dan)] });
        Assert.Equal($"{Own} {Cat} {Ben} {Ann}", Members);

        guild.OnMessageGuildMemberRoleChangeReceiveEvent(null, new() { guildID = Guild, userID = Cat, role = 2 });
        guild.OnMessageGuildMemberRoleChangeReceiveEvent(null, new() { guildID = Guild + 1, userID = Ann, role = 2 });
        Assert.Equal((2, 0), (guild.GetInfo(Cat).role, guild.GetInfo(Ann).role));

        guild.OnMessageGuildFireMemberEvent(null, new() { guildID = Guild, userID = Ben, guildContribution = 30 });
        Assert.Equal(($"{Own} {Cat} {Ann}", 30, false),
            (Members, guild.Guild_Enter_Hall.guildInfo.contribution, guild.TryGetInfo(Ben, out _)));
        Assert.Equal(Guild, Player.Data.GuildInfo.Id);
    }

    [Fact]
    public void Who_has_no_guild_any_more_is_told_so()
    {
        var pages = Heard(GEventKey.E_GUILD_PAGE_OPEN);
        EnterHall(Member(Own));
        Player.DGuild.OnMessageOnMessageGuildDisbandReceiveEvent(null, new() { guildID = Guild + 1 });
        Assert.Empty(pages);
        Player.DGuild.OnMessageOnMessageGuildDisbandReceiveEvent(null, new() { guildID = Guild });
        Player.DGuild.OnMessageOnMessageGuildDisbandReceiveEvent(null, new() { guildID = Guild });
        Assert.Equal((1, 0), (pages.Count, Player.Data.GuildInfo.Id));

        EnterHall(Member(Own));
        Player.DGuild.OnMessageGuildFireMemberEvent(null, new() { guildID = Guild, userID = Own });
        Assert.Equal((2, 0), (pages.Count, Player.Data.GuildInfo.Id));

        Player.DGuild.OnMessageGuildMembershipApplyReceiveEvent(null, new() { guildID = 8, data = new() { uid = Own } });
        Assert.Equal(8, Player.Data.GuildInfo.Id);
    }

    [Theory]
    [InlineData(3, 5, "1 2 3")]
    [InlineData(20, 5, "16 17 18 19 20")]
    [InlineData(0, 5, "")]
    public void The_newest_messages_come_in_their_order(int count, int asked, string shown) =>
        Assert.Equal(shown, Text(Talk(count).Newest(asked)));

    /// <param name="heard">The messages that arrive, one by one or a page at a time.</param>
    [Theory]
    [InlineData("1,2,3", "1 2 3")]
    [InlineData("56,34,78", "3 4 5 6 7 8")]
    [InlineData("65,8,7", "5 6 7 8")] // a page may come in any order, and so may messages
    [InlineData("3,3,123,34,3", "1 2 3 4")] // nothing is said twice
    public void A_message_has_one_place_however_it_comes(string heard, string shown)
    {
        var talk = Talk(0);
        foreach (string page in heard.Split(',')) talk.Add([.. page.Select(static digit => $"{digit}")]);
        Assert.Equal(shown, Text(talk.Newest(10)));
    }

    /// <param name="missed">
    /// What follows a lost connection: pages of messages from the server, "x" when it is lost again, "+9" when message 9 arrives by itself.
    /// </param>
    [Theory]
    [InlineData(3, "45,67,", "3 5 7", "1 2 3 4 5 6 7")]
    [InlineData(3, "", "3", "1 2 3")]
    [InlineData(0, "12,3,", "-1 2 3", "1 2 3")]
    [InlineData(3, "45,+9,x,67,89,", "3 5 5 7 9", "1 2 3 4 5 6 7 8 9")] // 9 was heard in between, and yet 6 to 8 are not left out
    public void What_was_missed_is_read_to_its_end(int known, string missed, string asked, string shown)
    {
        var talk = Talk(known);
        var questions = new List<long>();
        foreach (string page in missed.Split(','))
            if (page.StartsWith('+')) talk.Add(page[1..]);
            else
            {
                questions.Add(talk.Miss());
                if (page != "x") Assert.Equal(page != "", talk.Fill([.. page.Select(static digit => $"{digit}")]));
            }
        Assert.Equal((asked, shown), (string.Join(' ', questions), Text(talk.Newest(10))));
    }

    [Fact]
    public void A_talk_can_be_read_from_any_message_on_and_back()
    {
        var talk = Talk(8);
        Assert.Equal("4 5", Text(talk.Before(talk.Position(6), 2)));
        Assert.Equal("6 7 8", Text(talk.From(6, 1)));
        Assert.Equal("8", Text(talk.From(99, 1)));
        Assert.Equal("", Text(talk.Before(talk.Position(99), 2)));
    }

    [Fact]
    public void What_is_hidden_leaves_no_gap_and_comes_back()
    {
        var talk = Talk(9);
        talk.IsHidden = message => long.Parse(message) % 3 == 0;
        Assert.Equal("5 7 8", Text(talk.Newest(3)));
        Assert.Equal("8", talk.Last);
        Assert.Equal("4 5", Text(talk.Before(talk.Position(7), 2)));
        talk.IsHidden = _ => false;
        Assert.Equal("7 8 9", Text(talk.Newest(3)));
    }

    static ChatHistory<string> Talk(int count)
    {
        var talk = new ChatHistory<string>(long.Parse);
        for (int i = 1; i <= count; i++) talk.Add(i.ToString());
        return talk;
    }

    static string Text(List<string> messages) => string.Join(' ', messages);

    [Fact]
    public void A_look_back_within_what_is_known_asks_nobody()
    {
        for (int i = 1; i <= 13; i++) Player.DChatting.OnMessageWordEvent(null, new() { id = i });
        List<Response.ChatWorldMessage>? page = null;
        Player.DChatting.GetWorldPreMessage(13, (_, messages) => page = messages);
        Assert.Equal((3, 12), (page![0].id, page[^1].id));
        page = null;
        Player.DChatting.GetWorldPreMessage(99, (_, messages) => page = messages);
        Assert.Null(page);
    }

    [Fact]
    public void Only_friends_are_heard_in_private()
    {
        var heard = Heard(GEventKey.E_CHATTING_PRIVATE_PUSH);
        var talks = Player.DChatting;
        Player.DFriend.AllFriends[Friend] = new() { uid = Friend, level = 30 };
        talks.OnMessagePrivateEvent(null, new() { id = 1, sender = Stranger, receiver = ServerLogin.Instance.uid });
        Assert.False(talks.IsHasPrivateDialog());

        talks.OnMessagePrivateEvent(null,
            new() { id = 2, sender = ServerLogin.Instance.uid, sender_name = "Fern", receiver = Friend, receiver_name = "Moss" });
        for (int copy = 0; copy < 2; copy++) // as when the line has broken
            talks.OnMessagePrivateEvent(null, new() { id = 3, sender = Friend, receiver = ServerLogin.Instance.uid });
        talks.OnMessagePrivateEvent(null, new() { id = 4, sender = Friend, receiver = ServerLogin.Instance.uid });
        Assert.Equal([Friend, Friend, Friend, Friend], heard);
        Assert.Equal(("Moss", 30), (talks.PrivateDialogs[Friend].nickname, talks.PrivateDialogs[Friend].level));
        Assert.Equal((2, 4), (talks.GetUnreadPrivate(Friend), talks.LastPrivateMessage(Friend)!.id));
        talks.ClearUnreadPrivate(Friend);
        Assert.False(talks.IsHasUnreadPrivate());
    }

    [Fact]
    public void The_blacklist_silences_the_world()
    {
        Player.DFriend.BlackList.Add(new() { uid = Stranger });
        Player.DChatting.OnMessageWordEvent(null, new() { id = 1, sender = Stranger });
        Assert.Null(Player.DChatting.LastWorldMessage());
        Player.DFriend.RemoveFriendBlackList(Stranger);
        Player.DChatting.OnMessageWordEvent(null, new() { id = 2, sender = Stranger });
        Assert.Equal(2, Player.DChatting.LastWorldMessage()!.id);
        Player.DFriend.BlackList.Add(new() { uid = Stranger });
        Assert.Null(Player.DChatting.LastWorldMessage()); // also what was said before
    }
}
