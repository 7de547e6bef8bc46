using Mosslight.Engine;

/// <summary>
/// The wishes that the goddess grants: a tree with a row for each player level, highest on top. The second tab holds the gems.
/// </summary>
public class UIGoddessWish : UIBase
{
    /// <summary>The IDs of the wishes to which guides lead.</summary>
    public const int FirstWish = 1, SeatWish = 1001;

    const int TabWishes = 1;

    readonly Dictionary<int, UIGoddessWishItem> _items = [];

    [Bound] SceneObject _node_wishes = null!;
    [Bound] ScrollView _scroll_rect = null!;
    [Bound] UIScrollRectLocate _scroll_locate = null!;
    [Bound] CellPool<UIGoddessWishRowItem> _row_items = null!;
    [Bound] float _top, _bottom, _item_height;
    [Bound] UIGoddessWishUpgrade _upgrade = null!;

    /// <summary>Catches a tap beside the panel about a wish, and closes the panel.</summary>
    [Bound] SceneObject _node_btn_hide_upgrade = null!;
    [Bound] SceneObject _return_btn = null!;
    [Bound] UINav _nav = null!;

    /// <summary>Lies over the gems' tab until they are open.</summary>
    [Bound] Button _btn_tab_lock = null!;
    [Bound] UIGoddessWishGem _ui_gem = null!;

    static GUserData Player => GUserData.Instance;
    static GDataGoddessWish Wishes => GConfigData.Instance.DGoddessWish;

    protected override void Created()
    {
        base.Created();
        _nav.ActionClick = OnNavSwitch;
        _btn_tab_lock.Clicked.Add(static () => FeatureAccess.Refuse(DataUnlockInfoID.GoddessWishGem));
        Listen<DataUnlockInfoID>(GEventKey.E_UNLOCK_UNLOCK_ID, id =>
        {
            if (id == DataUnlockInfoID.GoddessWishGem) _btn_tab_lock.Object.Active = false;
        });
        Listen(GEventKey.E_UPDATE_PLAYER_LEVEL, PlayerLevelAction);
        Listen(GEventKey.E_LANGUAGE_SET, () =>
        {
            foreach (var item in _items.Values) item.ShowName();
        });
        _upgrade.ActionUpgrade = UpgradeAction;
        BuildTree();
    }

    void BuildTree()
    {
        int rows = 0;
        _row_items.Show([.. Wishes.PlayerLevelIDs.OrderByDescending(static row => row.Key)], (row, wishes) =>
        {
            row.UpdateData(wishes.Key, wishes.Value);
            row.Object.Rect!.Offset = new(0, -_top - _item_height * (0.5f + rows++));
            foreach (var item in row.Items)
            {
                _items[item.ID] = item;
                item.ActionClick = ClickItem;
            }
        });
        _scroll_rect.Content.Rect!.Height = _top + _item_height * rows + _bottom;
        foreach (var row in _row_items.Cells)
        {
            row.Object.SiblingIndex = 0; // so that lines lie over the rows that they lead down to
            foreach (var item in row.Items) item.AddConditionLines(id => _items[id]);
            row.IsCanUpdate(row.Items.Exists(static item => item.IsCanUpgrade && !Wishes.IsAdvanced(item.ID)));
        }
    }

    public override void Open(object? value)
    {
        base.Open(value);
        Player.SyncServer();
        HideUpgrade();
        _btn_tab_lock.Object.Active = !FeatureAccess.IsUnlock(DataUnlockInfoID.GoddessWishGem);
        _nav.Clickitems(IsComingBack ? _nav.CurrentKey : TabWishes);
        if (_node_wishes.Active) Post(GEventKey.E_UI_OPENWISH); // guides point at wishes
        PlayerLevelAction();
        if (IsGuided(UserData.EventType.GuideBootcamp) || IsGuided(UserData.EventType.GuideGoddessAddHeroSeat))
            _scroll_rect.VerticalPosition = 0;
        Later(LatencyLocate, 0.1f);

        static bool IsGuided(UserData.EventType guide) => Player.DPlayer.EventNumber(guide) == 0;
    }

    protected override void DoClose() => HideUpgrade();

    void OnNavSwitch(int key)
    {
        _node_wishes.Active = key == TabWishes;
        HideUpgrade();
        if (key == TabWishes) _ui_gem.Close();
        else _ui_gem.Open();
    }

    /// <summary>Unlocks the wishes that the player's level opens.</summary>
    void PlayerLevelAction()
    {
        foreach (var item in _items.Values) item.CheckUnlock();
    }

    /// <summary>Scrolls to the first wish that is not granted yet, great wishes aside.</summary>
    void LatencyLocate()
    {
        foreach (int id in Wishes.NormalIDs)
            if (!_items[id].IsFinished)
            {
                Locate(_items[id]);
                return;
            }
    }

    void Locate(UIGoddessWishItem item) => _scroll_locate.VerticaLocateReverse(-item.Object.Parent!.Rect!.Offset.Y);

    void ClickItem(UIGoddessWishItem item)
    {
        _upgrade.Show(item);
        _node_btn_hide_upgrade.Active = true;
    }

    void HideUpgrade()
    {
        _upgrade.EnabelShow(false);
        _node_btn_hide_upgrade.Active = false;
    }

    void OnClickHideUpgrade() => HideUpgrade();

    void UpgradeAction(int id) => Player.DGoddessWish.GWItemUpgrade(id, () =>
    {
        ZRAudio.Instance.PlayEffect(GAudioKey.E_UPGRADE_BLESS_TREE_SUCCESS);
        HideUpgrade();
        var item = _items[id];
        item.UpdateUserData();
        if (id == FirstWish) Later(GuideWish2, 0.2f);
        if (id == SeatWish) Later(GuideWish1, 0.2f);
        Player.DTask.TaskEvent(DataTaskTargetType.Talent, 1, id, 1);
        LatencyLocate();
        foreach (var next in item.NextItems) next.CheckConditionLineState();
        Later(UpdateArrows, 0.1f); // the price leaves the bag after this
        Post(GEventKey.E_HERO_COUNT);
    });

    void UpdateArrows()
    {
        foreach (var item in _items.Values) item.SetUpdateArrow();
    }

    // What the guides ask for.
    public SceneObject? GetRectBtn(int id)
    {
        if (!_items.TryGetValue(id, out var item)) return null;
        Locate(item);
        return item.Object;
    }

    public bool IsItemCanUpdate(int id) => _items[id].IsCanUpgrade;
    public SceneObject GetRectBtnConfirm() => _upgrade.ButtonUpgrade;

    public SceneObject GetReTurn()
    {
        UIBootScreenBtn.Mark(_return_btn, GEventKey.E_GUIDE_BTN_GODDESS_RETURN);
        return _return_btn;
    }

    public bool IsEnoughToUpgrade(int id) => Wishes.Info(id).Cost.TrueForAll(static cost => Player.DItem.IsItemEnough(cost.type, cost.num));

    void GuideWish1()
    {
        Post(GEventKey.E_UI_INTERFSACE_GUID_GO_ON, UserData.EventType.GuideBootcamp);
        Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnGoddessAddReturn");
    }

    void GuideWish2() => Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, "BtnAddHp");
}
