using System.Globalization;
using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Plays the files in "Visits" step by step, and compares what the player sees after each with what stands below it: all rows of <see cref="Description"/>
/// that have changed.
/// </summary>
public abstract class VisitTests : IDisposable
{
    const string Folder = "Game.Tests/UI/Visits";

    /// <summary>The visit of a player who has next to nothing yet. All others are a veteran's.</summary>
    const string Newcomer = "Heroes/Newcomer.txt";

    /// <summary>How many frames each step takes at least: more than any answer needs, so that what passes by itself is seen the same way each time.</summary>
    const int Pause = 120;

    // Neither the hour nor chance may change what is seen.
    readonly StoppedClock clock = new(new(2026, 6, 17, 10, 0, 0, TimeSpan.Zero));
    MainSceneGame game = null!;

    public static TheoryData<string> In(string folder) => [.. Written.In($"{Folder}/{folder}").Select(file => $"{folder}/{file}")];

    protected void Play(string visit)
    {
        game = new(visit == Newcomer ? 1 : MainSceneGame.Veterans, clock: clock);
        game.Driver.Step(600); // what greets a player at his arrival is over
        game.News(); // what greeted him is no part of it
        Description.Play($"{Folder}/{visit}", step =>
        {
            game.Driver.Runtime.Clock.Random = new(1); // what goes on in the world draws lots as well
            Take(step);
            return game.News();
        }, () => Description.Of(game.Driver.Runtime));
        Assert.Empty(game.Errors);
        if (GUserData.Instance.IsLoadData) Assert.Equal("", Books.Differences(GUserData.Instance.Data, Told()));
    }

    /// <summary>The player's data as the server tells them after all that the client has reported.</summary>
    UserData Told()
    {
        UserData? told = null;
        GUserData.Instance.SyncServer();
        game.Answered();
        ServerUser.Instance.GetUserData(data => told = data, null);
        game.Answered();
        return told!;
    }

    void Take(string step)
    {
        var frames = game.Driver.Runtime.Clock;
        long begun = frames.Frame;
        switch (Written.Words(step, 2))
        {
            case ["open", var window]:
                game.PutWindowsAway();
                game.Driver.Runtime.MainQueue.Post(() => UIManager.Instance.OpenUI(Enum.Parse<UIManager.UIName>(window)));
                break;
            case ["tap", var name]: game.Driver.Tap(name); break;
            case ["type", var text]: game.Driver.Type(text); break;
            case ["key", var key]: game.Driver.Key(Enum.Parse<Key>(key)); break;
            case ["go", var building]: // the team, to where the building's sign can be tapped
                RoleManager.Instance.TransmitHeros(game.Driver.Find(building)!.WorldPosition - Vector2.UnitY, null, isHealed: false);
                game.Comes(static () => !RoleManager.Instance.IsTravelling);
                break;
            case ["own", var item]: // so many of an item
                int[] numbers = [.. item.Split(' ').Select(int.Parse)];
                int more = numbers[1] - GUserData.Instance.DItem.ItemValue(numbers[0]);
                ServerUser.Instance.AddItems([new() { ID = numbers[0], Value = more }], null, null);
                GUserData.Instance.DItem.SetItemValue(numbers[0], numbers[1]);
                break;
            case ["wait", var hours]:
                clock.Now += TimeSpan.FromHours(int.Parse(hours, CultureInfo.InvariantCulture));
                game.Comes(() => GUserData.Instance.ServerTimestamp >= clock.Now.ToUnixTimeSeconds());
                break;
            case ["lose", ..]: ZREvents.Instance.PostEvent(GEventKey.E_HERO_ALL_DIE); break; // the whole team
            default: throw new FormatException(step);
        }
        game.Answered();
        if (GSceneManager.Instance.IsInLoad)
        {
            game.Comes(static () => !GSceneManager.Instance.IsInLoad); // pictures take as long as the machine needs
            begun = frames.Frame;
            game.Answered();
        }
        game.Driver.Step((int)Math.Max(0, begun + Pause - frames.Frame));
        game.Driver.Until(() => !IsFlying); // counters go up as coins arrive
    }

    bool IsFlying => game.Driver.Find("Top/Flights") is { } sky && Enumerable.Range(0, sky.ChildCount).Any(i => sky.Child(i).Active);

    public void Dispose() => game?.Dispose();
}

public sealed class HeroVisitTests : VisitTests
{
    [Theory, MemberData(nameof(In), "Heroes")]
    public void Players_see_their_heroes_and_what_these_wear(string visit) => Play(visit);
}

public sealed class PeopleVisitTests : VisitTests
{
    [Theory, MemberData(nameof(In), "People")]
    public void Players_meet_others(string visit) => Play(visit);
}

public sealed class ShopVisitTests : VisitTests
{
    [Theory, MemberData(nameof(In), "Shops")]
    public void Players_see_what_they_can_have(string visit) => Play(visit);
}

public sealed class WayVisitTests : VisitTests
{
    [Theory, MemberData(nameof(In), "Ways")]
    public void Players_find_their_way_to_tasks_and_fights(string visit) => Play(visit);
}
