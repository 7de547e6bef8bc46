using Mosslight.Engine;

/// <summary>The panel in which the player upgrades the gem of a slot, level by level.</summary>
public class UIGoddessWishGemUpgradeView : GameBehaviour
{
    /// <param name="ActionRefresh">Called with the slot and its new gem.</param>
    public sealed record Param(DataGemSlotItem GemSlotConfig, DataGemItem GemConfig, Action<int, int> ActionRefresh);

    [Bound] UIRewardItem _reward_item_final = null!;
    [Bound] Text _text_level_final = null!;
    [Bound] UIRewardItem _reward_item_before = null!;
    [Bound] Text _text_level_before = null!;
    [Bound] UIRewardItem _reward_item_after = null!;
    [Bound] Text _text_level_after = null!;
    [Bound] CellPool<GemGrowthLine> _node_attr_template = null!;
    [Bound] UIConsumeNode _consume_node = null!;
    [Bound] Button _btn_upgrade = null!;

    /// <summary>The parts shown while the gem has a next level, and those shown when it has none.</summary>
    [Bound] SceneObject[] _node_next = [], _node_final = [];

    Param _param = null!;
    DataGemItem _gem_config = null!;
    DataGemItem? _new_gem_config;

    static GConfigData Config => GConfigData.Instance;

    /// <summary>Hides how much ore the player has. It is so much that only the cost matters.</summary>
    protected override void Created() => _consume_node.SetItemNotShowOwnNum([KnownItem.Ore]);

    public void Open(Param param)
    {
        (_param, _gem_config) = (param, param.GemConfig);
        Object.Appear();
        Refresh();
    }

    public void Close() => Object.Vanish();

    void Refresh()
    {
        bool isNext = Config.DGem.TryGetInfo(_gem_config.Compose, out _new_gem_config);
        foreach (var node in _node_next) node.Active = isNext;
        foreach (var node in _node_final) node.Active = !isNext;
        if (isNext)
        {
            ShowGem(_reward_item_before, _text_level_before, _gem_config);
            ShowGem(_reward_item_after, _text_level_after, _new_gem_config!);
            _consume_node.ShowRewardTip([.. _new_gem_config!.CostGem, .. _new_gem_config.CostItem]);
            _btn_upgrade.LooksOff = !_consume_node.IsEnough();
        }
        else
        {
            _reward_item_final.UpdateData(_gem_config.ID, 0);
            _text_level_final.Content = Config.DLanguage.GetStringFormat("goddess_lv", _gem_config.Lv);
        }
        _node_attr_template.Show(_gem_config.Attr.Count);
        for (int i = 0; i < _gem_config.Attr.Count; i++) _node_attr_template[i].SetData(_gem_config.Attr[i], _new_gem_config?.Attr[i]);
    }

    static void ShowGem(UIRewardItem item, Text name, DataGemItem gem)
    {
        item.UpdateData(gem.ID, 0);
        name.Content = Config.DLanguage.GetString(Config.DItem.Info(gem.ID).Name);
    }

    /// <summary>Asks the server for the upgrade. Whether the player can pay is for the server to say.</summary>
    void OnUpgradeBtnClick()
    {
        var (param, next) = (_param, _new_gem_config!);
        GUserData.Instance.DGem.GemUpgrade(param.GemSlotConfig.ID, changes =>
        {
            GUserData.Instance.DoReward(changes);
            param.ActionRefresh(param.GemSlotConfig.ID, next.ID);
            if (_param != param) return;
            _gem_config = next;
            Refresh();
        });
    }
}
