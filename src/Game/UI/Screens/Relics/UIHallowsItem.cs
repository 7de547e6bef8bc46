using Mosslight.Engine;

/// <summary>A relic in the collection; one that is not found yet stands grey.</summary>
public class UIHallowsItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_found = null!;
    [Bound] Sprite _sprite_missing = null!;
    [Bound] Image _quality = null!;
    [Bound] Image _badge = null!;
    [Bound] Image _icon = null!;
    [Bound] Text _name_text = null!;
    [Bound] UIStarRow _node_stars = null!;
    [Bound] SceneObject _node_missing = null!;

    /// <summary>Says that there are enough copies for a star.</summary>
    [Bound] SceneObject _node_red_dot = null!;

    public DataHallowSortItem item { get; private set; } = null!;

    public void InitData(DataHallowSortItem relic)
    {
        item = relic;
        var (config, row, isFound) = (GConfigData.Instance, relic.dataHallowsItem, relic.isGet);
        var look = config.QualityIcon(isFound ? row.Quality : DataQuality.White);
        _bg.Sprite = isFound ? _sprite_found : _sprite_missing;
        _quality.Sprite = GSpriteAtlas.Instance.Icon(look.HallowQua);
        _badge.Sprite = GSpriteAtlas.Instance.Icon(look.HeroCardTop);
        _badge.Object.Active = _badge.Sprite != null;
        _icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        _icon.Grey = isFound ? 0 : 1;
        _name_text.Content = config.DLanguage.GetString(row.Name);
        _node_stars.Show(isFound ? relic.hallowsData.starLevel : 0);
        _node_missing.Active = !isFound;
        _node_red_dot.Active = CanGainStar(relic);
    }

    /// <summary>Whether the player has the relic, and enough copies for its next star.</summary>
    public static bool CanGainStar(DataHallowSortItem relic) => relic.isGet && RelicTexts.Price(relic, isStar: true, out int price)
        && GUserData.Instance.DItem.ItemValue(relic.dataHallowsItem.ID) >= price;

    public void OnClickHandle() => Post(GEventKey.E_OPEN_HALLOWS_DETAIL, item);
}
