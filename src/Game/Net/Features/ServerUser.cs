/// <summary>The requests about the player: all data at log-in, name, items, experience, and whatever has no class of its own.</summary>
public class ServerUser : ServerFeature<ServerUser>
{
    /// <summary>Loads the player's data, and continues the request numbers from the last one that the server has seen.</summary>
    public void GetUserData(Action<UserData>? success, Action<ResponseError>? error) =>
        Direct<Response.GameDataGet>(Action.GameDataGet, reply =>
        {
            ZRNet.MaxTs = reply.maxTs;
            ZRNet.Player?.SetData(reply.Dungeon, reply.Equips);
            success?.Invoke(UserData.FromNet(reply));
        }, error);

    /// <summary>Fetches how many seconds remain until the player may choose another name.</summary>
    public void UserRenameTimeGet(Action<int>? success, Action<ResponseError>? error) =>
        Direct<Response.UserRenameTimeGet>(Action.UserRenameTimeGet, reply => success?.Invoke(reply.remainTime), error);

    public void UpdateScreenName(
        string screenname, Action<Response.AccountScreenNameUpdate>? success, Action<ResponseError>? error) =>
        Lasting(Action.AccountScreenNameUpdate, new Request.AccountScreenNameUpdate { screenName = screenname }, success, error);

    /// <param name="items">By how much the amount of each item changes; negative for what was spent.</param>
    public void AddItems(List<Request.Item> items, Action<Response.GamePackItemsAdd>? success, Action<ResponseError>? error) =>
        Queued(Action.GamePackItemsAdd, new Request.GamePackItemsAdd { list = items }, success, error);

    public void SetItemMaxes(
        List<Request.Item> items, Action<Response.GamePackItemMaxesSet>? success, Action<ResponseError>? error) =>
        Queued(Action.GamePackItemMaxesSet, new Request.GamePackItemMaxesSet { list = items }, success, error);

    public void AddExp(int exp, Action<Response.GameExpAdd>? success, Action<ResponseError>? error) =>
        Queued(Action.GameExpAdd, new Request.GameExpAdd { Exp = exp }, success, error);

    public void GetDailyItems(Action<Response.WorldDailyRewardsGet>? success, Action<ResponseError>? error) =>
        Queued(Action.WorldDailyRewardsGet, success, error);

    public void ShowOfflineReward(Action<Response.GameOfflineRewardsInfoGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GameOfflineRewardsInfoGet, success, error);

    public void GetOfflineReward(Action<Response.GameOfflineRewardsGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GameOfflineRewardsGet, success, error);

    public void GetTwoHoursReward(Action<Response.GameTwoHoursRewardGet>? success, Action<ResponseError>? error) =>
        Queued(Action.GameTwoHoursRewardGet, success, error);

    /// <summary>Counts one of the day's revivals of the team for an advert. The reply tells how many are left; the client revives the team.</summary>
    public void TryResurrection(Action<Response.WorldResurrectionByAds>? success, Action<ResponseError>? error) =>
        Queued(Action.WorldResurrectionByAds, success, error);

    public void UpdateMap(int map, Action<Response.GameWorldMapUpdate>? success, Action<ResponseError>? error) =>
        Queued(Action.GameWorldMapUpdate, new Request.GameWorldMapUpdate { MapId = map }, success, error);

    public void SetLeader(int hero, Action<Response.GameWorldLeaderSet>? success, Action<ResponseError>? error) =>
        Queued(Action.GameWorldLeaderSet, new Request.GameWorldLeaderSet { LeaderId = hero }, success, error);

    public void SetTransmitDoorInfo(
        UserData.TransmitDoorInfo data, Action<Response.WorldPortalSet>? success, Action<ResponseError>? error) =>
        Lasting(Action.WorldPortalSet,
            new Request.WorldPortalSet { IsShow = data.IsShow, TargetX = data.TargetX, TargetY = data.TargetY }, success, error);

    public void UpgradeGoddessWish(int id, Action<Response.GoddessBlessUpgrade>? success, Action<ResponseError>? error) =>
        Queued(Action.GoddessBlessUpgrade, new Request.GoddessBlessUpgrade { id = id }, success, error);

    /// <summary>Adds to one of the player's event counters, which steer tutorials among other things.</summary>
    public void LogEvent(
        UserData.EventType type, int num, Action<Response.WorldEventLogSave>? success, Action<ResponseError>? error) =>
        Queued(Action.WorldEventLogSave, new Request.WorldEventLogSave { type = (int)type, number = num }, success, error);

    public void SevenLogin(Action<Response.ActivitySignIn7DaySign>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivitySignIn7DaySign, success, error);

    public void SevenLoginData(Action<Response.ActivitySignIn7DayDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivitySignIn7DayDataGet, success, error);

    public void TeamPowerSet(int teamPower, UserData.TeamType type, System.Action? success, Action<ResponseError>? error) =>
        Lasting<Response.TeamPowerSet>(
            Action.TeamPowerSet, new Request.TeamPowerSet { total = teamPower, type = (int)type }, _ => success?.Invoke(), error);

    public void RedeemCodeExchange(string code, Action<Response.RedeemCodeExchange>? success, Action<ResponseError>? error) =>
        Lasting(Action.RedeemCodeExchange, new Request.RedeemCodeExchange { code = code }, success, error);
}
