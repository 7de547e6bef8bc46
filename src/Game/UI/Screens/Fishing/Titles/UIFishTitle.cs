using Mosslight.Engine;

/// <summary>The angler's title. The player buys the next one here, once its conditions are met.</summary>
public class UIFishTitle : UIBase
{
    [Bound] CellPool<UITitleItem> _title_item = null!;
    [Bound] Text _probability = null!, _text_name = null!;
    [Bound] Image _title_img = null!;
    [Bound] SceneObject _node_btn_upgrade = null!, _node_btn_upgrade2 = null!;
    [Bound] UIRewardNode _cost_item = null!;
    [Bound] Button _btn_upgrade = null!;
    [Bound] UIFishTitleTip _ui_title_tip = null!;

    static GUserData Player => GUserData.Instance;

    public override void Open(object? value)
    {
        base.Open(value);
        Player.DFish.ServerTitle(() =>
        {
            if (this.Alive() && IsSelf) RefreshState();
        });
    }

    void RefreshState()
    {
        var data = Player.Data.TitleDatas;
        _title_item.Show(data.condition ?? [], static (cell, condition) => cell.Init(condition));
        _cost_item.ShowRewardTip(UserData.Item.FromNetList(data.cost));
        var row = GConfigData.Instance.DFishTitle.Info(data.title);
        _title_img.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        _title_img.Object.Active = true;
        _text_name.Content = GConfigData.Instance.DLanguage.GetString(row.LangeuageName);
        _probability.Content = FishTexts.Say("fish_title_probability", FishTexts.Percent(row.Promote), "%");
        _node_btn_upgrade.Active = !data.isMax;
        _node_btn_upgrade2.Active = data.isMax;
        _btn_upgrade.LooksOff = !data.canUpgrade;
    }

    void OnClickUpgrade() => Player.DFish.ServerUpgradeTitle(cost =>
    {
        FishTexts.ChangeBag(cost);
        if (!this.Alive() || !IsSelf) return;
        Close();
        _ui_title_tip.Init(Player.Data.TitleDatas.title);
    });
}
