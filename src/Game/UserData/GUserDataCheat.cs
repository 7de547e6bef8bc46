using Mosslight.Engine;

/// <summary>What developers change about themselves on a server that lets them: its clock, the main task, a building.</summary>
public class GUserDataCheat(GUserData root) : GUserDataBase(root)
{
    static ServerCheat Server => ServerCheat.Instance;

    /// <summary>The server's clock as it was told, in UTC seconds. It runs on here.</summary>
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

    /// <summary>Puts the player before a main task, with so much of it done.</summary>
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
