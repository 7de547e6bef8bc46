/// <summary>The queue of windows that open without being asked for, one after the other, whenever the screen is free.</summary>
public class GUserDataPop(GUserData root) : GUserDataBase(root)
{
    /// <summary>The windows that may stand in the queue more than once.</summary>
    readonly HashSet<UIManager.UIName> _list_ui_continuous_pop =
        [UIManager.UIName.FeatureUnlock, UIManager.UIName.CommonLevelUp, UIManager.UIName.DialogIcon];

    readonly List<UIManager.UIInfo> _list_ui_pop = [];
    readonly HashSet<UIManager.UIName> _unique_list_ui_pop = [];
    readonly HashSet<UIManager.UIName> _offered_today = [];
    int _block_num;
    bool _is_listed;

    /// <summary>Raised when a window has been queued that need not wait for the next scene. The window manager listens, if there is one.</summary>
    public event System.Action? Waiting;

    public bool IsNeedPop => _list_ui_pop.Count > 0;

    /// <summary>The first window in the queue. Valid only while <see cref="IsNeedPop"/>.</summary>
    public UIManager.UIInfo PopUIInfo => _list_ui_pop[0];

    /// <summary>Whether the queue is held back. Every block counts: the queue goes on when as many have been lifted as were set.</summary>
    public bool IsBlockPop
    {
        get => _block_num > 0;
        set => _block_num = Math.Max(0, _block_num + (value ? 1 : -1));
    }

    public override void DataClear()
    {
        _list_ui_pop.Clear();
        _unique_list_ui_pop.Clear();
        _offered_today.Clear();
        _block_num = 0;
        _is_listed = false;
    }

    public override void DataLoad()
    {
        if (!Data.IsFirstLogin) _offered_today.Add(UIManager.UIName.GiftPackPush); // at an earlier start of the game
    }

    public override void NewDay() => _offered_today.Clear();

    public void AddPopUI(UIManager.UIName _name, object? _value = null, bool _is_first_pop = false)
    {
        _offered_today.Add(_name);
        bool isNew = _unique_list_ui_pop.Add(_name);
        if (!isNew && !IsAllowContinuousPop(_name)) return;
        _list_ui_pop.Insert(_is_first_pop ? 0 : _list_ui_pop.Count, new(_name, _value, UIManager.UIOpenMode.Replace));
    }

    public void PopUI(UIManager.UIName _name, object? _value = null, bool _is_first_pop = false)
    {
        AddPopUI(_name, _value, _is_first_pop);
        Waiting?.Invoke();
    }

    public void RemovePopUIInfo()
    {
        _unique_list_ui_pop.Remove(PopUIInfo.Name);
        _list_ui_pop.RemoveAt(0);
    }

    /// <summary>Whether a dialogue stands in the queue, perhaps since before the last battle.</summary>
    public bool IsDialogWaiting(int id) => _list_ui_pop.Exists(info => info.Value is DialogIconUI.DialogData dialog && dialog.DialogID == id);

    /// <summary>Removes a window from the queue, because it opens in another way.</summary>
    public void Forget(UIManager.UIName name)
    {
        if (_unique_list_ui_pop.Remove(name)) _list_ui_pop.RemoveAll(info => info.Name == name);
    }

    public bool IsAllowContinuousPop(UIManager.UIName name) => _list_ui_continuous_pop.Contains(name);

    /// <summary>
    /// Whether only the first of several windows of this kind in a row is shown. That is so for gained levels; new features
    /// and dialogues are shown one by one.
    /// </summary>
    public static bool IsToldAtOnce(UIManager.UIName name) => name == UIManager.UIName.CommonLevelUp;

    /// <summary>Queues a window unless it was offered today: it need not come back after each battle.</summary>
    void OfferOnceADay(UIManager.UIName name)
    {
        if (!_offered_today.Contains(name)) AddPopUI(name);
    }

    /// <summary>Queues the window that offers what the heroes have found on their own, if it is unlocked and they have had enough time.</summary>
    public void PopOffline()
    {
        if (Root.DOffline.OfflineTime < GConfigData.Instance.DParameter.Data.OfflinePopTime || !Root.DUnlock.IsUnlock(DataUnlockInfoID.Offline)) return;
        AddPopUI(UIManager.UIName.Offline);
        if (!GSceneManager.Instance.IsInLoad) Waiting?.Invoke(); // the next scene looks into the queue by itself
    }

    /// <summary>
    /// Called when the server has told how long the heroes have been exploring on their own. If the windows of the main scene
    /// are queued already, the one with what they have found is queued behind them.
    /// </summary>
    public void OfflineTimeKnown()
    {
        if (_is_listed) PopOffline();
    }

    /// <summary>Queues the windows that are to open in the main scene: offers, notices and the like. Called on the way to that scene.</summary>
    public void SetPopListOfMainScene()
    {
        if (Data == null) return;
        _is_listed = true;
        if (!Root.DPlayer.GetIsSevenLoginFinish() && Root.DPlayer.IsSevenLoginGet() && Root.DUnlock.IsUnlock(DataUnlockInfoID.Seven))
            OfferOnceADay(UIManager.UIName.SevenLogin);
        if (Root.DFirstPay.IsNeedPop && Root.DUnlock.IsUnlock(DataUnlockInfoID.FirstPay)) AddPopUI(UIManager.UIName.FirstPay);
        if (Root.DGiftPackPush.IsHasGiftPackPush) OfferOnceADay(UIManager.UIName.GiftPackPush);
        if (Root.DUnlock.IsUnlock(DataUnlockInfoID.Notice))
            Root.DNotice.GetNotice(() =>
            {
                if (Root.DNotice.IsHasNewNotice) AddPopUI(UIManager.UIName.Notice);
            });
        PopOffline();
    }
}
