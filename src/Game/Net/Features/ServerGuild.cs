public class ServerGuild : ServerFeature<ServerGuild>
{
    public event EventHandler<Response.GuildMemberQuitReceive>? OnMessageGuildFireMember;
    public event EventHandler<Response.GuildDisbandReceive>? OnMessageGuildDisbandReceive;
    public event EventHandler<Response.GuildMemberJoinReceive>? OnMessageGuildMemberJoinReceive;
    public event EventHandler<Response.GuildMembershipApplyReceive>? OnMessageGuildMembershipApplyReceive;
    public event EventHandler<Response.GuildMemberRoleChangeReceive>? OnMessageGuildMemberRoleChangeReceive;

    public ServerGuild()
    {
        Raises(Action.GuildMemberQuitReceive, () => OnMessageGuildFireMember);
        Raises(Action.GuildDisbandReceive, () => OnMessageGuildDisbandReceive);
        Raises(Action.GuildMemberJoinReceive, () => OnMessageGuildMemberJoinReceive);
        Raises(Action.GuildMembershipApplyReceive, () => OnMessageGuildMembershipApplyReceive);
        Raises(Action.GuildMemberRoleChangeReceive, () => OnMessageGuildMemberRoleChangeReceive);
    }

    public void GetGuildListData(
        Request.GetGuildList info, Action<Response.GetGuildList>? success, Action<ResponseError>? error) =>
        Direct(Action.GetGuildList, info, success, error);

    public void GuildCreate(Request.GuildCreate info, Action<Response.GuildCreate>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildCreate, info, success, error);

    public void GuildModify(Request.GuildModify info, Action<Response.GuildModify>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildModify, info, success, error);

    public void EnterGuildHall(Action<Response.GuildEnterHall>? success, Action<ResponseError>? error) =>
        Direct(Action.GuildEnterHall, success, error);

    public void GuildJoin(int id, Action<Response.GuildJoin>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildJoin, new Request.GuildJoin { id = id }, success, error);

    public void GuildCancelApply(int id, Action<Response.GuildCancelApply>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildCancelApply, new Request.GuildCancelApply { id = id }, success, error);

    public void GuildQuit(Action<Response.GuildQuit>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildQuit, success, error);

    public void GuildDisband(Action<Response.GuildDisband>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildDisband, success, error);

    public void GuildSign(Action<Response.GuildSign>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildSign, success, error);

    public void GuildFireMember(int uid, Action<Response.GuildFireMember>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildFireMember, new Request.GuildFireMember { uid = uid }, success, error);

    public void GuildUpgradeVicePresident(
        int uid, Action<Response.GuildUpgradeVicePresident>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildUpgradeVicePresident, new Request.GuildUpgradeVicePresident { uid = uid }, success, error);

    public void GuildCancelVicePresident(
        int uid, Action<Response.GuildCancelVicePresident>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildCancelVicePresident, new Request.GuildCancelVicePresident { uid = uid }, success, error);

    /// <summary>Fetches who has applied to join.</summary>
    public void GuildEnterReview(Action<Response.GuildEnterReview>? success, Action<ResponseError>? error) =>
        Direct(Action.GuildEnterReview, success, error);

    /// <summary>Accepts an applicant.</summary>
    public void GuildReview(int uid, Action<Response.GuildReview>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildReview, new Request.GuildReview { uid = uid }, success, error);

    public void GuildApplyReject(int uid, Action<Response.GuildApplyReject>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildApplyReject, new Request.GuildApplyReject { uid = uid }, success, error);

    public void GuildApplyOneKeyAgree(Action<Response.GuildApplyOneKeyAgree>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildApplyOneKeyAgree, success, error);

    public void GuildApplyOneKeyReject(Action<Response.GuildApplyOneKeyReject>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildApplyOneKeyReject, success, error);

    public void GuildEnterBossChallenge(Action<Response.GuildEnterBossChallenge>? success, Action<ResponseError>? error) =>
        Direct(Action.GuildEnterBossChallenge, success, error);

    public void GuildBossChallengeRankListGet(
        Action<Response.GuildBossChallengeRankListGet>? success, Action<ResponseError>? error) =>
        Direct(Action.GuildBossChallengeRankListGet, success, error);

    public void GuildBossChallengeStart(Action<Response.GuildBossChallengeStart>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildBossChallengeStart, success, error);

    public void GuildBossChallengeCompleted(
        long damage, Action<Response.GuildBossChallengeCompleted>? success, Action<ResponseError>? error) =>
        Lasting(Action.GuildBossChallengeCompleted, new Request.GuildBossChallengeCompleted { damage = damage }, success, error);
}
