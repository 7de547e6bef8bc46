/// <summary>Opens the windows of features for buttons. If a feature is still locked, the player is told what opens it.</summary>
public static class FeatureAccess
{
    public static bool IsUnlock(DataUnlockInfoID feature) => GUserData.Instance.DUnlock.IsUnlock(feature);

    /// <param name="feature">What must be unlocked; None for a window that is open to everybody.</param>
    public static void Open(UIManager.UIName window, DataUnlockInfoID feature = DataUnlockInfoID.None)
    {
        if (feature == DataUnlockInfoID.None || CanEnter(feature)) UIManager.Instance.OpenUI(window);
    }

    /// <summary>Whether the feature is open. If not, the player is told what opens it.</summary>
    public static bool CanEnter(DataUnlockInfoID feature)
    {
        if (IsUnlock(feature)) return true;
        Refuse(feature);
        return false;
    }

    public static void Refuse(DataUnlockInfoID feature) => PlayerTip.ShowLock(LockText.Of(feature));
}
