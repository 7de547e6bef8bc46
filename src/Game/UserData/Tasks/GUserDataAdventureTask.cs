/// <summary>
/// A placeholder for adventure tasks that belong to no activity. The server has no request for them yet, so the player's relics are fetched instead.
/// </summary>
public class GUserDataAdventureTask(GUserData root) : GUserDataBase(root)
{
    public void GetAdventureTaskInfo(System.Action? success) => Ask<Response.HallowsDataGet>(
        ServerHallows.Instance.EnterHallOrder, reply =>
        {
            GConfigData.Instance.DAdventureTask.SetAdventureTaskDatas(reply);
            success?.Invoke();
        });
}
