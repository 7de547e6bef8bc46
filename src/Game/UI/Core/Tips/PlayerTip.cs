/// <summary>Shows the player a short message in his language.</summary>
public static class PlayerTip
{
    public static void Show(string key) => Say(GConfigData.Instance.DLanguage.GetString(key));

    /// <summary>Tells the player that he has too little of an item.</summary>
    public static void ShowLack(int item)
    {
        var (items, language) = (GConfigData.Instance.DItem, GConfigData.Instance.DLanguage);
        Say(language.GetString(items.Info(item).Name) + language.GetString("tip_lack"));
    }

    /// <summary>Tells the player how to open what is locked. A lock is shown beside the text.</summary>
    public static void ShowLock(string text)
    {
        Say(text);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_LOCK);
    }

    static void Say(string text) => ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, text);
}
