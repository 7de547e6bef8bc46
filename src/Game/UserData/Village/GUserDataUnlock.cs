using System.Globalization;

/// <summary>
/// Which features of the game the player has unlocked. All conditions are checked when his data is loaded; after that, a
/// change such as a new level only checks the features that depend on it.
/// </summary>
public class GUserDataUnlock(GUserData root) : GUserDataBase(root)
{
    readonly List<DataUnlockInfoID> _unlocks = [];

    /// <summary>The features that are still closed, by the kinds of their conditions.</summary>
    readonly Dictionary<DataUnlockInfoType, List<DataUnlockInfoID>> _dic_locks = [];

    static GDataUnlock Table => GConfigData.Instance.DUnlock;

    public override void DataLoadLate()
    {
        DataClear();
        foreach (var row in Table.DicData.Values)
        {
            if (CheckItem(row))
            {
                _unlocks.Add(row.ID);
                continue;
            }
            foreach (var condition in row.Unlock)
            {
                if (!_dic_locks.TryGetValue(condition.Type, out var waiting)) _dic_locks[condition.Type] = waiting = [];
                if (!waiting.Contains(row.ID)) waiting.Add(row.ID);
            }
        }
        foreach (DataUnlockInfoID id in News)
            if (!Table.TryGetInfo(id, out var row) || CheckItem(row)) Show(id);
    }

    public override void DataClear()
    {
        _unlocks.Clear();
        _dic_locks.Clear();
    }

    /// <summary>
    /// The unlocked features that the player has not been told of yet. They are stored on this device, because guides and
    /// stories begin with the message: if the program ends before it, the message comes at the next start.
    /// </summary>
    int[] News
    {
        get => ZRPrefsX.GetIntArray(NewsKey);
        set
        {
            if (!ZRPrefsX.SetIntArray(NewsKey, value)) ZRPrefsX.DeleteKey(NewsKey);
            ZRPrefsX.Save(); // the program may be ended by force
        }
    }

    static string NewsKey => string.Create(CultureInfo.InvariantCulture, $"news_{GConfigData.Instance.Player?.UserID}");

    /// <summary>Tells the player of a new feature as soon as the screen is free.</summary>
    public void Announce(DataUnlockInfoID id)
    {
        Note(id);
        Show(id);
    }

    /// <summary>
    /// Notes the features that a main task unlocks, before its reward is asked for: if the program ends before the answer, the player is told of them
    /// at the next start.
    /// </summary>
    public void Expect(int task)
    {
        foreach (var row in Table.DicData.Values)
            if (row.Show == 1 && row.Unlock.Exists(condition => condition.Type == DataUnlockInfoType.TaskMain && condition.Value == task)) Note(row.ID);
    }

    void Note(DataUnlockInfoID id) => News = [.. News.Union([(int)id])];

    /// <summary>Notes that the player has been told of a feature.</summary>
    public void Seen(DataUnlockInfoID id) => News = [.. News.Where(news => news != (int)id)];

    void Show(DataUnlockInfoID id) => Root.DPop.PopUI(UIManager.UIName.FeatureUnlock, new FeatureUnlock.FeatureUnlockParam(id));

    public bool IsUnlock(DataUnlockInfoID id) => _unlocks.Contains(id);

    /// <summary>
    /// Unlocks the features whose conditions are now met. To be called when something has changed on which conditions of this type depend.
    /// </summary>
    public void DoUnlockEvent(DataUnlockInfoType type)
    {
        if (!_dic_locks.TryGetValue(type, out var waiting)) return;
        var opened = waiting.FindAll(id => CheckItem(Table.Info(id)));

        // They leave the lists first, because what follows may call this method again.
        _unlocks.AddRange(opened);
        foreach (var id in opened)
            foreach (var condition in Table.Info(id).Unlock) _dic_locks[condition.Type].Remove(id);

        foreach (var id in opened)
        {
            Root.DTask.Unlocked(id);
            Post(GEventKey.E_UNLOCK_UNLOCK_ID, id);
            if (Table.Info(id).Show == 1) Announce(id);
        }
    }

    public bool CheckItem(DataUnlockItem row) => CheckUnlock(row.Unlock);

    public bool CheckUnlock(List<DataUnlockInfo> conditions)
    {
        foreach (var condition in conditions)
            if (!DoUnlockItem(condition)) return false;
        return true;
    }

    public bool DoUnlockItem(DataUnlockInfo condition) => condition.Type switch
    {
        DataUnlockInfoType.PlayerLevel => Root.DPlayer.Level >= condition.Value,
        DataUnlockInfoType.TrialTowerLevel => Root.DTower.TowerFloor(DataTowerType.Trial) >= condition.Value,
        DataUnlockInfoType.Builing => Root.DBuilding.IsHasBuilding(condition.Value),
        DataUnlockInfoType.PubRecruit => Root.DPlayer.EventNumber(UserData.EventType.PubRecruitment) >= condition.Value,
        DataUnlockInfoType.HeroNumber => Root.DHero.UserHeroNumber() >= condition.Value,
        DataUnlockInfoType.HeroOrangeNumber => Root.DHero.UserOrangeHeroNumber() >= condition.Value,
        DataUnlockInfoType.GuidHeroUpgrade => Root.DPlayer.EventNumber(UserData.EventType.GuideHero) >= 1,
        DataUnlockInfoType.ActivateTalent => Root.DGoddessWish.IsHasWish(condition.Value),
        DataUnlockInfoType.TaskMain => condition.Value < Root.DTask.MainTaskID,
        DataUnlockInfoType.GainTaskActivity => Root.DPlayer.EventNumber(UserData.EventType.TaskActivity) >= condition.Value,
        _ => false,
    };
}
