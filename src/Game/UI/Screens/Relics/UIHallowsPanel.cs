using Mosslight.Engine;

/// <summary>What all panels about one relic show.</summary>
public abstract class UIHallowsPanel : GameBehaviour
{
    [Bound] Image _icon = null!;
    [Bound] Text _name = null!;

    protected static GConfigData Config => GConfigData.Instance;

    protected DataHallowSortItem _SortItem { get; private set; } = null!;

    /// <summary>The ID of the relic, and also of its item in the bag.</summary>
    protected int _ID => _SortItem.dataHallowsItem.ID;

    public void Open(DataHallowSortItem relic)
    {
        _SortItem = relic;
        _icon.Sprite = Config.DItem.IconSprite(_ID);
        _name.Content = Config.DLanguage.GetString(Config.DItem.Info(_ID).Name);
        Object.Appear();
        ShowDetail();
    }

    public void Close() => Object.Vanish();

    protected abstract void ShowDetail();

    /// <summary>
    /// Celebrates what the server has granted, and enters it into the player's data. The player may have closed the window by then.
    /// </summary>
    protected static void Take(HallowPostInfo gain)
    {
        Post(GEventKey.E_OPEN_HALLOWS_UPGRADE_SUCCESS, gain);
        Config.DHallows.UpGrade(gain.sortItem.dataHallowsItem.ID, gain.type); // after the event, which still shows the old levels
    }

    protected static int Owned(int item) => GUserData.Instance.DItem.ItemValue(item);

    protected static void ShowAll(SceneObject[] nodes, bool isShow)
    {
        foreach (var node in nodes) node.Active = isShow;
    }

    /// <summary>Writes what there is and what is needed, in red when it is too little.</summary>
    protected static void ShowPrice(Text text, int owned, int price)
    {
        text.Content = $"{owned.Short()}/{price.Grouped()}";
        text.Colour = owned >= price ? GConfig.Instance.ColorAttrAdditionPositive : GConfig.Instance.ColorAttrAdditionNegative;
    }
}
