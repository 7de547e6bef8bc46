using Mosslight.Engine;

/// <summary>What a relic does, with the buttons for refining it and for adding a star.</summary>
public class UIHallowsUpgradeDetail : UIHallowsPanel
{
    [Bound] UIStarRow _star = null!;
    [Bound] Text _text_refine_level = null!;
    [Bound] Text _attribute_desc = null!;
    [Bound] Text _effect_desc = null!;

    /// <summary>The buttons for upgrading the relic, shown only when it is found.</summary>
    [Bound] SceneObject[] _obj_list = [];

    /// <summary>Tells where to look for a relic that is not found yet.</summary>
    [Bound] SceneObject _missing = null!;

    protected override void ShowDetail()
    {
        var levels = _SortItem.hallowsData;
        ShowAll(_obj_list, _SortItem.isGet);
        _missing.Active = !_SortItem.isGet;
        _star.Show(levels.starLevel);
        _text_refine_level.Content = $"{levels.refiningLevel}";
        _attribute_desc.Content = RelicTexts.Attribute(_SortItem);
        _effect_desc.Content = RelicTexts.Effect(_SortItem, levels.starLevel);
    }

    public void OpenStar() => GoOn(GEventKey.E_OPEN_HALLOWS_STAR);
    public void OpenRefine() => GoOn(GEventKey.E_OPEN_HALLOWS_REFINE);

    void GoOn(EventKey<DataHallowSortItem> panel)
    {
        Post(panel, _SortItem);
        Object.Active = false;
    }
}
