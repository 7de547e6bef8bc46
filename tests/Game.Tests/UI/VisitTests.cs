using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Plays the files in "Visits" line by line, and compares what the player sees after each step with what stands below it. After a change that is meant to
/// be seen, MOSSLIGHT_ACCEPT=1 writes the files anew, and their differences tell whether all is well.
/// </summary>
public sealed class VisitTests
{
    const string Step = "> ";

    /// <summary>The visit of a player who has next to nothing yet. All others are a veteran's.</summary>
    const string Newcomer = "Newcomer";

    /// <summary>How many frames each step takes at least: more than any answer needs, so that what passes by itself is seen the same way each time.</summary>
    const int Pause = 120;

    static readonly string folder = Path.Combine(Repository.Root, "tests/Game.Tests/UI/Visits");

    // Neither the hour nor chance may change what is seen.
    readonly StoppedClock clock = new(new(2026, 6, 17, 10, 0, 0, TimeSpan.Zero));

    public static TheoryData<string> Visits => [.. Directory.GetFiles(folder, "*.txt").Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory]
    [MemberData(nameof(Visits))]
    public void Players_see_what_they_should(string visit)
    {
        string file = Path.Combine(folder, visit + ".txt");
        string[] expected = File.ReadAllLines(file);
        using var game = new MainSceneGame(visit == Newcomer ? 1 : MainSceneGame.Veterans, clock: clock, luck: new(1));
        game.Driver.Step(600);      // what greets a player at his arrival is over
        var told = new List<string>();
        var before = Description.Of(game.Driver.Runtime);
        foreach (string step in expected.Where(static line => line.StartsWith(Step, StringComparison.Ordinal)))
        {
            told.Add(step);
            game.Tips.Clear();
            game.Driver.Runtime.Clock.Random = new(1);      // what goes on in the world draws lots as well
            Take(game, step[Step.Length..]);
            told.AddRange(game.Tips.Select(static tip => $"    tip \"{tip}\""));
            var now = Description.Of(game.Driver.Runtime);
            told.AddRange(Description.Changes(before, now).Select(static row => "    " + row));
            before = now;
        }
        Assert.Empty(game.Errors);
        if (Environment.GetEnvironmentVariable("MOSSLIGHT_ACCEPT") == "1") File.WriteAllLines(file, told);
        else Assert.Equal(expected, told);
    }

    void Take(MainSceneGame game, string step)
    {
        var frames = game.Driver.Runtime.Clock;
        long begun = frames.Frame;
        int end = step.IndexOf(' ', StringComparison.Ordinal);
        string value = step[(end + 1)..];
        switch (step[..end])
        {
            case "open":
                game.PutWindowsAway();
                var window = Enum.Parse<UIManager.UIName>(value);
                game.Driver.Runtime.MainQueue.Post(() => UIManager.Instance.OpenUI(window));
                break;
            case "tap": game.Driver.Tap(value); break;
            case "lose": ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE); break;        // the whole team
            case "type": game.Driver.Type(value); break;
            case "key": game.Driver.Key(Enum.Parse<Key>(value)); break;
            case "go":      // the team, to a building whose sign is to be tapped
                RoleManager.Instance.TransmitHeros(game.Driver.Find(value)!.WorldPosition - Vector2.UnitY, null, isHealed: false);
                game.Comes(static () => !RoleManager.Instance.IsTravelling);
                break;
            case "own":     // so many of an item
                int[] numbers = [.. value.Split(' ').Select(int.Parse)];
                GUserData.Instance.DItem.SetItemValue(numbers[0], numbers[1]);
                break;
            case "wait":        // hours
                clock.Now += TimeSpan.FromHours(int.Parse(value, CultureInfo.InvariantCulture));
                game.Comes(() => GUserData.Instance.ServerTimestamp >= clock.Now.ToUnixTimeSeconds());
                break;
            default: throw new FormatException(step);
        }
        game.Answered();
        if (GSceneManager.Instance.IsInLoad)
        {
            game.Comes(static () => !GSceneManager.Instance.IsInLoad);
            begun = frames.Frame;
            game.Answered();
        }
        game.Driver.Step((int)Math.Max(0, begun + Pause - frames.Frame));
        game.Driver.Until(() => !IsFlying(game));       // counters go up as coins arrive
    }

    static bool IsFlying(MainSceneGame game) =>
        game.Driver.Find("Top/Flights") is { } sky && Enumerable.Range(0, sky.ChildCount).Any(i => sky.Child(i).Active);
}
