// Arguments and results of requests that travel in another form than they are given.
namespace ZRNetwork;

/// <summary>A hero that joins or leaves a team.</summary>
public class RequestTeamData
{
    public UserData.TeamType Type;
    public int Hero;
}

public class RequestTowerData
{
    public DataTowerType Type;
    public int Floor;
}

public class ResponseCardInfo
{
    public bool isVerified;
    public bool isAdult;
    public int age;
    public bool isPlayTime;
}

/// <summary>Why the tavern's cards are dealt anew.</summary>
public enum PubRefreshType
{
    Countdown = 1,
    Ad = 2,
    GiveUp = 3,
    Coupon = 4,
    Diamond = 5,
    Maximum = 6,
}
