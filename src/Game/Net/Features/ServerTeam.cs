public class ServerTeam : ServerFeature<ServerTeam>
{
    public void JoinTeam(ZRNetwork.RequestTeamData data, Action<Response.TeamJoin>? success, Action<ResponseError>? error) =>
        Queued(Action.TeamJoin, new Request.TeamJoin { Id = (int)data.Type, Hero = data.Hero }, success, error);

    public void LeaveTeam(ZRNetwork.RequestTeamData data, Action<Response.TeamLeave>? success, Action<ResponseError>? error) =>
        Queued(Action.TeamLeave, new Request.TeamLeave { Id = (int)data.Type, Hero = data.Hero }, success, error);

    public void TeamJoinWithOneClick(
        Request.TeamJoinWithOneClick info, Action<Response.TeamJoinWithOneClick>? success, Action<ResponseError>? error) =>
        Queued(Action.TeamJoinWithOneClick, info, success, error);
}
