using Mosslight.Engine;

/// <summary>The panel in which the player raises a relic by a star, for copies of it.</summary>
public class UIHallowsUpgradeStar : UIHallowsPanel
{
    [Bound] UIStarRow _star_before = null!;
    [Bound] UIStarRow _star_after = null!;
    [Bound] Text _desc_star_before = null!;
    [Bound] Text _desc_star_end = null!;
    [Bound] Text _consume = null!;
    [Bound] UIRewardItem _item = null!;
    [Bound] Button _btn_up = null!;

    /// <summary>The parts shown while the relic can gain a star, and those shown when it has all stars.</summary>
    [Bound] SceneObject[] _normal_obj_arr = [], _max_obj_arr = [];

    protected override void ShowDetail()
    {
        int star = _SortItem.hallowsData.starLevel;
        bool isMax = star >= Config.DHallowsDevelop._max_star_level;
        ShowAll(_normal_obj_arr, !isMax);
        ShowAll(_max_obj_arr, isMax);
        _star_before.Show(star);
        _desc_star_before.Content = RelicTexts.Effect(_SortItem, star);
        _desc_star_end.Content = isMax ? "" : RelicTexts.Effect(_SortItem, star + 1);
        if (isMax) return;
        _star_after.Show(star + 1);
        RelicTexts.Price(_SortItem, isStar: true, out int price);
        _item.UpdateData(_ID, 0);
        ShowPrice(_consume, Owned(_ID), price);
        _btn_up.LooksOff = Owned(_ID) < price;
    }

    /// <summary>Asks the server for the next star. Whether the copies are enough is for the server to say.</summary>
    public void UpStar()
    {
        var raised = new HallowPostInfo(HallowPostInfo.Star, _SortItem);
        GUserData.Instance.DHallows.ServerRiseStar(_ID, () => Take(raised));
    }
}
