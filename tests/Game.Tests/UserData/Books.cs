using System.Collections;
using System.Text.Json;

/// <summary>Compares what the client has booked for its player with what the server has, and would tell at the next log-in.</summary>
static class Books
{
    static readonly string[] accounts =
    [
        nameof(UserData.Items), nameof(UserData.ItemMaxes), nameof(UserData.Heros), nameof(UserData.BuildingDatas),
        nameof(UserData.GoddessWish), nameof(UserData.GoddessLevel), nameof(UserData.TreasureExp), nameof(UserData.TreasureDialyNumber),
        nameof(UserData.OfflineExploreNumber), nameof(UserData.TowerDatas), nameof(UserData.DailyChallengeDatas),
    ];

    /// <summary>The entries that differ, or are missing on one side.</summary>
    public static string Differences(UserData booked, UserData told)
    {
        string[] own = [.. Rows(booked)], others = [.. Rows(told)];
        return string.Join('\n', [.. own.Except(others).Select(static row => "booked " + row), .. others.Except(own).Select(static row => "told " + row)]);
    }

    static IEnumerable<string> Rows(UserData data) =>
        from account in accounts
        let value = typeof(UserData).GetField(account)!.GetValue(data)
        from entry in value is IList list ? list.Cast<object>() : [value]
        where entry is not PlayerRecords.Item { Value: 0 } and not PlayerRecords.Item { ID: KnownItem.Energy }     // energy has books of its own
        select $"{account} {JsonSerializer.Serialize(entry, MsgHelper.Json)}";
}
