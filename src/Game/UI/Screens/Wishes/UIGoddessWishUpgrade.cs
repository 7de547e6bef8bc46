using Mosslight.Engine;

/// <summary>The panel below or above a pressed wish: what it brings and costs, and the button to make it.</summary>
public class UIGoddessWishUpgrade : Component
{
    /// <summary>
    /// How far the middle of the panel's pointed tip lies outside it. The tip covers the frame there, so that the two look like one piece.
    /// </summary>
    const float TipReach = 12;

    [Bound] Text _name = null!;
    [Bound] Text _desc = null!;
    [Bound] UIConsumeTip _consume_tip = null!;

    // One of the four is shown: the wish can be made, is granted, waits for others, or needs a higher player level.
    [Bound] Button _node_upgrade = null!;
    [Bound] SceneObject _node_get = null!;
    [Bound] SceneObject _node_not_enough = null!;
    [Bound] SceneObject _node_lock = null!;
    [Bound] Text _text_lock = null!;

    /// <summary>The tip that points at the wish, from the panel's upper edge or, turned round, from the lower one.</summary>
    [Bound] SceneObject _tip = null!;

    /// <summary>How far the panel stands from the wish's middle, and how far it keeps from the tree's edges.</summary>
    [Bound] float _distance = 134, _margin = 20;

    UIGoddessWishItem _goddessWishItem = null!;

    public int ID => _goddessWishItem.ID;
    public Action<int>? ActionUpgrade { get; set; }
    public SceneObject ButtonUpgrade => _node_upgrade.Object;

    public void Show(UIGoddessWishItem wish)
    {
        _goddessWishItem = wish;
        var (config, row) = (GConfigData.Instance, GConfigData.Instance.DGoddessWish.Info(wish.ID));
        _name.Content = config.DLanguage.GetString(row.Name);
        _desc.Content = config.DLanguage.GetString(row.Desc);
        _text_lock.Content = config.DLanguage.GetStringFormat("playerlv_need", row.PlayerLevel);
        _consume_tip.UpdateData(row.Cost.ConvertAll(static cost => new UserData.Item { ID = cost.type, Value = cost.num }), false);
        UpdateUserData();
        Place(wish.Object);
        Object.Appear();
    }

    /// <summary>Puts the panel below the wish, or above it where there is no room below.</summary>
    void Place(SceneObject wish)
    {
        var (size, room) = (Object.Rect!.Size, Object.Parent!.Rect!.Local);
        var at = Object.Parent.ToLocal(wish.WorldPosition);
        float down = _distance + size.Y / 2, side = (room.Width - size.X) / 2 - _margin;
        bool isBelow = at.Y - down - size.Y / 2 >= room.Min.Y;
        float x = Math.Clamp(at.X, room.Centre.X - side, room.Centre.X + side);
        Object.Position = new(x, at.Y + (isBelow ? -down : down));
        float edge = size.Y / 2 + TipReach;
        _tip.Position = new(at.X - x, isBelow ? edge : -edge);
        _tip.Rotation = isBelow ? 0 : 180;
    }

    void UpdateUserData()
    {
        bool isUnlocked = _goddessWishItem.IsUnlock, isGranted = _goddessWishItem.IsFinished;
        bool isOpen = isUnlocked && _goddessWishItem.IsCanUpgrade;
        _node_upgrade.Object.Active = isOpen && !isGranted;
        _node_upgrade.LooksOff = !_consume_tip.IsEnough();
        _node_get.Active = isOpen && isGranted;
        _consume_tip.Object.Active = !_node_get.Active;
        _node_not_enough.Active = isUnlocked && !isOpen;
        _node_lock.Active = !isUnlocked;
    }

    public void EnabelShow(bool isShow) => Object.Active = isShow;

    void OnClickUpgrade()
    {
        if (_consume_tip.IsEnough()) ActionUpgrade?.Invoke(ID);
        else PlayerTip.Show("lack_of_materials");
    }

    void OnclickGet() => ZREvents.Instance.PostEvent(GEventKey.E_UI_INTERFSACE_GUID_GO_ON, UserData.EventType.GuideBootcamp);
}
