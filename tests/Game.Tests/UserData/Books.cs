using System.Collections;
using System.Text.Json;

/// <summary>Compares what the client has booked for its player with what the server has, and would tell at the next log-in.</summary>
static class Books
{
    static readonly string[] accounts =
    [
        nameof(UserData.Items), nameof(UserData.Heros), nameof(UserData.BuildingDatas),
        nameof(UserData.GoddessWish), nameof(UserData.GoddessLevel), nameof(UserData.TreasureExp), nameof(UserData.TreasureDialyNumber),
        nameof(UserData.OfflineExploreNumber), nameof(UserData.DailyChallengeDatas),
    ];

    /// <summary>The entries that the server tells otherwise. What the client has got since it came is not among them: its data hold only what it began with.</summary>
    public static string Differences(UserData booked, UserData told) => string.Join('\n', Rows(booked).Except(Rows(told)));

    static IEnumerable<string> Rows(UserData data) =>
        from account in accounts
        let value = typeof(UserData).GetField(account)!.GetValue(data)
        from entry in value is IList list ? list.Cast<object>() : [value]
        where entry is not PlayerRecords.Item { Value: 0 } and not PlayerRecords.Item { ID: KnownItem.Energy } // energy has books of its own
        select $"{account} {JsonSerializer.Serialize(entry, MsgHelper.Json)}";
}
