using Mosslight.Engine;

/// <summary>A player finds a friend and talks, with the real server behind the windows.</summary>
public sealed class SocialPlayTests() : WindowTest(new(MainSceneGame.Veterans)), IDisposable
{
    public void Dispose() => Game.Dispose();

    [Fact]
    public void A_friend_is_won_written_to_and_blocked()
    {
        UIManager.Instance.OpenUI(UIManager.UIName.Friend);
        Game.Answered();
        Tap("FindFriends");
        Tap("Search/IdField");
        Game.Driver.Type("12345678901"); // longer than any number
        Tap("Search/Search");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("player_not_found")], Game.Tips);
        Tap("Tabs/Invitations");
        string name = Game.Read("Player/Name");
        Tap("Player/Accept");
        Assert.StartsWith("1/", Game.Read("FindFriends/Number"));
        Tap("FindFriends/CloseButton");
        Assert.Equal(name, Game.Read("Friends/Name"));

        Tap("Friend/Chat");
        Assert.Contains(name, Game.Read("FriendTalks/With"));
        Say("One <b>bold</b> word & more");
        Assert.Equal(["One &lt;b&gt;bold&lt;/b&gt; word &amp; more"], Said("FriendTalks")[..1]);
        Assert.False(GUserData.Instance.DChatting.IsHasUnreadPrivate()); // seen, so read
        Say("  ");
        Assert.Equal("  ", Begun); // refused, and left to him

        Tap("AllFriends");
        Hear(GUserData.Instance.DFriend.AllFriends.Keys.First());
        Assert.True(GUserData.Instance.DChatting.IsHasUnreadPrivate());
        Tap("Friend/Press");
        Tap("Actions/Block");
        Assert.Empty(GUserData.Instance.DFriend.AllFriends);
        Assert.Single(GUserData.Instance.DFriend.BlackList);
        Assert.False(Game.Sees("FriendsWindow/Friend"));
        Tap("FindFriends");
        Tap("Tabs/Blocked");
        Assert.Equal(name, Game.Read("Player/Name"));
        Tap("Player/Unblock");
        Tap("Tabs/Find");
        Tap("Tabs/Blocked"); // fetches the list anew
        Assert.False(Game.Sees("Player/Unblock"));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Words_begun_to_one_reader_are_not_offered_to_another()
    {
        foreach (var player in Player.DFriend.FriendInviteList.ToArray()) ServerFriend.Instance.AgreeWithFriends(player.id, null, null);
        Player.DFriend.UpdateData(null);
        Game.Answered();
        long[] friends = [.. Player.DFriend.AllFriends.Keys];
        Open(UIManager.UIName.Chatting);
        Game.Driver.Type("Good morning");
        Tap("Tabs/Friends");
        Assert.Equal("", Begun);
        Game.Driver.Type("Dear"); // before he has chosen to whom
        foreach (var (friend, words) in new[] { (friends[0], "Dear"), (friends[1], ""), (friends[0], "Dear") })
        {
            UIChatting.TalkTo(friend);
            Game.Answered();
            Assert.Equal(words, Begun);
        }
        Close();
        Open(UIManager.UIName.Chatting);
        Assert.Equal("Good morning", Begun);
        Tap("Tabs/Friends"); // nobody is chosen there
        UIChatting.TalkTo(friends[0]);
        Game.Answered();
        Assert.Equal("Dear", Begun);
    }

    [Fact]
    public void The_chat_knows_of_a_friend_who_was_won_in_it()
    {
        Open(UIManager.UIName.Chatting);
        Tap("Tabs/Friends");
        string lonely = Game.Read("Strip/Nobody");
        ServerFriend.Instance.GetAddingFriends(1_000_000_001, null, null);
        Game.Answered();
        Assert.Single(Player.DFriend.AllFriends);
        Assert.NotEqual(lonely, Game.Read("Strip/Nobody"));
    }

    [Fact]
    public void Whoever_has_become_a_friend_meanwhile_is_there_and_can_be_unfriended()
    {
        ServerFriend.Instance.AgreeWithFriends(GUserData.Instance.DFriend.FriendInviteList[0].id, null, null); // from another device
        Game.Answered();
        Open(UIManager.UIName.Friend);
        Assert.True(Game.Sees("FriendsWindow/Friend"));
        Tap("Friend/Press");
        Tap("Actions/Unfriend");
        Assert.False(Game.Sees("FriendsWindow/Friend"));
        Assert.Empty(GUserData.Instance.DFriend.AllFriends);
    }

    [Theory]
    [InlineData(18)]
    [InlineData(50)]
    public void A_second_press_on_a_friend_does_not_part_from_him(int frames)
    {
        for (long neighbour = 1_000_000_001; neighbour <= 1_000_000_009; neighbour++) ServerFriend.Instance.GetAddingFriends(neighbour, null, null);
        Game.Answered();
        Open(UIManager.UIName.Friend);
        var first = Game.Driver.PlaceOf(Game.Driver.Find("Friend/Press")!);
        Tap("Friend/Press");
        var place = first with { Y = Game.Driver.PlaceOf(Game.Driver.Find("Actions/Unfriend")!).Y }; // a friend further down
        UIManager.Instance.CloseUI(UIManager.UIName.AvatarPage);
        Game.Driver.Step(60);
        Game.Driver.Tap(place);
        for (int frame = 0; frame < frames; frame++)
        {
            Game.Driver.Step();
            Thread.Sleep(10); // the page is fetched meanwhile
        }
        Assert.True(Game.Sees("ProfileWindow"));
        Game.Driver.Tap(place);
        Game.Answered();
        Assert.Equal(9, Player.DFriend.AllFriends.Count);
    }

    [Fact]
    public void An_open_list_of_friends_follows_what_they_do()
    {
        ServerFriend.Instance.AgreeWithFriends(Player.DFriend.FriendInviteList[0].id, null, null);
        Open(UIManager.UIName.Friend);
        ServerFriend.Instance.RemoveFriend(Player.DFriend.AllFriends.Keys.Single(), null, null); // the friend has ended it
        Assert.True(Game.Comes(() => !Game.Sees("FriendsWindow/Friend"), seconds: 15));
    }

    [Fact]
    public void What_a_new_friend_writes_before_he_is_in_the_list_is_not_lost()
    {
        const long neighbour = 1_000_000_009; // answers a message after two seconds, but an invitation after three
        ServerFriend.Instance.GetAddingFriends(neighbour, null, null);
        ServerChatting.Instance.ChatPrivateMessageSend(neighbour, "Hello", null, null);
        Assert.True(Game.Comes(() => GUserData.Instance.DFriend.IsFriend(neighbour)));
        Game.Answered();
        Assert.Equal(neighbour, GUserData.Instance.DChatting.LastPrivateMessage(neighbour)?.sender);
        Assert.True(GUserData.Instance.DChatting.IsHasUnreadPrivate());

        // Beside the talk that is open, another one tells how much is unread in it.
        ServerFriend.Instance.AgreeWithFriends(Player.DFriend.FriendInviteList[0].id, null, null);
        Player.DFriend.UpdateData(null);
        Game.Answered();
        Hear(Player.DFriend.AllFriends.Keys.First(static friend => friend != neighbour));
        Open(UIManager.UIName.Chatting);
        Tap("Tabs/Friends");
        Assert.Equal(("1", true), (Game.Read("Strip/Count"), Game.Sees("Tabs/Friends/RedDot")));
        Tap("Strip/Press#1");
        Assert.False(Game.Sees("Strip/Count") || Game.Sees("Tabs/Friends/RedDot"));
    }

    [Theory]
    [InlineData("Player/Refuse")]
    [InlineData("Player/Accept")]
    public void A_double_click_answers_one_player_and_not_the_next_one_too(string answer)
    {
        var friends = Player.DFriend;
        Open(UIManager.UIName.Friend);
        Tap("FindFriends");
        Tap("Tabs/Invitations");
        int invitations = friends.FriendInviteList.Count;
        var place = Game.Driver.PlaceOf(Game.Driver.Find(answer)!);
        Game.Driver.Tap(place);
        for (int frame = 0; frame < 13; frame++)
        {
            Game.Driver.Step();
            Thread.Sleep(10); // the list is fetched meanwhile
        }
        Game.Driver.Tap(place);
        Game.Answered();
        Assert.Equal(invitations - 1, friends.FriendInviteList.Count);
    }

    [Fact]
    public void Invitations_change_while_the_player_looks_at_them_and_can_be_refused_and_sent()
    {
        var friends = GUserData.Instance.DFriend;
        Open(UIManager.UIName.Friend);
        Tap("FindFriends");
        Tap("Tabs/Invitations");
        string name = Game.Read("Player/Name");
        ServerFriend.Instance.RejectFriends(friends.FriendInviteList[0].id, null, null); // from another device
        Game.Answered();
        friends.OnMessageInvite(null, new() { number = friends.FriendInviteCount - 1 });
        Game.Answered();
        Assert.NotEqual(name, Game.Read("Player/Name"));

        int invitations = friends.FriendInviteList.Count;
        Tap("Player/Refuse");
        Assert.Equal(invitations - 1, friends.FriendInviteList.Count);
        Tap("Tabs/Find");
        Tap("Search/IdField");
        Game.Driver.Type("1000000009");
        Tap("Search/Search");
        Tap("Player/Invite");
        Assert.Equal([GConfigData.Instance.DLanguage.GetString("apply_success")], Game.Tips);
        Assert.False(Game.Sees("Player/Invite"));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void What_is_not_there_any_more_leaves_its_list_when_it_is_pressed()
    {
        Open(UIManager.UIName.Friend);
        Tap("FindFriends");
        Tap("Tabs/Invitations");
        string name = Game.Read("Player/Name");
        ServerFriend.Instance.AgreeWithFriends(GUserData.Instance.DFriend.FriendInviteList[0].id, null, null); // from another device
        Game.Answered();
        Tap("Player/Accept");
        Assert.False(Game.Sees("Player") && Game.Read("Player/Name") == name);
        UIManager.Instance.BackMain();

        Open(UIManager.UIName.GuildManagement);
        Tap("Guild/Apply");
        Tap("Guild/Withdraw");
        Assert.Contains(GConfigData.Instance.DLanguage.GetString("guild_apply_cancel"), Game.Tips);
        Assert.False(Game.Sees("Guild/Withdraw"));
        Close();
        Open(UIManager.UIName.GuildManagement);
        Assert.False(Game.Sees("Guild/Withdraw")); // the guild has forgotten him, too
        GUserData.Instance.DGuild.Guild_List_Datas.list!.Insert(0, new() { Id = 999, name = "Closed", joinMethod = 1 });
        Tap("GuildListWindow/OnlyMine");
        Assert.Contains("Closed", Game.Read("Guild/Name"));
        Tap("Guild/Join");
        Assert.DoesNotContain("Closed", Game.Read("Guild/Name"));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void Older_messages_come_on_top_and_what_was_read_stays_in_place()
    {
        for (int i = 1; i <= 14; i++) GUserData.Instance.DChatting.SendWordMessage("message " + i, null);
        Game.Answered();
        UIManager.Instance.OpenUI(UIManager.UIName.Chatting);
        Game.Answered();
        var view = Game.Driver.Find("WorldTalk")!.Get<UIChattingNode>()!;
        Assert.Equal("message 5", Said("WorldTalk")[0]);

        var list = Game.Driver.Find("WorldTalk/Messages")!.Get<UIScrollRectRefresh>()!;
        list.VerticalPosition = 1;
        var top = view.Bubbles[0].Object;
        var finger = Game.Driver.PlaceOf(list.Object);
        Point(InputKind.PointerDown, 0);
        Point(InputKind.PointerMove, 100);
        float before = top.WorldPosition.Y;
        list.OnRefreshDragDown!();
        Game.Answered();
        Assert.Contains("message 1", Said("WorldTalk"));
        Assert.Equal(before, top.WorldPosition.Y, 1f);
        Point(InputKind.PointerMove, 101); // he was dragging the list already when they came
        Assert.Equal(before + 1, top.WorldPosition.Y, 1f);
        Point(InputKind.PointerUp, 101);

        Say("Good evening");
        Assert.Equal("Good evening", Said("WorldTalk")[^1]);
        Game.Driver.Type("Anybody here?"); // he goes on writing
        Game.Driver.Key(Key.Enter);
        Game.Answered();
        Assert.Equal("Anybody here?", Said("WorldTalk")[^1]);
        Assert.Empty(Game.Errors);

        void Point(InputKind kind, float up)
        {
            Game.Driver.Runtime.Service<IWindow>().Events.Add(new(kind) { Position = finger + new System.Numerics.Vector2(0, up) });
            Game.Driver.Step();
        }
    }

    [Fact]
    public void Neighbours_and_notices_speak_the_language_of_the_player()
    {
        foreach (var (language, words) in new[]
        {
            (SystemLanguage.ChineseSimplified, "吃完早饭再说。"), (SystemLanguage.English, "Not before breakfast."),
        })
        {
            GUserData.Instance.SetAppLanguage(language);
            UIManager.Instance.OpenUI(UIManager.UIName.Chatting);
            Game.Answered();
            Assert.Contains(words, Said("WorldTalk"));
            UIManager.Instance.OpenUI(UIManager.UIName.Notice);
            Game.Answered();
            Assert.Equal(language != SystemLanguage.English, Game.Read("NoticeWindow/Notice/Title").Any(static sign => sign is >= '一' and <= '龥'));
            UIManager.Instance.BackMain();
        }
    }

    [Fact]
    public void Among_other_people_nobody_is_told_that_no_word_leaves_the_computer()
    {
        Game.Driver.Runtime.Use<IOwnServer>(null!);
        foreach (var window in new[] { UIManager.UIName.Chatting, UIManager.UIName.Friend })
        {
            Open(window);
            Assert.False(Game.Sees("Neighbours"));
            Close();
        }
        PVManager.Instance.ShowPrivacyPolicy();
        Game.Driver.Step(30);
        Assert.Contains("Other players see", Game.Read("Confirm/Content"));
    }

    [Theory]
    [InlineData("feast_of_lanterns.png", true)] // the same picture from a server that has moved
    [InlineData("last_year.png", false)]
    public void A_known_picture_of_a_notice_stays_until_it_has_a_new_one(string known, bool stays)
    {
        string address = "http://127.0.0.1:1/pictures/" + known;
        ZRPrefsX.SetString(address, "a picture");
        var feast = new Response.Notice { id = 2, title = "", content = "", picture = address };
        ZRPrefsX.SetString(GLocalDataKey.NOTICE, System.Text.Json.JsonSerializer.Serialize(
            new Response.ApiNoticeGet { result = true, notice = [feast] }, MsgHelper.Json));
        GUserData.Instance.DNotice.GetNotice(null);
        Game.Answered();
        Assert.Equal(stays, ZRPrefsX.GetString(GLocalDataKey.NOTICE).Contains(address));
    }

    [Fact]
    public void A_notice_is_news_once_even_if_it_was_taken_down_meanwhile()
    {
        GUserData.Instance.DNotice.GetNotice(null);
        Game.Answered();
        string board = ZRPrefsX.GetString(GLocalDataKey.NOTICE);
        var told = MsgHelper.Deserialize<Response.ApiNoticeGet>(board)!;
        Assert.NotEmpty(told.notice!);
        ZRPrefsX.SetString(GLocalDataKey.NOTICE, ""); // nothing was on the board the last time
        Assert.False(GUserDataNotice.CheckNewNotice(told));
        told.notice!.Add(new() { id = 4711 });
        Assert.True(GUserDataNotice.CheckNewNotice(told));
        ZRPrefsX.SetString(GLocalDataKey.NOTICE, board);
    }

    /// <summary>What stands in the field for the next message.</summary>
    string Begun => Game.Driver.Find("SayField")!.GetInChildren<TextField>()!.Value;

    /// <summary>Lets a friend say something.</summary>
    void Hear(long friend)
    {
        GUserData.Instance.DChatting.OnMessagePrivateEvent(null, new()
        {
            id = 1000, sender = friend, receiver = ServerLogin.Instance.uid, body = new() { text = "Hey" },
        });
        Game.Answered();
    }

    void Say(string words)
    {
        Game.Driver.Tap("SayField");
        Game.Driver.Type(words);
        Tap("Say/Send");
    }

    string[] Said(string view) =>
        [.. Game.Driver.Find(view)!.GetInChildren<ChatView>()!.Bubbles
            .Select(bubble => bubble.Object.Find("Words")!.GetInChildren<Text>()!.Content)];
}
