using Mosslight.Engine;

// What many screens and parts ask of the root: granting rewards, showing errors, who is dead and for how long, the language.
public partial class GUserData
{
    public readonly record struct ActorReviveKey(int Key1, int Key2);

    readonly Dictionary<ActorReviveKey, int> _dic_actor_revive_time = [];

    public bool IsInitAppLanguage { get; set; }

    /// <summary>The language of all texts, one of <see cref="SystemLanguage"/>.</summary>
    public int AppLanguage { get; set; } = SystemLanguage.ChineseSimplified;

    /// <summary>Seconds until the next advert may be watched.</summary>
    public int AdWatchCountdown { get; set; }

    /// <summary>
    /// Grants rewards and takes costs that the server has already booked; boxes are opened on the spot. Returns what was gained,
    /// summed by item, with the contents of boxes in place of the boxes.
    /// </summary>
    /// <param name="_is_show_get_tip">
    /// Whether a tip tells of each gain. Without it, tips only tell what was in boxes, or everything if no window may open to show the gains.
    /// </param>
    public List<UserData.Item> DoReward(
        List<UserData.Item> rewards, bool _is_max_limit = false, bool _is_update_event = true, bool _is_show_get_tip = true)
    {
        var gains = new List<UserData.Item>();
        bool isOpened = false, isTold = _is_show_get_tip || LateAnswers.Instance.AreBeingHandled;
        foreach (var reward in rewards)
        {
            if (DItem.DoBoxItem(reward.ID, reward.Value, out var contents))
            {
                isOpened = true;
                foreach (var item in contents)
                {
                    Gain(gains, item);
                    DItem.AddItem(item.ID, item.Value, is_max_limit: true, _is_update_event, is_tip_get: true, isOwed: true);
                }
                continue;
            }
            if (reward.Value > 0) Gain(gains, reward);
            DItem.SetItemValueDelta(reward.ID, reward.Value, _is_max_limit, _is_update_event);
            if (isTold) DItem.ItemGetTip(reward.ID, reward.Value);
        }
        if (isOpened) ReportContents();
        return gains;
    }

    /// <summary>Tells the server at once what was in the opened boxes, so that the player cannot lose it.</summary>
    void ReportContents()
    {
        DItem.SyncServer();
        DPlayer.SyncServer();
        DEquip.ReportNew();
    }

    public List<UserData.Item> DoReward(
        List<Response.Item> rewards, bool _is_max_limit = false, bool _is_update_event = true, bool _is_show_get_tip = true) =>
        DoReward(UserData.Item.FromNetList(rewards), _is_max_limit, _is_update_event, _is_show_get_tip);

    public List<UserData.Item> DoReward(
        List<Response.DetailItem> rewards, bool _is_max_limit = false, bool _is_update_event = true, bool _is_show_get_tip = true) =>
        DoReward(FromDetails(rewards), _is_max_limit, _is_update_event, _is_show_get_tip);

    /// <summary>Takes the price of a fight and begins it. If the player has stopped waiting for the answer, he gets the price back.</summary>
    public void BeginFight(List<Response.DetailItem>? cost, System.Action? begin)
    {
        DoReward(cost ?? []);
        if (!LateAnswers.Instance.AreBeingHandled)
        {
            begin?.Invoke();
            return;
        }
        foreach (var item in cost ?? [])
            DItem.AddItem(item.ID, -item.Diff, is_max_limit: false, is_event: true, is_tip_get: true, isOwed: true);
        DItem.SyncServer(); // the arena asks for the number of tickets when it opens
    }

    /// <summary>The gained and spent items that a reply lists.</summary>
    public static List<UserData.Item> FromDetails(List<Response.DetailItem>? details) =>
        details?.ConvertAll(detail => new UserData.Item { ID = detail.ID, Value = detail.Diff }) ?? [];

    /// <summary>Adds an item to a list of gains, which has one entry with the sum for each kind of item.</summary>
    public static void Gain(List<UserData.Item> gains, UserData.Item item)
    {
        var sum = gains.Find(gain => gain.ID == item.ID);
        if (sum == null) gains.Add(sum = new UserData.Item { ID = item.ID });
        sum.Value += item.Value;
    }

    /// <summary>Shows why a request failed, unless the player has been told already.</summary>
    public static void NetErrorTip(ResponseError error)
    {
        if (ZRNet.IsShown(error)) return;
        bool isToldElsewhere = error.errCode is StatusCode.StatusAlreadyLogin or StatusCode.StatusDisablePlayTime;
        Post(GEventKey.E_UI_TIP_SHOW, string.IsNullOrEmpty(error.errMsg) && !isToldElsewhere ? EarlyText.NoAnswer : error.errMsg ?? "");
    }

    /// <summary>Remembers across scenes when a beaten monster or a broken tree comes back.</summary>
    /// <param name="key1">The number of the place on the map where it stands, see <see cref="MonsterCreator.InstanceIndex"/>.</param>
    /// <param name="key2">Its own number at that place.</param>
    /// <param name="time">When it comes back, in seconds as told by <see cref="ZRTool.TimeSecondInt"/>.</param>
    public void ActorReviveTimeAdd(int key1, int key2, int time)
    {
        if (key1 > 0) _dic_actor_revive_time[new(key1, key2)] = time;
    }

    /// <summary>Whether the monster or tree has not come back yet, and when it will.</summary>
    public bool ActorReviveTimeGet(int key1, int key2, out int time)
    {
        time = 0;
        var key = new ActorReviveKey(key1, key2);
        if (key1 <= 0 || !_dic_actor_revive_time.TryGetValue(key, out time)) return false;
        if (ZRTool.TimeSecondInt() < time) return true;
        _dic_actor_revive_time.Remove(key);
        return false;
    }

    public void ActorReviveTimeDelete(int key1, int key2) => _dic_actor_revive_time.Remove(new(key1, key2));

    /// <summary>The places taken in the bag: one for each kind of item shown there, one for each piece of equipment.</summary>
    public int CurrentBagNum()
    {
        int number = DEquip.Count;
        foreach (var item in DItem.UserItems.Values)
            if (item.Value >= 1 && GConfigData.Instance.DItem.IsShow(item.ID)) number++;
        return number;
    }

    public bool IsItemAreadyInBag(int id) => DItem.ItemValue(id) >= 1 && GConfigData.Instance.DItem.IsShow(id);

    /// <summary>Sets the language: the one chosen earlier, else the device's, else English.</summary>
    public void InitAppLanguage()
    {
        if (ZRPrefsX.HasKey(GLocalDataKey.AppLanguage)) AppLanguage = ZRPrefsX.GetInt(GLocalDataKey.AppLanguage);
        else
        {
            int device = SystemLanguage.OfDevice();
            if (device == SystemLanguage.Chinese) device = SystemLanguage.ChineseSimplified;
            AppLanguage = GConfigLanguage.Instance.ConfigLanguages.Contains(device) ? device : SystemLanguage.English;
        }
        Log.Info($"AppLanguage: {AppLanguage}");
        ChooseShapes();
        IsInitAppLanguage = true;
    }

    public void SetAppLanguage(int language)
    {
        AppLanguage = language;
        ChooseShapes();
        ZRPrefsX.SetInt(GLocalDataKey.AppLanguage, language);
        Post(GEventKey.E_LANGUAGE_SET);
    }

    /// <summary>Many characters are written differently in Simplified and in Traditional Chinese, even where they are the same ones.</summary>
    void ChooseShapes()
    {
        if (Runtime.FindService<IGlyphs>() is { } glyphs) glyphs.Language = AppLanguage == SystemLanguage.ChineseTraditional ? "zh-TW" : "zh-CN";
    }

    /// <summary>Fetches the items that each player gets once a day.</summary>
    public void CheckDailyItem() => DPlayer.GetDailyItems(items =>
    {
        foreach (var item in items)
        {
            DItem.ItemGetTip(item.ID, item.Value);
            DItem.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
        }
    });
}
