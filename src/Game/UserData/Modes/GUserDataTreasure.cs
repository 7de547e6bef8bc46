/// <summary>The treasure chests of the world: a few may be opened each day, and they get better with that experience.</summary>
public class GUserDataTreasure(GUserData root) : GUserDataBase(root)
{
    public int Level { get; private set; }

    /// <summary>The experience gathered within the level.</summary>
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

    /// <summary>Fetches how many chests are left today. The map goes on without an answer too.</summary>
    public void UpdateData(System.Action? action) => Tell<Response.TreasureGet>(ServerTreasure.Instance.GetData, reply =>
    {
        Take(reply.TreasureExp, reply.TreasureDialyNumber);
        action?.Invoke();
    }, _ => action?.Invoke());

    /// <summary>Opens a chest.</summary>
    /// <param name="action">Gets the reward, which the caller books, and the one that an advert would bring.</param>
    /// <param name="failed">Called when the chest stays shut.</param>
    public void OpenTreasure(Action<UserData.Item, UserData.Item>? action, System.Action? failed = null) => Ask<Response.TreasureOpen>(
        ServerTreasure.Instance.Open, reply =>
        {
            Take(reply.TreasureExp, reply.TreasureDialyNumber);
            action?.Invoke(First(reply.Reward), First(reply.RewardAd));
        }, failed: failed);

    /// <summary>Claims what the last chest holds for an advert.</summary>
    /// <param name="action">Called in any case; it books the reward only if it is told true.</param>
    public void TreasureReceiveAd(Action<bool>? action) => Ask<Response.TreasureReceiveAd>(
        ServerTreasure.Instance.TreasureReceiveAd, _ => action?.Invoke(true), failed: () => action?.Invoke(false));

    void Take(int experience, int left)
    {
        Data.TreasureExp = experience;
        Data.TreasureDialyNumber = left;
        CalculateLevel();
    }

    /// <summary>An empty chest holds nothing of item 0.</summary>
    static UserData.Item First(List<Response.Item>? items) => items is [var item, ..] ? UserData.Item.FromNet(item) : new();
}
