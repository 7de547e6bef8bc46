/// <summary>The requests with which developers test the game. Only a server that allows them answers.</summary>
public class ServerCheat : ServerFeature<ServerCheat>
{
    /// <summary>Moves the server's clock for this player, and may stop it there.</summary>
    public void TestTimeCheat(int timestamp, bool isFixed, System.Action? success, Action<ResponseError>? error) =>
        Unread(Action.TestTimeCheat, new Request.TestTimeCheat { timestamp = timestamp, isFixed = isFixed }, success, error);

    public void TestTimeCheatGet(Action<Response.TestTimeCheatGet>? success, Action<ResponseError>? error) =>
        Queued(Action.TestTimeCheatGet, success, error);

    public void TestTaskMainCheat(int taskId, int progress, System.Action? success, Action<ResponseError>? error) =>
        Unread(Action.TestTaskMainCheat, new Request.TestTaskMainCheat { taskID = taskId, progress = progress }, success, error);

    public void TestBuildingCheat(int buildingId, System.Action? success, Action<ResponseError>? error) =>
        Unread(Action.TestBuildingCheat, new Request.TestBuildingCheat { buildingID = buildingId }, success, error);

    static void Unread(Action action, object body, System.Action? success, Action<ResponseError>? error) =>
        ZRWss.Instance.SendQ(action, body, _ => success?.Invoke(), error);
}
