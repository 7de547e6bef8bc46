/// <summary>
/// A place for adventure tasks of their own. Those that there are belong to the activities; the only list that the server keeps
/// for this part is that of the relics.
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
