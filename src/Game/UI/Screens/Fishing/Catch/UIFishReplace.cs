using Mosslight.Engine;

/// <summary>Compares a catch with the player's pond fish of the same kind. The one with the higher comfort value stays, the other is sold.</summary>
public class UIFishReplace : UIBase
{
    /// <summary>The fish in the pond and the new catch, by their IDs in the fish table.</summary>
    public readonly record struct ReplaceFish(int OldItem, int NewItem);

    [Bound] FishReplaceSide _old = null!, _new = null!;
    [Bound] SceneObject _recycle_btn = null!, _reprease_btn = null!;

    /// <summary>The title, which tells whether the catch is better than the fish in the pond.</summary>
    [Bound] UILanguageTMP _title = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is ReplaceFish replace) Init(replace);
    }

    void Init(ReplaceFish replace)
    {
        var table = GConfigData.Instance.DFish;
        var (old, caught) = (table.Info(replace.OldItem), table.Info(replace.NewItem));
        _old.Init(old);
        _new.Init(caught);
        bool isFiner = caught.Comfort > old.Comfort;
        _recycle_btn.Active = !isFiner;
        _reprease_btn.Active = isFiner;
        _title.SetKey(isFiner ? "ui_a_finer_one" : "ui_another_one");
        _title.Refresh();
    }

    void OnClickReplace() => GUserData.Instance.DFish.ServerReplaceFish(Sold, Leave);
    void OnClickSell() => GUserData.Instance.DFish.ServerRecycleFish(Sold, Leave);

    void Sold(List<UserData.Item> sell)
    {
        var bag = GUserData.Instance.DItem;
        foreach (var item in sell)
        {
            bag.SetItemValueDelta(item.ID, item.Value, is_max_limit: false, is_event: true);
            if (item.Value > 0) TipFly(item, bag.ItemValue(item.ID));
        }
        Leave();
    }

    /// <summary>Closes the window once the player has decided, even if he does not wait for the answer: it has no other way out.</summary>
    void Leave()
    {
        if (this.Alive() && IsSelf) Close();
    }

    static void TipFly(UserData.Item item, int owned) => Post(GEventKey.E_UI_TIP_FLY_MUL, new UITip.FlyMulInfo(
        DataItemFlyTarget.FishPearl, item.ID, new(ZRTool.ScreenMiddle, 0), owned - item.Value, item.Value, owned));
}
