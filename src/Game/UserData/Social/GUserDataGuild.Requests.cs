// What the player asks of guilds. Most of it changes nothing here: the server's messages to all members do that, or the screen
// that has asked.
public partial class GUserDataGuild
{
    /// <param name="failed">Called when the request has failed, or when the player has stopped waiting for its answer.</param>
    public void GetGuildListData(Request.GetGuildList list, System.Action? result, System.Action? failed = null) => Ask<Response.GetGuildList>(
        (ok, error) => ServerGuild.Instance.GetGuildListData(list, ok, error), reply => Guild_List_Datas = reply, failed: failed, then: result,
        left: failed);

    /// <summary>Founds a guild and takes its price out of the bag.</summary>
    public void CreateGuild(Request.GuildCreate guildCreate, System.Action? result) =>
        Spend<Response.GuildCreate>((ok, error) => ServerGuild.Instance.GuildCreate(guildCreate, ok, error), reply =>
        {
            Guild_Create = reply;
            Data.GuildInfo = reply.data ?? new();
            // The reply does not tell what was paid.
            foreach (var price in GConfigData.Instance.DParameter.Data.CreateGuildCostItem)
                Root.DItem.SetItemValueDelta(price.ID, -price.Value, is_max_limit: false, is_event: true);
        }, then: result, isBesideQueue: true);

    /// <param name="failed">Called when the player has no guild, when the request has failed, or when he has stopped waiting for its answer.</param>
    public void EnterGuildHall(System.Action? success, System.Action? failed = null) => Ask<Response.GuildEnterHall>(
        ServerGuild.Instance.EnterGuildHall, reply =>
        {
            bool isMember = TakeHall(reply);
            if (!isMember) Tip("guild_quit");
            (isMember ? success : failed)?.Invoke();
        }, failed: failed, left: failed);

    public override void NewDay() => FetchOwnHallQuietly();

    /// <summary>Fetches the guild's data anew. While the connection was lost, a guild may have accepted or dismissed the player.</summary>
    public override void Reconnected() => FetchHallQuietly();

    /// <summary>Fetches the guild's data in the background, to know whether the player can sign in at its hall today.</summary>
    public void FetchOwnHallQuietly()
    {
        if (Data.GuildInfo.Id != 0) FetchHallQuietly();
    }

    void FetchHallQuietly() => Tell<Response.GuildEnterHall>(ServerGuild.Instance.EnterGuildHall, reply =>
    {
        bool wasMember = Data.GuildInfo.Id != 0;
        if (TakeHall(reply))
        {
            Post(GEventKey.E_GUILD_UPDATE_MENBER_INFO);
            Post(GEventKey.E_GUILD_UPDATE_MENBER_APPLY_INFO);
            Post(GEventKey.E_GUILD_RED_DOT);
        }
        else if (wasMember) LeaveGuild("guild_quit");
    });

    /// <summary>Stores the guild's data, if the player has a guild, and returns whether he has one.</summary>
    bool TakeHall(Response.GuildEnterHall hall)
    {
        Data.GuildInfo.Id = hall.guildInfo?.Id ?? 0;
        if (Data.GuildInfo.Id == 0) return false;
        SetEnterHallInfo(hall);
        return true;
    }

    public void GuildJoin(int id, System.Action? success, System.Action? failed = null) => Ask<Response.GuildJoin>(
        (ok, error) => ServerGuild.Instance.GuildJoin(id, ok, error), _ => success?.Invoke(), failed: failed);

    public void GuildCancelApply(int id, System.Action? success, System.Action? failed = null) => Ask<Response.GuildCancelApply>(
        (ok, error) => ServerGuild.Instance.GuildCancelApply(id, ok, error), _ => success?.Invoke(), failed: failed);

    public void GuildQuit(System.Action? success) => Ask<Response.GuildQuit>(ServerGuild.Instance.GuildQuit, _ => success?.Invoke());

    public void GuildDisband(System.Action? success) => Ask<Response.GuildDisband>(
        ServerGuild.Instance.GuildDisband, _ => success?.Invoke());

    public void GuildFireMember(int uid, Action<bool>? success) => Ask<Response.GuildFireMember>(
        (ok, error) => ServerGuild.Instance.GuildFireMember(uid, ok, error), reply => success?.Invoke(reply.result));

    public void GuildUpgradeVicePresident(int uid, Action<bool>? success) => Ask<Response.GuildUpgradeVicePresident>(
        (ok, error) => ServerGuild.Instance.GuildUpgradeVicePresident(uid, ok, error), reply => success?.Invoke(reply.result));

    public void GuildCancelVicePresident(int uid, Action<bool>? success) => Ask<Response.GuildCancelVicePresident>(
        (ok, error) => ServerGuild.Instance.GuildCancelVicePresident(uid, ok, error), reply => success?.Invoke(reply.result));

    /// <summary>
    /// Signs in at the guild for today and grants the items for it. What the guild has gained is added by
    /// <see cref="UpdateSignReward"/>, which the screen calls when it has shown it.
    /// </summary>
    public void GuildSign(Action<Response.GuildSign>? success) => Ask<Response.GuildSign>(ServerGuild.Instance.GuildSign, reply =>
    {
        Root.DoReward(reply.reward ?? [], _is_show_get_tip: false);
        success?.Invoke(reply);
    });

    /// <summary>Fetches the players who would like to join the guild.</summary>
    public void GuildEnterReview(Action<Response.GuildEnterReview>? success) => Ask<Response.GuildEnterReview>(
        ServerGuild.Instance.GuildEnterReview, reply => success?.Invoke(reply));

    /// <summary>Fetches in the background how many players would like to join the guild.</summary>
    public void CountApplicants(Action<int> success) => Tell<Response.GuildEnterReview>(
        ServerGuild.Instance.GuildEnterReview, reply => success(reply.list?.Count ?? 0));

    public void GuildReview(int uid, Action<bool>? success) => Ask<Response.GuildReview>(
        (ok, error) => ServerGuild.Instance.GuildReview(uid, ok, error), reply => success?.Invoke(reply.result));

    public void GuildApplyReject(int uid, Action<bool>? success) => Ask<Response.GuildApplyReject>(
        (ok, error) => ServerGuild.Instance.GuildApplyReject(uid, ok, error), reply => success?.Invoke(reply.result));

    public void GuildApplyOneKeyAgree(Action<Response.GuildApplyOneKeyAgree>? success) => Ask<Response.GuildApplyOneKeyAgree>(
        ServerGuild.Instance.GuildApplyOneKeyAgree, reply => success?.Invoke(reply));

    public void GuildApplyOneKeyReject(Action<Response.GuildApplyOneKeyReject>? success) => Ask<Response.GuildApplyOneKeyReject>(
        ServerGuild.Instance.GuildApplyOneKeyReject, reply => success?.Invoke(reply));

    public void GuildModify(Request.GuildModify info, Action<bool>? success) => Ask<Response.GuildModify>(
        (ok, error) => ServerGuild.Instance.GuildModify(info, ok, error), reply => success?.Invoke(reply.result));
}
