/// <summary>The way from a button to a feature's window. A closed feature says what opens it.</summary>
public static class FeatureDoor
{
    public static bool IsUnlock(DataUnlockInfoID feature) => GUserData.Instance.DUnlock.IsUnlock(feature);

    /// <summary>Whether there is such a window to open.</summary>
    public static bool IsBuilt(UIManager.UIName window) => GConfigData.Instance.UIInterfacePath(window, out _);

    /// <param name="feature">What must be unlocked; None for a window that is open to everybody.</param>
    public static void Open(UIManager.UIName window, DataUnlockInfoID feature = DataUnlockInfoID.None)
    {
        if (CanEnter(window, feature)) UIManager.Instance.OpenUI(window);
    }

    /// <summary>Tells the player why not, if not.</summary>
    public static bool CanEnter(UIManager.UIName window, DataUnlockInfoID feature)
    {
        bool isUnlocked = feature == DataUnlockInfoID.None || IsUnlock(feature);
        if (isUnlocked && IsBuilt(window)) return true;
        Refuse(isUnlocked ? DataUnlockInfoID.None : feature);
        return false;
    }

    /// <summary>Whether to mark a button: there is news, and a window that shows it.</summary>
    public static bool HasNews(UIManager.UIName window, bool isNews) => isNews && IsBuilt(window);

    public static void Refuse(DataUnlockInfoID feature) =>
        Tip(feature == DataUnlockInfoID.None ? "not_open" : GConfigData.Instance.DUnlock.Info(feature).Tips);

    public static void Tip(string key) =>
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString(key));
}
