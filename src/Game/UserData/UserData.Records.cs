// The records that the player's state consists of. Lists inside the messages are taken over as they are, not copied.
public partial class UserData
{
    /// <summary>The most that the player can gather of an item, such as timber.</summary>
    public class ItemMax
    {
        public int ID;
        public int Value;

        public static ItemMax FromNet(Response.Item item) => new() { ID = item.ID, Value = item.Value };
        public static List<ItemMax> FromNetList(List<Response.Item>? items) => ConvertAll(items, FromNet);
    }

    public class TeamData
    {
        public TeamType Type;
        public int TeamMax;
        public List<int> Team = [];

        public void Clear()
        {
            TeamMax = 0;
            Team.Clear();
        }

        public static TeamData FromNet(Response.TeamData team) =>
            new() { Type = (TeamType)team.Type, TeamMax = team.TeamMax, Team = team.Team ?? [] };
        public static List<TeamData> FromNetList(List<Response.TeamData>? teams) => ConvertAll(teams, FromNet);
    }

    public class TowerData
    {
        public DataTowerType Type;
        public int Floor;
        public bool IsOpen;
        public List<int> Weeks = [];

        public static TowerData FromNet(Response.Tower tower) => new()
        {
            Type = (DataTowerType)tower.Type,
            Floor = tower.Floor,
            IsOpen = tower.IsOpen,
            Weeks = tower.Weeks ?? [],
        };
        public static List<TowerData> FromNetList(List<Response.Tower>? towers) => ConvertAll(towers, FromNet);
    }

    public class BuildingData
    {
        public int ID;
        public int Level;
        public int Value1;
        public int Value2;

        public Request.Building ConvertToNetBuilding() => new() { ID = ID, Level = Level, Value1 = Value1, Value2 = Value2 };

        public static BuildingData FromNet(Response.Building building) => new()
        {
            ID = building.ID,
            Level = building.Level,
            Value1 = building.Value1,
            Value2 = building.Value2,
        };
        public static List<BuildingData> FromNetList(List<Response.Building>? buildings) => ConvertAll(buildings, FromNet);
    }

    /// <summary>What is still to be paid for a building that has been paid in part.</summary>
    public class BuildingUnlockConsume
    {
        public int ID;
        public List<Item> Consumes = [];

        public static BuildingUnlockConsume FromNet(Response.BuildingUnlockConsume paid) =>
            new() { ID = paid.ID, Consumes = Item.FromNetList(paid.Consumes) };
        public static List<BuildingUnlockConsume> FromNetList(List<Response.BuildingUnlockConsume>? all) =>
            ConvertAll(all, FromNet);
    }

    public class DailyChallenge
    {
        public DataDailyChallengeType Type;
        public int Level = 1;
        public int MaxLevel = 1;
        public int Number = 1;

        public static DailyChallenge FromNet(Response.DailyChallenge challenge) => new()
        {
            Type = (DataDailyChallengeType)challenge.Type,
            Level = challenge.Level,
            MaxLevel = challenge.MaxLevel,
            Number = challenge.Number,
        };
        public static List<DailyChallenge> FromNetList(List<Response.DailyChallenge>? all) => ConvertAll(all, FromNet);
    }

    /// <summary>The player's progress with one task. It may also be the main task.</summary>
    public class TaskDailyItem
    {
        public int ID;
        public int Current;
        public bool IsGet;

        public static TaskDailyItem FromNet(Response.TaskItem task) =>
            new() { ID = task.ID, Current = task.Current, IsGet = task.IsGet };
    }

    public class TaskDailyScoreBox
    {
        public int ID;
        public bool IsGet;

        public static TaskDailyScoreBox FromNet(Response.TaskBox box) => new() { ID = box.ID, IsGet = box.IsGet };
    }

    public class GoddessWishItem
    {
        public int ID;
        public int Level;

        public static GoddessWishItem FromNet(Response.GoddessBlessItem wish) => new() { ID = wish.ID, Level = wish.Level };
        public static List<GoddessWishItem> FromNetList(List<Response.GoddessBlessItem>? wishes) => ConvertAll(wishes, FromNet);
    }

    public class GoddessDefenseData
    {
        public int Level = 1;
        public int MaxLevel = 1;
        public int MaxWave;
        public int UpdateTime;

        public static GoddessDefenseData FromNet(Response.GoddessDefense defense) => new()
        {
            Level = defense.Level,
            MaxLevel = defense.MaxLevel,
            MaxWave = defense.MaxWave,
            UpdateTime = unchecked((int)defense.UpdateTime),
        };
    }

    /// <summary>How often an event of one kind has happened to the player.</summary>
    public class EventInfo
    {
        public EventType Type;
        public int Number;

        public static EventInfo FromNet(Response.Event info) => new() { Type = (EventType)info.Type, Number = info.Number };
        public static List<EventInfo> FromNetList(List<Response.Event>? infos) => ConvertAll(infos, FromNet);
    }

    public class SevenLoginInfo
    {
        public int Day;
        public SevenLoginState State;

        public static SevenLoginInfo FromNet(Response.SignInData day) =>
            new() { Day = day.Day, State = (SevenLoginState)day.State };
        public static List<SevenLoginInfo> FromNetList(List<Response.SignInData>? days) => ConvertAll(days, FromNet);
    }

    public class EmailInfo
    {
        public int ID;
        public string Title = "";
        public string Content = "";
        public List<Item> RewardNodes = [];
        public EmailType Type;
        public int Time;

        public static EmailInfo FromNet(Response.Email mail) => new()
        {
            ID = mail.ID,
            Title = mail.Title ?? "",
            Content = mail.Content ?? "",
            RewardNodes = Item.FromNetList(mail.RewardNodes),
            Type = (EmailType)mail.Type,
            Time = unchecked((int)mail.Time),
        };
        public static List<EmailInfo> FromNetList(List<Response.Email>? mails) => ConvertAll(mails, FromNet);
    }

    /// <summary>The portal that the player has placed on the world map.</summary>
    public class TransmitDoorInfo
    {
        public bool IsShow;
        public float TargetX;
        public float TargetY;

        public static TransmitDoorInfo FromNet(Response.WorldPortal portal) =>
            new() { IsShow = portal.IsShow, TargetX = (float)portal.TargetX, TargetY = (float)portal.TargetY };
    }

    public class PotionBuff
    {
        public int id;
        public int group;
        public int deadline; // seconds since 1970, UTC

        public static PotionBuff FromNet(Response.PotionBuff buff) =>
            new() { id = buff.ID, group = buff.Group, deadline = unchecked((int)buff.Deadline) };
        public static List<PotionBuff> FromNetList(List<Response.PotionBuff>? buffs) => ConvertAll(buffs, FromNet);
    }
}
