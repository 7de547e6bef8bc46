/// <summary>The way from a button to a feature's window. A closed feature says what opens it.</summary>
public static class FeatureDoor
{
    public static bool IsUnlock(DataUnlockInfoID feature) => GUserData.Instance.DUnlock.IsUnlock(feature);

    /// <param name="feature">What must be unlocked; None for a window that is open to everybody.</param>
    public static void Open(UIManager.UIName window, DataUnlockInfoID feature = DataUnlockInfoID.None)
    {
        if (feature == DataUnlockInfoID.None || CanEnter(feature)) UIManager.Instance.OpenUI(window);
    }

    /// <summary>Tells the player why not, if not.</summary>
    public static bool CanEnter(DataUnlockInfoID feature)
    {
        if (IsUnlock(feature)) return true;
        Refuse(feature);
        return false;
    }

    public static void Refuse(DataUnlockInfoID feature) => PlayerTip.ShowLock(LockText.Of(feature));
}
