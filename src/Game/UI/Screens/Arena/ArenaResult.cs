/// <summary>What the result screen tells of a fight in the arena. The gains are in the bag already.</summary>
public static class ArenaResult
{
    public static UIDungeonFinish.FinishInfo Of(bool isWin, List<UserData.Item> gains, int score, int change, int seconds) => new()
    {
        IsWin = isWin, Rewards = gains.ConvertAll(static gain => new DataReward(gain.ID, gain.Value)), SpendTime = seconds,
        ArenaScoreOld = score, ArenaScoreDiff = change, IsShowGetBtn = false, IsReceiveRewards = false, IsNoAdsReward = true,
    };
}
