using Mosslight.Engine;

/// <summary>An item to gain: its picture in the frame of its quality, the amount and, for gear, its stars. A press explains it.</summary>
public class UIRewardItem : GameBehaviour
{
    [Bound] Image _quality = null!;
    [Bound] Image _badge = null!;
    [Bound] Image _icon = null!;
    [Bound] Text _number = null!;
    [Bound] SceneObject[] _node_stars = [];

    /// <summary>The part of the cell that pops in.</summary>
    [Bound] SceneObject _node = null!;

    /// <summary>A light around an item that stands out, such as one that can be taken now.</summary>
    [Bound] SceneObject? _flowing_light;

    public int ID { get; private set; }
    public int Number { get; private set; }

    /// <summary>
    /// Shows an item and its amount. A hero whom the player has already becomes the fragments that he gets, see <see cref="Gifts.Real"/>.
    /// </summary>
    /// <param name="isTaken">Whether the player has the item already. Then no hero becomes fragments.</param>
    public void UpdateData(int type, int num, bool isTaken = false)
    {
        if (!isTaken) (type, num) = Gifts.Real(type, num);
        (ID, Number) = (type, num);
        var config = GConfigData.Instance;
        var row = config.DItem.Info(type);
        var quality = config.QualityIcon(row.Quality);
        _quality.Sprite = GSpriteAtlas.Instance.Icon(quality.Pack);
        _badge.Sprite = GSpriteAtlas.Instance.Icon(quality.HeroCardTop);
        _badge.Object.Active = _badge.Sprite != null;
        _icon.Sprite = GSpriteAtlas.Instance.Icon(row.Icon);
        SetText(num == 0 ? "" : num.OnPicture());
        int stars = row.Type == DItemType.Equipped ? config.DEquip.Info(type).Star : 0;
        for (int i = 0; i < _node_stars.Length; i++) _node_stars[i].Active = i < stars;
    }

    public void SetText(string text) => _number.Content = text;
    protected void SetTextColour(Colour colour) => _number.Colour = colour;
    public void ShowText(bool isShow) => _number.Object.Active = isShow;
    public void SetFlowingLight(bool isShow)
    {
        if (_flowing_light != null) _flowing_light.Active = isShow;
    }

    public void SetGray(bool isGrey) => _icon.Grey = _quality.Grey = isGrey ? 1 : 0;

    /// <summary>Shows or hides the cell's content. The empty cell keeps its place, and the content pops in when it is shown.</summary>
    public void SetInside(bool isShown) => _node.Active = isShown;

    protected virtual void OnClick()
    {
        if (ID != 0 && UIManager.IsInitialized) Post(GEventKey.E_UI_TIP_ITEM, new UITip.ItemInfo(ID, Object));
    }
}
