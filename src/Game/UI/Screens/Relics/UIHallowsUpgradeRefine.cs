using Mosslight.Engine;

/// <summary>The panel in which the player refines a relic, for dust.</summary>
public class UIHallowsUpgradeRefine : UIHallowsPanel
{
    /// <summary>The item that refining takes.</summary>
    [Bound] int _consume_id;

    [Bound] Text _level_before = null!;
    [Bound] Text _level_after = null!;
    [Bound] Text _desc_refine = null!;
    [Bound] Text _before_refine = null!;
    [Bound] Text _after_refine = null!;
    [Bound] Text _consume = null!;
    [Bound] UIRewardItem _item = null!;
    [Bound] Button _btn_up = null!;

    /// <summary>The parts shown while there is a next level, and those shown at the highest level.</summary>
    [Bound] SceneObject[] _normal_obj_arr = [], _max_obj_arr = [];

    int price;

    protected override void ShowDetail()
    {
        int level = _SortItem.hallowsData.refiningLevel;
        bool isMax = level >= Config.DHallowsDevelop._max_refine_level;
        ShowAll(_normal_obj_arr, !isMax);
        ShowAll(_max_obj_arr, isMax);
        _desc_refine.Content = RelicTexts.AttributeName(_SortItem);
        _level_before.Content = $"{level}";
        _before_refine.Content = RelicTexts.Refined(_SortItem, level);
        if (isMax) return;
        _level_after.Content = $"{level + 1}";
        _after_refine.Content = RelicTexts.Refined(_SortItem, level + 1);
        RelicTexts.Price(_SortItem, isStar: false, out price);
        _item.UpdateData(_consume_id, 0);
        ShowPrice(_consume, Owned(_consume_id), price);
        _btn_up.LooksOff = Owned(_consume_id) < price;
    }

    public void UpRefine()
    {
        if (Owned(_consume_id) < price)
        {
            PlayerTip.ShowLack(_consume_id);
            return;
        }
        var refined = new HallowPostInfo(HallowPostInfo.Refine, _SortItem);
        GUserData.Instance.DHallows.ServerRiseRefine(_ID, () => Take(refined));
    }
}
