using Mosslight.Engine;

/// <summary>The list in which the player chooses the gem for a slot.</summary>
public class UIGoddessWishGemInlayView : GameBehaviour
{
    /// <param name="IsAlreadyHasGem">Whether the slot holds a gem, which the new one would replace.</param>
    /// <param name="ActionRefresh">Called with the slot and its new gem.</param>
    public sealed record Param(bool IsAlreadyHasGem, DataGemSlotItem GemSlotConfig, Action<int, int> ActionRefresh);

    [Bound] CellPool<GemInlayItem> _node_gem_info_template = null!;

    Param _param = null!;

    public void Open(Param param)
    {
        _param = param;
        Object.Appear();
        // Upgraded gems are listed while the player has any: they have made room for others.
        var gems = GConfigData.Instance.DGem.DataList.FindAll(gem => param.GemSlotConfig.AcceptQuality.Contains(gem.Quality)
            && (gem.Lv == 1 || GUserData.Instance.DItem.ItemValue(gem.ID) > 0));
        _node_gem_info_template.Show(gems, (item, gem) => item.SetData(gem, param.IsAlreadyHasGem, Choose));
    }

    public void Close() => Object.Vanish();

    void Choose(int gem)
    {
        if (!_param.IsAlreadyHasGem)
        {
            Inlay(gem);
            return;
        }
        var language = GConfigData.Instance.DLanguage;
        Post(GEventKey.E_UI_TIP_CONFIRM, new UIConfirm.Data
        {
            Title = language.GetString("text_tip"),
            Content = language.GetString("gem_inlay_replace_tip"),
            ActionConfirm = UIConfirm.IfYes(() => Inlay(gem)),
        });
    }

    void Inlay(int gem)
    {
        var (player, param) = (GUserData.Instance, _param);
        if (player.DItem.ItemValue(gem) <= 0)
        {
            PlayerTip.Show("gem_not_enough");
            return;
        }
        player.DGem.GemMosaic(gem, param.GemSlotConfig.ID, (_, changes) =>
        {
            player.DoReward(changes);
            if (_param == param) Close(); // a late answer may find the list of another slot
            param.ActionRefresh(param.GemSlotConfig.ID, gem);
        });
    }
}
