using Mosslight.Engine;

/// <summary>Test functions for developers, on a server that allows them: they set its clock, the player's main task, or a building.</summary>
public class GUserDataCheat(GUserData root) : GUserDataBase(root)
{
    static ServerCheat Server => ServerCheat.Instance;

    /// <summary>The server's clock in UTC seconds, as the server last told it and counted on from there.</summary>
    public int Timestamp { get; private set; }
    public bool IsFixed { get; private set; }

    public override void UpdateSecond()
    {
        if (!IsFixed) Timestamp++;
    }

    public void TestTimeCheatGet(System.Action? success = null) => Ask<Response.TestTimeCheatGet>(Server.TestTimeCheatGet, reply =>
    {
        (Timestamp, IsFixed) = (reply.timestamp, reply.isFixed);
        success?.Invoke();
    });

    public void TestTimeCheat(int timestamp, bool isFixed, System.Action? success = null) => Tell(
        (ok, error) => Server.TestTimeCheat(timestamp, isFixed, ok, error), () =>
        {
            (Timestamp, IsFixed) = (timestamp, isFixed);
            success?.Invoke();
        });

    /// <summary>Makes a main task the current one, with the given progress.</summary>
    public void TestTaskMainCheat(int taskId, int progress, System.Action? success = null)
    {
        if (!GConfigData.Instance.DTask.TryGetInfo(taskId, out _))
        {
            Log.Info($"There is no main task {taskId}");
            return;
        }
        Tell((ok, error) => Server.TestTaskMainCheat(taskId, progress, ok, error), () =>
        {
            (Data.TaskMain.ID, Data.TaskMain.Current, Data.TaskMain.IsGet) = (taskId, progress, false);
            Root.DTask.MainCon.TaskMain.UpdateCurrentTask();
            Post(GEventKey.E_TASK_MAIN_UPDATE);
            Post(GEventKey.E_TASK_MAIN_UPDATE_BOSS, taskId);
            Root.DUnlock.DoUnlockEvent(DataUnlockInfoType.TaskMain);
            success?.Invoke();
        });
    }

    public void TestBuildingCheat(int buildingId, System.Action? success = null) =>
        Tell((ok, error) => Server.TestBuildingCheat(buildingId, ok, error), success);

    void Tell(Action<System.Action, Action<ResponseError>> send, System.Action? success) =>
        Ask<bool>((ok, error) => send(() => ok(true), error), _ => success?.Invoke(), isOverlayFirst: true);
}
