using MessagePack;

namespace Contract.Tests;

public class MessageTests
{
    /// <summary>Messages and their bytes, as the real game servers read and write them.</summary>
    public static TheoryData<object, string> Known => new()
    {
        { new RequestEmpty(), "90" },
        { new Request.GameOfflineRewardsInfoGet(), "90" },
        { new Request.Heartbeat { result = true }, "91 c3" },
        { new Request.Hello(), "91 c0" },
        { new Request.ArenaChallengeCompleted { uid = 5, isBot = true }, "93 05 c3 c2" },
        { new Request.ActivityGoal7DayRewardGet { list = [] }, "91 90" },
        { new Request.ActivityGoal7DayRewardGet(), "91 c0" },
        { new Request.ActivityHeroTrialChallengeCompleted { id = 1, damage = 4294967296 }, "92 01 cf 00 00 00 01 00 00 00 00" },
        { new Request.ActivityHeroTrialChallengeCompleted { id = 1, damage = 4294967295 }, "92 01 ce ff ff ff ff" },
        { new Request.AbyssRankSet { time = 300, score = 9 }, "92 cd 01 2c 09" },
        { new Request.AccountScreenNameUpdate(), "91 c0" },
        { new Request.AccountScreenNameUpdate { screenName = "" }, "91 a0" },
        { new Request.ChatWorldMessageSend { body = new Request.ChatMessageBody { text = "hi" } }, "92 00 93 a2 68 69 c0 c0" },
        { new Request.ChatPrivateMessageListGet { friend_id = 7, id = -1, operate = 1 }, "93 07 ff 01" },
        { new Request.BuildingUpdate { list = [new Request.Building { ID = 1001, Level = 1 }] }, "91 91 94 cd 03 e9 01 00 00" },
        { new Request.BuildingUnlockConsumesSet { ID = 1 }, "92 01 c0" },
        { new Request.BuildingUnlockConsumesSet { ID = 1, Consumes = [] }, "92 01 90" },
        { new Request.Item { ID = 2001, Value = 1 }, "92 cd 07 d1 01" },
        { new Request.EmailStatusSet { id = 12, state = 3 }, "92 0c 03" },
        {
            new Request.Equip { id = 300, InstanceID = 7, IsEquip = true, RandomAttributes = [], Score = 200 },
            "96 cd 01 2c 07 c3 90 cc c8 00"
        },
        {
            new Request.EquipAttribute { Quality = 3, Attribute = new Request.EquipExtAttribute { attr = 5, val = 120 }, Score = 40 },
            "93 03 92 05 78 28"
        },
        { new Request.FriendDelete { target_id = 5 }, "91 05" },
        { new Request.FriendDelete { target_id = 1L << 32 }, "91 cf 00 00 00 01 00 00 00 00" },
        { new Request.GamePackItemsAdd { list = [new Request.Item { ID = 1, Value = -100 }] }, "91 91 92 01 d0 9c" },
        { new Request.EquipDecompose { list = [] }, "91 90" },
        { new Request.GetGuildList { page = 1, limit = 10 }, "94 c0 c2 01 0a" },
        { new Request.TrackUser { type = Request.TrackType.TrackTypeTeamLose, properties = "" }, "92 04 a0" },
        { new Request.TrackUser { type = (Request.TrackType)1000 }, "92 cd 03 e8 c0" },
        { new Request.PubCardDraw { Multiple = 1 }, "91 01" },
        { new Request.PubCardDraw { Multiple = 200 }, "91 cc c8" },
        { new Request.WorldPortalSet { IsShow = true }, "93 c3 cb 00 00 00 00 00 00 00 00 cb 00 00 00 00 00 00 00 00" },
        { new Request.UserInfoGet { targetId = 5 }, "91 05" },
        { new Response.AbyssLevelSet { result = true }, "91 c3" },
        { new Response.ActivityDraw { drawCount = [] }, "92 00 80" },
        { new Response.DetailItem { ID = 1, Diff = -5 }, "93 01 fb 00" },
        { new Response.DetailItem { ID = 1, Diff = -200 }, "93 01 d1 ff 38 00" },
        { new Response.HallowsData { id = 5, starLevel = 300 }, "93 05 00 cd 01 2c" },
        { new Response.PayFundPurchaseReceive { payFundType = 2, result = true, orderID = 1001 }, "93 02 c3 cd 03 e9" },
        { new Response.PubEnterSeniorDraw { freeTimes = true, drawScore = 120 }, "93 c3 00 78" },
        { new Response.ShopItem { ID = 1, canPurchase = true }, "95 01 00 c3 00 c2" },
        { new Response.TaskDailyScoreGet { result = true, successIds = [3, 7], Score = 20 }, "93 c3 92 03 07 14" },
        { new Response.TestTimeCheatGet { timestamp = -100 }, "92 d0 9c c2" },
        { new Response.TeamJoinWithOneClick { memberList = [101, 102], leaderId = 101 }, "93 92 65 66 65 00" },
        { new Response.WarOrderPurchaseReceive { result = true, orderID = 1001 }, "92 c3 cd 03 e9" },
        { new Response.WorldResurrectionByAds { result = true, ResurrectionAdsCount = 3 }, "92 c3 03" },
        { new WsResponse { action = Action.HeroUpgrade, status_code = 1 }, "94 cd 05 dd c0 01 c0" },
        { new WsRequest { action = Action.MailReceive, body = [0x90], timestamp = 1, sign = "" }, "94 ce 00 01 86 a7 c4 01 90 01 a0" },
    };

    [Theory]
    [MemberData(nameof(Known))]
    public void Known_messages_have_their_known_bytes(object message, string hex)
    {
        byte[] bytes = Bytes(hex);
        Assert.Equal(bytes, MsgHelper.SerializeData(message));
        Assert.Equal(bytes, MsgHelper.SerializeData(MsgHelper.Deserialize(bytes, message.GetType())));
    }

    [Theory]
    [InlineData("90", 0, 0, 0)]
    [InlineData("91 05", 5, 0, 0)]
    [InlineData("93 cf 00 00 00 00 00 00 00 05 d3 ff ff ff ff ff ff ff fe d1 00 07", 5, -2, 7)]
    [InlineData("95 01 02 03 92 91 c0 81 a1 61 c4 01 00 a1 62", 1, 2, 3)]
    public void Replies_may_be_shorter_longer_or_wider_than_we_write_them(string hex, int id, int diff, int final)
    {
        var item = MsgHelper.Deserialize<Response.DetailItem>(Bytes(hex))!;
        Assert.Equal((id, diff, final), (item.ID, item.Diff, item.Final));
    }

    [Theory]
    [InlineData("90")]
    [InlineData("93 01 91 02 03")]
    [InlineData("05")]
    [InlineData("81 01 02")]
    public void Anything_may_stand_for_an_empty_message(string hex)
    {
        Assert.NotNull(MsgHelper.Deserialize<RequestEmpty>(Bytes(hex)));
        Assert.NotNull(MsgHelper.Deserialize<Request.GameOfflineRewardsInfoGet>(Bytes(hex)));
    }

    [Theory]
    [InlineData(typeof(Response.DetailItem), "")]
    [InlineData(typeof(Response.DetailItem), "05")]
    [InlineData(typeof(Response.DetailItem), "93 01 02")]
    [InlineData(typeof(Response.DetailItem), "91 c0")]
    [InlineData(typeof(Response.DetailItem), "91 a1 35")]
    [InlineData(typeof(Response.DetailItem), "91 ce 80 00 00 00")]
    [InlineData(typeof(Response.DetailItem), "dd 7f ff ff ff 01")]
    [InlineData(typeof(Response.AbyssLevelSet), "91 01")]
    [InlineData(typeof(Response.ActivityDraw), "92 01 df 7f ff ff ff 01")]
    [InlineData(typeof(Response.PubSeniorDraw), "91 01")]
    // A world chat push holds the sender's id where the old layout has the name.
    [InlineData(typeof(Response.ChatWorldMessage), "97 01 02 a1 61 c0 00 c0 00")]
    public void What_does_not_fit_is_refused(Type type, string hex) =>
        Assert.Throws<MessagePackSerializationException>(() => MsgHelper.Deserialize(Bytes(hex), type));

    [Fact]
    public void Every_message_is_written_by_the_rules_and_read_back()
    {
        var messages = new RandomMessages(seed: 1);
        foreach (var type in MessageTypes.All)
            for (int i = 0; i < 10; i++)
            {
                object message = messages.Make(type);
                byte[] expected = ReferenceCodec.Encode(message);
                Assert.True(expected.AsSpan().SequenceEqual(MsgHelper.SerializeData(message)), $"{type} is written wrongly");
                object? read = MsgHelper.Deserialize(expected, type);
                Assert.True(expected.AsSpan().SequenceEqual(ReferenceCodec.Encode(read)), $"{type} is read wrongly");
            }
    }

    [Fact]
    public void Damaged_bytes_give_a_message_or_a_clear_error()
    {
        var messages = new RandomMessages(seed: 2);
        var random = new Random(3);
        foreach (var type in MessageTypes.All.Append(typeof(WsRequest)).Append(typeof(WsResponse)))
            for (int i = 0; i < 12; i++)
            {
                byte[] bytes = type.Namespace == "VDKNetWork" ? MsgHelper.SerializeData(new WsRequest { body = new byte[9], sign = "s" })
                    : MsgHelper.SerializeData(messages.Make(type));
                if (i % 4 == 0) random.NextBytes(bytes);
                else bytes[random.Next(Math.Min(bytes.Length, 40))] ^= (byte)(1 << random.Next(8));
                try
                {
                    MsgHelper.Deserialize(bytes, type);
                }
                catch (MessagePackSerializationException)
                {
                }
            }
    }

    [Fact]
    public void Deep_nesting_in_an_unknown_place_does_no_harm()
    {
        byte[] bytes = new byte[1_000_000];
        bytes.AsSpan().Fill(0x91);
        bytes[0] = 0x92;
        bytes[1] = 0xc3;
        bytes[^1] = 0xc0;
        Assert.True(MsgHelper.Deserialize<Response.AbyssLevelSet>(bytes)!.result);
    }

    [Fact]
    public void Every_action_has_its_messages()
    {
        Action[] withoutReply =
        [
            Action.WsFlag, Action.GamePotionUse, Action.ShopPaidBuy, Action.FishingOrderRewardGet, Action.PushFlag,
            Action.ChatTeamMessageReceive,
        ];
        Assert.Equal(withoutReply, Enum.GetValues<Action>().Where(action => MessageTypes.ReplyOf(action) == null));
        Assert.Equal(typeof(Request.HeroUpgrade), MessageTypes.RequestOf(Action.HeroUpgrade));
        Assert.Equal(typeof(RequestEmpty), MessageTypes.RequestOf(Action.GameDataGet));
        Assert.Equal(typeof(Response.ChatWorldMessage), MessageTypes.ReplyOf(Action.ChatWorldMessageReceive));
    }

    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));
}
