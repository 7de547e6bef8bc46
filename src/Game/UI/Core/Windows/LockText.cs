using Difficulty = UIWorldDungeon.DungeonDifficulty;

/// <summary>
/// What opens a lock, in words made from its row. Of several conditions it names the first that is still open, so that whoever does what
/// he reads gets on.
/// </summary>
public static class LockText
{
    static GConfigData Config => GConfigData.Instance;
    static GDataLanguage Language => Config.DLanguage;

    public static string Of(DataUnlockInfoID feature) => Of(Config.DUnlock.Info(feature));

    /// <summary>A feature that waits for something without words here brings its own.</summary>
    public static string Of(DataUnlockItem feature) => Of(feature.Unlock) is { Length: > 0 } words ? words : Language.GetString(feature.Tips);

    public static string Of(DataDungeonItem dungeon) => Of(dungeon.Unlock);

    static string Of(List<DataUnlockInfo> conditions) => Of(conditions, IsMet);

    public static string Of(List<DataUnlockInfo> conditions, Predicate<DataUnlockInfo> isMet) =>
        conditions.Find(condition => !isMet(condition)) is { } open ? Words(open) : "";

    /// <summary>Won dungeons open dungeons, but no feature.</summary>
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

    /// <summary>A dungeon bears the same name at every difficulty.</summary>
    static string DungeonWin(DataDungeonItem dungeon) => Language.GetStringFormat("dungeon_lock_tip_1", Language.GetString(dungeon.Name),
        Language.GetString((Difficulty)dungeon.Difficulty switch { Difficulty.Normal => "ui_normal", Difficulty.Hard => "ui_hard", _ => "ui_nightmare" }));
}
