using Mosslight.Engine;

/// <summary>
/// Sees to it that the player pays only once. One payment is under way at a time, however long its answer takes, and of several
/// quick clicks only the first pays.
/// </summary>
public sealed class Spending
{
    bool isUnderWay;

    /// <summary>
    /// Whether the current press came so soon after the last one that the player may have meant a single click. Such a press
    /// pays nothing, and he is told nothing about it.
    /// </summary>
    public static bool IsRepeat => Runtime.Current.FindService<Pointers>() is { IsRepeat: true };

    /// <param name="isStep">Whether players repeat this payment with quick clicks, as to gain level after level. Every click then counts.</param>
    /// <returns>
    /// Whether the payment may begin. If so, the caller calls <see cref="End"/> when the server has answered. If not, nothing
    /// has begun, and so nothing has failed.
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

    /// <summary>
    /// Ends the payment. What the client tells the server on account of it, such as tasks that have come further, is kept together.
    /// </summary>
    public void End()
    {
        isUnderWay = false;
        ZRWss.Instance.KeepTogether();
    }
}
