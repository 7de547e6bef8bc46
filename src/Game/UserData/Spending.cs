using Mosslight.Engine;

/// <summary>
/// Stands before everything that costs something. One payment is under way at a time, however long its answer takes, and of several
/// quick clicks only the first pays.
/// </summary>
public sealed class Spending
{
    bool isUnderWay;

    /// <summary>What is being pressed belongs to a click that has counted already: it pays nothing, and there is nothing to say about it.</summary>
    public static bool IsRepeat => Runtime.Current.FindService<Pointers>() is { IsRepeat: true };

    /// <param name="isStep">One step of many, which players press as fast as they can.</param>
    /// <returns>
    /// Whether the payment may go on. Whoever is told so calls <see cref="End"/> when it is answered; for all others nothing has begun, and
    /// so nothing has failed.
    /// </returns>
    public bool TryBegin(bool isStep = false)
    {
        if (!isStep && IsRepeat) return false;
        if (isUnderWay)
        {
            ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString("ui_one_moment"));
            return false;
        }
        return isUnderWay = true;
    }

    public void End() => isUnderWay = false;
}
