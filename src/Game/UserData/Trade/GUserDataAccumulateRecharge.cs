using Mosslight.Engine;

/// <summary>A placeholder for the rewards that depend on the sum of all purchases, which the server does not have yet.</summary>
public class GUserDataAccumulateRecharge(GUserData root) : GUserDataBase(root)
{
    /// <summary>Fetches the player's relics instead of the rewards, for which the server has no request yet.</summary>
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
