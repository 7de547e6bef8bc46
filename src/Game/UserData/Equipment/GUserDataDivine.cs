/// <summary>Divination in the tavern, which brings relics. The caller puts them into the player's bag.</summary>
public class GUserDataDivine(GUserData root) : GUserDataBase(root)
{
    /// <summary>The points earned by ordinary divinations.</summary>
    public int DivinationPoints { get; private set; }

    /// <summary>How many senior divinations the player has made since the last one that brought an orange relic.</summary>
    public int SeniorDivination { get; private set; }

    public override void DataLoad() => HallowsDivinationEnterGet(null);
    public override void DataClear() => (DivinationPoints, SeniorDivination) = (0, 0);

    public void HallowsDivinationEnterGet(System.Action? success) => Ask<Response.HallowsDivinationEnterGet>(
        ServerDivine.Instance.HallowsDivinationEnterGet, reply =>
        {
            (DivinationPoints, SeniorDivination) = (reply.divinationPoints, reply.seniorDivination);
            success?.Invoke();
        }, isOverlayFirst: true);

    public void HallowsOrdinaryDivination(int count, Action<List<Response.Item>>? success)
    {
        Spend<Response.HallowsOrdinaryDivination>(
            (ok, error) => ServerDivine.Instance.HallowsOrdinaryDivination(count, ok, error), reply =>
            {
                DivinationPoints = reply.divinationPoints;
                success?.Invoke(reply.reward ?? []);
            }, isOverlayFirst: true);
    }

    public void HallowsSeniorDivination(int count, Action<List<Response.Item>>? success)
    {
        Spend<Response.HallowsSeniorDivination>(
            (ok, error) => ServerDivine.Instance.HallowsSeniorDivination(count, ok, error), reply =>
            {
                SeniorDivination = reply.seniorDivination;
                success?.Invoke(reply.reward ?? []);
            }, isOverlayFirst: true);
    }
}
