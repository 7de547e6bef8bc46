/// <summary>The relics. The tables keep which ones the player owns; the caller books what their growth costs.</summary>
public class GUserDataHallows(GUserData root) : GUserDataBase(root)
{
    /// <summary>Fetches the relics and their levels.</summary>
    public void ServerEnterHallowsUI(System.Action? success) => Ask<Response.HallowsDataGet>(
        ServerHallows.Instance.EnterHallOrder, reply =>
        {
            Data.HallowsDatas = reply;
            GConfigData.Instance.DHallows.SetHallowsDatas(reply);
            success?.Invoke();
        });

    public void ServerRiseStar(int id, System.Action? success)
    {
        Spend<Response.HallowsRisingStarUpgrade>(
            (ok, error) => ServerHallows.Instance.HallowsRisingStarUpgrade(id, ok, error), _ => success?.Invoke(), isStep: true);
    }

    public void ServerRiseRefine(int id, System.Action? success)
    {
        Spend<Response.HallowsRefiningUpgrade>(
            (ok, error) => ServerHallows.Instance.HallowsRefiningUpgrade(id, ok, error), _ => success?.Invoke(), isStep: true);
    }
}
