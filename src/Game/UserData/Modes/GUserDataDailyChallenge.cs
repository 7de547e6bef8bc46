/// <summary>The three daily challenges: the chosen level, the highest one open, and the attempts left today.</summary>
public class GUserDataDailyChallenge(GUserData root) : GUserDataBase(root)
{
    /// <summary>Attempts that the server does not know of yet.</summary>
    readonly List<DataDailyChallengeType> _sync_use = [];

    static GDataDailyChallenge Table => GConfigData.Instance.DDailyChallenge;

    /// <summary>Whether an attempt is left today at one of the challenges that are open.</summary>
    public bool IsAttemptLeft => Data.DailyChallengeDatas.Exists(challenge => challenge.Number > 0 && Root.DUnlock.IsUnlock(challenge.Type switch
    {
        DataDailyChallengeType.Treasure => DataUnlockInfoID.TreasureChamber,
        DataDailyChallengeType.Forest => DataUnlockInfoID.ThunderForest,
        _ => DataUnlockInfoID.Mine,
    }));

    public override void Init()
    {
        Data.DailyChallengeDatas.Clear();
        foreach (var type in Enum.GetValues<DataDailyChallengeType>()) Data.DailyChallengeDatas.Add(new() { Type = type });
    }

    public override void DataClear() => _sync_use.Clear();
    public override void NewDay() => UpdateData(null);

    public override void SyncServer()
    {
        for (int i = _sync_use.Count; i > 0; i--)
        {
            var type = _sync_use[0];
            _sync_use.RemoveAt(0); // if this report fails as well, it is added again
            ServerUse(type);
        }
    }

    public UserData.DailyChallenge? DCData(DataDailyChallengeType type)
    {
        foreach (var challenge in Data.DailyChallengeDatas)
            if (challenge.Type == type) return challenge;
        return null;
    }

    public void LevelUpdate(DataDailyChallengeType type, int lv)
    {
        if (DCData(type) is not { } challenge) return;
        challenge.Level = lv;
        ServerLevel(type, lv);
    }

    /// <summary>Opens the level after <paramref name="lv"/>, which has been won.</summary>
    public void LevelPass(DataDailyChallengeType type, int lv)
    {
        if (DCData(type) is { } challenge && lv >= challenge.MaxLevel)
        {
            challenge.MaxLevel = Math.Min(lv + 1, Table.MaxLevel(type));
            ServerMaxLevel(type, challenge.MaxLevel);
            LevelUpdate(type, challenge.MaxLevel);
        }
        Root.DTask.TaskEvent(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.DailyChallengeLevel, (int)type, 1);
    }

    /// <summary>Spends one of today's attempts.</summary>
    public void NumberUse(DataDailyChallengeType type)
    {
        if (DCData(type) is { Number: > 0 } challenge) challenge.Number--;
        ServerUse(type);
    }

    /// <summary>Fetches the levels and today's attempts.</summary>
    public void UpdateData(System.Action? suc) => Tell<Response.DailyChallengeGet>(ServerDailyChallenge.Instance.GetData, reply =>
    {
        Data.DailyChallengeDatas = UserData.DailyChallenge.FromNetList(reply.DailyChallengeDatas);
        Post(GEventKey.E_DAILY_CHALLENGE_DATA_CHANGE);
        suc?.Invoke();
    });

    // What is reported again must not come over what was won or chosen since.
    public void ServerLevel(DataDailyChallengeType type, int lv) => ServerDailyChallenge.Instance.SetLevel(new() { Type = (int)type, Level = lv }, null,
        Root.Unbooked.Watch((Action.DailyChallengeLevelSet, type), () => ServerLevel(type, DCData(type)?.Level ?? lv)));
    public void ServerMaxLevel(DataDailyChallengeType type, int lv) => ServerDailyChallenge.Instance.SetMaxLevel(new() { Type = (int)type, Level = lv }, null,
        Root.Unbooked.Watch((Action.DailyChallengeMaxLevelSet, type), () => ServerMaxLevel(type, Math.Max(lv, DCData(type)?.MaxLevel ?? 0))));

    void ServerUse(DataDailyChallengeType type) => Tell<Response.DailyChallengeUsed>(
        (ok, error) => ServerDailyChallenge.Instance.UseNumber(type, ok, error), error: _ =>
        {
            if (!_sync_use.Contains(type)) _sync_use.Add(type);
        });
}
