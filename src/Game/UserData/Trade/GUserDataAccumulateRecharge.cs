using Mosslight.Engine;

/// <summary>Set aside for the rewards for all that was bought. Their page runs on an activity so far.</summary>
public class GUserDataAccumulateRecharge(GUserData root) : GUserDataBase(root)
{
    /// <summary>Fetches the relics, until the server has a request for this.</summary>
    public void GetAccumulateRechargeInfo(System.Action? success)
    {
        Log.Info("!!!   这里接口需要改成  冒险任务");
        Ask<Response.HallowsDataGet>(ServerHallows.Instance.EnterHallOrder, reply =>
        {
            Data.HallowsDatas = reply;
            GConfigData.Instance.DAdventureTask.SetAdventureTaskDatas(reply);
            success?.Invoke();
        });
    }
}
