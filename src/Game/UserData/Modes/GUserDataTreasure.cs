/// <summary>
/// The treasure chests on the world map. The player may open a few each day. Each one brings treasure experience, and with
/// every level gained by it the chests hold better things.
/// </summary>
public class GUserDataTreasure(GUserData root) : GUserDataBase(root)
{
    public int Level { get; private set; }

    /// <summary>The treasure experience that the player has gained since reaching the current level.</summary>
    public int LevelExp { get; private set; }

    public override void DataLoad() => CalculateLevel();
    public override void DataClear() => Level = LevelExp = 0;
    public override void NewDay() => UpdateData(null);

    public void CalculateLevel()
    {
        var table = GConfigData.Instance.DTreasure;
        (Level, LevelExp) = (1, Data.TreasureExp);
        while (Level < table.MaxLevel && LevelExp >= table.Info(Level + 1).Exp)
        {
            Level++;
            LevelExp -= table.Info(Level).Exp;
        }
    }

    /// <summary>Fetches how many chests may still be opened today. The callback is also called when the server does not answer.</summary>
    public void UpdateData(System.Action? action) => Tell<Response.TreasureGet>(ServerTreasure.Instance.GetData, reply =>
    {
        Take(reply.TreasureExp, reply.TreasureDialyNumber);
        action?.Invoke();
    }, _ => action?.Invoke());

    /// <summary>Opens a chest.</summary>
    /// <param name="action">Called with the reward, which the caller grants, and with the one that an advert would bring.</param>
    /// <param name="failed">Called when the chest stays shut, or when the player has stopped waiting for the answer.</param>
    public void OpenTreasure(Action<UserData.Item, UserData.Item>? action, System.Action? failed = null) => Ask<Response.TreasureOpen>(
        ServerTreasure.Instance.Open, reply =>
        {
            Take(reply.TreasureExp, reply.TreasureDialyNumber);
            action?.Invoke(First(reply.Reward), First(reply.RewardAd));
        }, failed: failed, left: failed);

    /// <summary>Claims the reward that the last chest gives for watching an advert.</summary>
    /// <param name="action">Called in any case, with whether the reward may be granted.</param>
    public void TreasureReceiveAd(Action<bool>? action) => Ask<Response.TreasureReceiveAd>(
        ServerTreasure.Instance.TreasureReceiveAd, _ => action?.Invoke(true), failed: () => action?.Invoke(false));

    void Take(int experience, int left)
    {
        Data.TreasureExp = experience;
        Data.TreasureDialyNumber = left;
        CalculateLevel();
    }

    /// <summary>The first item in a chest; an item with id 0 if the chest is empty.</summary>
    static UserData.Item First(List<Response.Item>? items) => items is [var item, ..] ? UserData.Item.FromNet(item) : new();
}
