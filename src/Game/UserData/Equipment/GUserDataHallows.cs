/// <summary>
/// Fetches the player's relics, which are then kept in <see cref="GDataHallows"/>, and raises their stars and refinement.
/// The caller takes the price out of the bag.
/// </summary>
public class GUserDataHallows(GUserData root) : GUserDataBase(root)
{
    public override void DataClear() => GConfigData.Instance.DHallows.Clear();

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
