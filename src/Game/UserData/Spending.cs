using Mosslight.Engine;

/// <summary>
/// Stands before everything that costs something. One payment is under way at a time, however long its answer takes, and the
/// second half of a double click never pays.
/// </summary>
public sealed class Spending
{
    bool isUnderWay;

    /// <param name="isStep">One step of many, which players press as fast as they can.</param>
    /// <param name="busy">Called when another payment is under way.</param>
    /// <returns>Whether the payment may go on. Whoever is told so calls <see cref="End"/> when it is answered.</returns>
    public bool TryBegin(bool isStep = false, System.Action? busy = null)
    {
        if (!isStep && Runtime.Current.FindService<Pointers>() is { IsDoubleTap: true }) return false;
        if (isUnderWay)
        {
            busy?.Invoke();
            ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString("ui_one_moment"));
            return false;
        }
        return isUnderWay = true;
    }

    public void End() => isUnderWay = false;
}
