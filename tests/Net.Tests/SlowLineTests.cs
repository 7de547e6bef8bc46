using Mosslight.SelfPlay;

/// <summary>Tests the simulated line over which tests and the automatic player reach a distant server.</summary>
public sealed class SlowLineTests : IDisposable
{
    readonly RecordingServer server = new();
    readonly GameClient game = new();
    readonly SlowLine line;
    readonly List<string> told = [];

    public SlowLineTests()
    {
        line = new(game.Runtime);
        ZRWss.Instance.WssAddress = line.To(new(server.Socket)).ToString();
        game.Connect();
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    void AddExp(int exp) => ServerUser.Instance.AddExp(exp, _ => told.Add($"{exp}"), null);
    void GetFriends() => ServerFriend.Instance.GetData(_ => told.Add("friends"), e => told.Add($"friends failed {e.errCode}"));
    int Heard(Action action) => server.Requests.Count(request => request.action == action);

    [Fact]
    public void Everything_takes_its_time_in_the_game_and_arrives_in_order()
    {
        line.Delay = (400, 500);
        double begun = game.Runtime.Clock.RealTime;
        server.Push([0xc1], []);
        GetFriends();
        AddExp(1);
        line.Stall(3);
        game.Until(() => told.Count == 2);
        Assert.Equal(["friends", "1"], told);
        Assert.InRange(game.Runtime.Clock.RealTime - begun, 3.4, 5);
        Assert.True(ZRWss.Instance.IsOpen);
    }

    [Fact]
    public void The_line_breaks_with_the_answer_that_a_test_has_chosen()
    {
        line.BreakWithAnswer(Action.FriendListGet);
        AddExp(1);
        game.Until(() => told.Count == 1);
        GetFriends();
        game.Until(() => told.Count == 2);
        Assert.Equal(["1", "friends failed 400"], told);
        Assert.Equal(1, Heard(Action.FriendListGet));

        game.Until(() => ZRWss.Instance.IsOpen);
        GetFriends();
        game.Until(() => told.Count == 3);
        Assert.Equal("friends", told[^1]);
    }

    [Fact]
    public void A_request_that_is_lost_with_the_line_never_reaches_the_server()
    {
        line.BreakWithRequest(seconds: 8);
        double begun = game.Runtime.Clock.RealTime;
        GetFriends();
        AddExp(1);
        game.Until(() => told.Count == 2);
        Assert.Equal(["friends failed 400", "1"], told);
        Assert.Equal((0, 1), (Heard(Action.FriendListGet), Heard(Action.GameExpAdd)));
        Assert.True(game.Runtime.Clock.RealTime - begun > 8);
    }
}
