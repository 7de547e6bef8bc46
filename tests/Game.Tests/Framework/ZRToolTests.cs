using System.Diagnostics;

public class ZRToolTests : GameWorld
{
    public ZRToolTests()
    {
        Runtime.Clock.LocalNow = () => new(2030, 1, 1);
        Language(("normal_day_1", " day"), ("normal_hour", " hour"), ("normal_minute", " minute"), ("normal_second", " second"),
            ("time_1", "{0}d "), ("time_2", "{0}h"), ("time_3", "{0}m "), ("time_4", "{0}s"), ("k_1", "moss"), ("pair", "{0} and {1}"));
    }

    [Theory]
    [InlineData(90000, "01 day")]
    [InlineData(86399, "23 hour")]
    [InlineData(125, "02 minute")]
    [InlineData(0, "00 second")]
    public void Remaining_time_shows_the_largest_whole_unit(int seconds, string shown) => Assert.Equal(shown, ZRTool.TimeText(seconds));

    [Theory]
    [InlineData(2 * 86400, "2d 0h")]
    [InlineData(3600 + 59, "1h")]
    [InlineData(45 * 60 + 10, "45m 10s")]
    [InlineData(30, "30s")]
    [InlineData(-100, "0s")]
    public void Activity_shows_two_units_at_most(int left, string shown)
    {
        var now = new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);
        Runtime.Clock.UtcNow = () => now;
        Assert.Equal(shown, ZRTool.TimeTextForActivity(ZRTool.UTCTimeSecondLong() + left));
    }

    [Fact]
    public void Clocks_and_weeks()
    {
        Assert.Equal("01:01:01:01", ZRTool.TimeTextFullDay(90061));
        Assert.Equal("27:46:40", ZRTool.TimeTextFullHour(100000));
        Assert.Equal("60:00", ZRTool.TimeTextFullMinute(3600));
        Assert.Equal((4, 4, 86400, 1),
            (ZRTool.GetDayOfWeek(0), ZRTool.NextMondayTime(0), ZRTool.NextDayTimeRemind(0), ZRTool.NextDayTimeRemind(86399)));

        Runtime.Clock.LocalNow = () => new DateTime(2024, 3, 4, 23, 59, 0); // a Monday
        Assert.True(ZRTool.IsMonday());
        Assert.Equal(ZRTool.TimeDay() + 7, ZRTool.NextMondayTime());
        Assert.Equal(60, ZRTool.NextDayTimeStamp() - ZRTool.TimeSecondInt());
    }

    [Theory]
    [InlineData(-5, true)]
    [InlineData(0, true)]
    [InlineData(60, false)]
    [InlineData(61, true)] // the clock was turned back
    public void Moment_within_the_next_minute_comes_when_it_is_reached(int left, bool hasCome) =>
        Assert.Equal(hasCome, ZRTool.HasCome(ZRTool.TimeSecondInt() + left, longest: 60));

    [Theory]
    [InlineData("A{LANG:k_1}B", "AmossB")]
    [InlineData("{LANG:pair|x|y}", "x and y")]
    [InlineData("{LANG:k-1}", "{LANG:k-1}")]
    [InlineData("{LANG:unknown}", "unknown")]
    public void Markers_become_texts(string text, string shown) => Assert.Equal(shown, ZRTool.CheckLangAndReplace(text));

    /// <summary>Anybody can write such a marker into the chat that all others read.</summary>
    [Fact]
    public void A_faulty_marker_of_another_player_stays_as_it_is() => Assert.Equal("{LANG:pair|x}", PlayerWords.Plain("{LANG:pair|x}"));

    [Fact]
    public void Unclosed_marker_takes_no_time()
    {
        var clock = Stopwatch.StartNew();
        string text = "{LANG:a" + new string('|', 5000);
        Assert.Equal(text, ZRTool.CheckLangAndReplace(text));
        Assert.True(clock.Elapsed.TotalSeconds < 10);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(5, 8, 4)]
    [InlineData(8, 8, 8)]
    [InlineData(0, 0, 0)]
    [InlineData(-3, 0, 0)]
    public void Powers_of_two(int n, int high, int low) => Assert.Equal((high, low), (ZRTool.Get2powHigh(n), ZRTool.Get2powLow(n)));

    sealed class Row
    {
        public int Number;
        public List<Row> Rows = [];
        public Row? Friend;
        public Dictionary<string, int[]> Table = [];
    }

    [Fact]
    public void Copy_shares_nothing_with_its_original()
    {
        var friend = new Row { Number = 2 };
        var row = new Row { Number = 1, Friend = friend, Rows = { friend }, Table = { ["a"] = [1] } };
        var copy = ZRTool.CloneClass(row);
        copy.Rows[0].Number = 3;
        copy.Table["a"][0] = 4;
        Assert.Equal((2, 1), (friend.Number, row.Table["a"][0]));
        Assert.Same(copy.Friend, copy.Rows[0]);
    }

    [Fact]
    public void Shuffled_pair_always_swaps()
    {
        var pair = new List<int> { 1, 2 };
        ZRTool.ListRandom(pair);
        Assert.Equal([2, 1], pair);
    }
}
