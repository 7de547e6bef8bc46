using Mosslight.Engine;
using Window = UIManager.UIName;

/// <summary>The window that leads to the challenges away from the map, with a page for the daily ones and a page for the others.</summary>
public class UIChallenge : UIBase
{
    const int LongRun = 2;

    [Bound] UINav _nav = null!;
    [Bound] SceneObject _page_daily = null!, _page_challenge = null!;
    [Bound] ChallengeEntry[] _entries = [];
    [Bound] ChallengeEntry _tower = null!;

    protected override void Created()
    {
        base.Created();
        _nav.ActionClick = ShowPage;
        ShowPage(1);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        UpdateEntries();
        (value as System.Action)?.Invoke();
    }

    public override void TimeHasPassed() => UpdateEntries();

    /// <summary>Shows the state of all challenges as it is known, and again when the server has sent the latest.</summary>
    void UpdateEntries()
    {
        ShowEntries();
        GUserData.Instance.DDailyChallenge.UpdateData(ShowEntries);
    }

    /// <summary>Turns to the page with the towers, and returns their button for a guide to point at.</summary>
    public SceneObject GetGuideBtn()
    {
        _nav.Clickitems(LongRun);
        return _tower.Way;
    }

    void ShowPage(int key) => (_page_daily.Active, _page_challenge.Active) = (key == 1, key == 2);

    void ShowEntries()
    {
        if (!this.Alive()) return;
        foreach (var entry in _entries) entry.UpdateState();
    }

    void OnClickTower()
    {
        if (FeatureAccess.IsUnlock(DataUnlockInfoID.TowerStrength)) FeatureAccess.Open(Window.Tower);
        else if (FeatureAccess.CanEnter(DataUnlockInfoID.Tower)) UIManager.Instance.OpenUI(Window.TowerInfo, DataTowerType.Trial);
    }

    void OnClickCoin() => OpenInfo(DataDailyChallengeType.Treasure, DataUnlockInfoID.TreasureChamber);
    void OnClickTree() => OpenInfo(DataDailyChallengeType.Forest, DataUnlockInfoID.ThunderForest);
    void OnClickOre() => OpenInfo(DataDailyChallengeType.MineCave, DataUnlockInfoID.Mine);
    void OnClickDungeon() => FeatureAccess.Open(Window.Dungeon, DataUnlockInfoID.Dungeon);
    void OnClickGoddess() => FeatureAccess.Open(Window.GoddessDefense, DataUnlockInfoID.Goddess);
    void OnClickAbyss() => FeatureAccess.Open(Window.Abyss, DataUnlockInfoID.Abyss);

    static void OpenInfo(DataDailyChallengeType type, DataUnlockInfoID feature)
    {
        if (FeatureAccess.CanEnter(feature)) UIManager.Instance.OpenUI(Window.ChallengeInfo, type);
    }
}
