/// <summary>A day of the first-purchase gift (<c>FirstPay</c>, key <c>Day</c>).</summary>
public sealed class DataFirstPayItem
{
    public int Day;
    public List<PlayerRecords.Item> Reward = [];
}

/// <summary>A gift pack offered when something happens, such as a new level or hero (<c>GiftPackPush</c>, key <c>ID</c>).</summary>
public sealed class DataGiftPackPushItem
{
    public int ID;
    public GiftPackPushType Type;
    public int HeroId; // whose painting stands beside it; 0 = hero 401
    public float Scale;
    public float[] Offset = [];
    public int Value; // the level, fog area or hero that triggers it
    public List<PlayerRecords.Item> Reward = [];
    public int Time;
    public string Rebate = ""; // shown as it stands
    public string Name = ""; // language key
    public string Advertisement = ""; // language key
    public int OrderID;
}

public enum GiftPackPushType
{
    TeamLevel = 1,
    UnlockFog = 2,
    GetNewOrangeHero = 3,
    OrangeHeroUpToSpecificLevel = 4,
}
