using System.Text.RegularExpressions;

/// <summary>Lets every kind of monster fight, and compares what it did with "MonsterFights.txt".</summary>
public sealed partial class MonsterKindTests(MonsterBossTests.Field field) : IClassFixture<MonsterBossTests.Field>
{
    [Fact]
    public void Every_kind_fights_in_its_own_way()
    {
        string[] told = [.. field.Fighters.OrderBy(static kind => kind.ID).SelectMany(Tell)];
        Assert.Empty(field.Errors);
        Written.Check("Game.Tests/Battle/MonsterFights.txt", told, IsNear);
    }

    IEnumerable<string> Tell(DataMonsterItem kind)
    {
        var fight = new MonsterFight(field, kind.ID);
        fight.Run(kind.Type == DataMonsterType.Little ? 9 : 36);
        return fight.Tell().Select(static fact => "    " + fact).Prepend($"{kind.PrefabPath} {GConfigData.Instance.DLanguage.GetString(kind.Name)}");
    }

    /// <summary>Whether two lines say the same. Their counts may differ by one or by a quarter, because other computers reckon a little differently.</summary>
    static bool IsNear(string one, string other) =>
        Times.Replace(one, "") == Times.Replace(other, "") &&
        Times.Matches(one).Zip(Times.Matches(other), static (a, b) => (int.Parse(a.ValueSpan), int.Parse(b.ValueSpan)))
            .All(static pair => Math.Abs(pair.Item1 - pair.Item2) <= Math.Max(1, pair.Item2 / 4));

    [GeneratedRegex(@"\d+(?= x )")]
    private static partial Regex Times { get; }
}
