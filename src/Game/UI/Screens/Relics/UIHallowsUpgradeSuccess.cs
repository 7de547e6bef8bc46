using Mosslight.Engine;

/// <summary>Celebrates a relic's new star or refinement.</summary>
public class UIHallowsUpgradeSuccess : UIHallowsPanel
{
    [Bound] SceneObject _star_obj = null!;
    [Bound] UIStarRow _star_before = null!;
    [Bound] UIStarRow _star_after = null!;
    [Bound] Text _desc_star = null!;
    [Bound] SceneObject _refine_obj = null!;
    [Bound] Text _desc_refine = null!;
    [Bound] Text _before_refine = null!;
    [Bound] Text _after_refine = null!;

    int _type;

    public void Open(HallowPostInfo info)
    {
        _type = info.type;
        Open(info.sortItem);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_HERO_LEVEL_UP);
    }

    protected override void ShowDetail()
    {
        var levels = _SortItem.hallowsData;
        bool isStar = _type == HallowPostInfo.Star;
        _star_obj.Active = isStar;
        _refine_obj.Active = !isStar;
        if (isStar)
        {
            _star_before.Show(levels.starLevel);
            _star_after.Show(levels.starLevel + 1);
            _desc_star.Content = RelicTexts.Effect(_SortItem, levels.starLevel + 1);
            return;
        }
        _desc_refine.Content = RelicTexts.AttributeName(_SortItem);
        _before_refine.Content = RelicTexts.Refined(_SortItem, levels.refiningLevel);
        _after_refine.Content = RelicTexts.Refined(_SortItem, levels.refiningLevel + 1);
    }
}
