using Mosslight.Engine;

/// <summary>
/// Plays the files in "Visits" line by line, and compares what the player sees after each step with what stands below it. After a change that is meant to
/// be seen, MOSSLIGHT_ACCEPT=1 writes the files anew, and their differences tell whether all is well.
/// </summary>
public sealed class VisitTests
{
    const string Step = "> ";

    static readonly string folder = Path.Combine(Repository.Root, "tests/Game.Tests/UI/Visits");

    public static TheoryData<string> Visits => [.. Directory.GetFiles(folder, "*.txt").Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory]
    [MemberData(nameof(Visits))]
    public void A_veteran_sees_what_he_should(string visit)
    {
        string file = Path.Combine(folder, visit + ".txt");
        string[] expected = File.ReadAllLines(file);
        // Neither the hour nor chance may change what is seen.
        using var game = new MainSceneGame(MainSceneGame.Veterans, clock: new(new(2026, 6, 17, 10, 0, 0, TimeSpan.Zero)), luck: new(1));
        game.Driver.Step(600);      // what greets a player at his arrival is over
        var told = new List<string>();
        var before = Description.Of(game.Driver.Runtime);
        foreach (string step in expected.Where(static line => line.StartsWith(Step, StringComparison.Ordinal)))
        {
            told.Add(step);
            game.Tips.Clear();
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

    static void Take(MainSceneGame game, string step)
    {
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
            case "type": game.Driver.Type(value); break;
            case "key": game.Driver.Key(Enum.Parse<Key>(value)); break;
            default: throw new FormatException(step);
        }
        game.Answered();
        if (!GSceneManager.Instance.IsInLoad) return;
        game.Comes(static () => !GSceneManager.Instance.IsInLoad);      // pictures take as long as the machine needs
        game.Answered();
    }
}
