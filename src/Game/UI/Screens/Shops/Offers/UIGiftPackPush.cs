using Mosslight.Engine;

/// <summary>Packs that are offered for a short time after a success, such as a new level or hero. The newest comes first.</summary>
public class UIGiftPackPush : UIBase
{
    [Bound] ScrollView _scroll_rect_tab = null!;
    [Bound] CellPool<NodeTabItem> _node_tab_template = null!;
    [Bound] SceneObject _bg_choose = null!;
    [Bound] UIGiftPackPushInfo _node_info_template = null!;

    List<int> _offers = [];

    static GConfigData Config => GConfigData.Instance;

    protected override void Started()
    {
        Listen(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE, () =>
        {
            if (IsSelf) RefreshView();
        });
        Listen<List<UserData.Item>>(GEventKey.E_GIFT_PACK_PUSH_PURCHASE_FINISH, OnGiftPackPushPurchaseFinish);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        RefreshView();
    }

    void RefreshView()
    {
        _offers = GUserData.Instance.DGiftPackPush.GetIdList();
        if (_offers.Count == 0)
        {
            Close();
            return;
        }
        _node_tab_template.Show(_offers.Count);
        for (int i = 0; i < _offers.Count; i++)
        {
            var pack = Config.DGiftPackPush.Info(_offers[i]);
            _node_tab_template[i].SetData(i, new(pack.Name, Icon(pack), DataUnlockInfoID.None), OnTabClick);
        }
        OnTabClick(0);
        _scroll_rect_tab.HorizontalPosition = 0;
    }

    static string Icon(DataGiftPackPushItem pack) => pack.Type switch
    {
        _ when pack.HeroId != 0 => Config.DHero.Icon(pack.HeroId),
        GiftPackPushType.TeamLevel => "xs_3",
        GiftPackPushType.UnlockFog => "ft_map",
        _ => "ft_hero_list",
    };

    void OnTabClick(int index)
    {
        for (int i = 0; i < _node_tab_template.Count; i++) _node_tab_template[i].IsChosen = i == index;
        _bg_choose.SetParent(_node_tab_template[index].ChosenBgParent, keepWorld: false);
        _node_info_template.SetData(Config.DGiftPackPush.Info(_offers[index]));
    }

    /// <summary>Takes a bought pack off the list, and gives the player what was in it.</summary>
    void OnGiftPackPushPurchaseFinish(List<UserData.Item> gifts)
    {
        if (IsSelf) RefreshView();
        PurchaseGifts.Take(gifts);
        Post(GEventKey.E_GIFT_PACK_PUSH_COUNT_CHANGE); // the main screen's button may have to go
    }
}
