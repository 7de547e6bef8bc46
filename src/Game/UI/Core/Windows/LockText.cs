using Difficulty = UIWorldDungeon.DungeonDifficulty;

/// <summary>Writes what the player has to do to open a locked feature or dungeon. Of several conditions it names the first unmet one.</summary>
public static class LockText
{
    static GConfigData Config => GConfigData.Instance;
    static GDataLanguage Language => Config.DLanguage;

    public static string Of(DataUnlockInfoID feature) => Of(Config.DUnlock.Info(feature));

    /// <summary>The text for a feature. If its condition has no words here, the feature's own text is taken.</summary>
    public static string Of(DataUnlockItem feature) => Of(feature.Unlock) is { Length: > 0 } words ? words : Language.GetString(feature.Tips);

    public static string Of(DataDungeonItem dungeon) => Of(dungeon.Unlock);

    static string Of(List<DataUnlockInfo> conditions) => Of(conditions, IsMet);

    public static string Of(List<DataUnlockInfo> conditions, Predicate<DataUnlockInfo> isMet) =>
        conditions.Find(condition => !isMet(condition)) is { } open ? Words(open) : "";

    /// <summary>Whether a condition is met. Dungeons to be won are checked here, because only other dungeons ask for them, never features.</summary>
    static bool IsMet(DataUnlockInfo condition) => condition.Type == DataUnlockInfoType.DungeonWin
        ? GUserData.Instance.DDungeon.IsDungeonStateLog(condition.Value) : GUserData.Instance.DUnlock.DoUnlockItem(condition);

    static string Words(DataUnlockInfo condition) => condition.Type switch
    {
        DataUnlockInfoType.PlayerLevel => Language.GetStringFormat("lock_tip_player_level", condition.Value),
        DataUnlockInfoType.TrialTowerLevel => Language.GetStringFormat("lock_tip_tower_floor", condition.Value),
        DataUnlockInfoType.Builing => Language.GetStringFormat("lock_tip_building", BuildingName(condition.Value)),
        DataUnlockInfoType.GainTaskActivity => Language.GetStringFormat("lock_tip_daily_boxes", condition.Value),
        DataUnlockInfoType.DungeonWin => DungeonWin(Config.DDungeon.Info(condition.Value)),
        DataUnlockInfoType.TaskMain => Language.GetStringFormat("dungeon_lock_tip_2", Language.GetString(Config.DTask.InfoMain(condition.Value).Desc)),
        _ => "",
    };

    static string BuildingName(int id) => Language.GetString(Config.DBuilding.DicData.Values.First(row => row.ID == id).Name);

    /// <summary>Names the dungeon to win and its difficulty, because its name is the same at all difficulties.</summary>
    static string DungeonWin(DataDungeonItem dungeon) => Language.GetStringFormat("dungeon_lock_tip_1", Language.GetString(dungeon.Name),
        Language.GetString((Difficulty)dungeon.Difficulty switch { Difficulty.Normal => "ui_normal", Difficulty.Hard => "ui_hard", _ => "ui_nightmare" }));
}
