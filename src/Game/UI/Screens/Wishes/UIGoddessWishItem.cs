using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A wish in the tree. Three things decide its look, each for itself: the player's level (the lock), the wishes before it (the colour) and
/// its own level (the mark).
/// </summary>
public class UIGoddessWishItem : GameBehaviour
{
    [Bound] SceneObject _node_lock = null!;
    [Bound] SceneObject _upgrade_arrow = null!;
    [Bound] SceneObject _node_bg = null!;
    [Bound] SceneObject _node_bg_lock = null!;
    [Bound] Image _icon = null!;
    [Bound] SceneObject[] _node_finish = [];
    [Bound] Text _text_attri = null!;
    [Bound] CellPool<UIGoddessWishLine> _lines = null!;

    /// <summary>How many units from the wish's middle its lines to other wishes end.</summary>
    [Bound] float _reach = 60;

    DataGoddessWishItem _info = null!;

    static GUserData Player => GUserData.Instance;

    public int ID { get; private set; }

    /// <summary>The player level that unlocks the wish. It is also the wish's row in the tree.</summary>
    public int LockLevel => _info.PlayerLevel;
    public bool IsUnlock { get; private set; }

    /// <summary>Whether all wishes that have to be granted before this one are granted.</summary>
    public bool IsCanUpgrade { get; private set; }
    public int LevelCurrent { get; private set; }
    public int LevelMax => _info.Level;
    public bool IsFinished => LevelCurrent >= LevelMax;

    /// <summary>The wishes that can only be granted after this one.</summary>
    public List<UIGoddessWishItem> NextItems { get; } = [];
    public Action<UIGoddessWishItem>? ActionClick { get; set; }

    public void UpdateData(int id)
    {
        ID = id;
        var config = GConfigData.Instance;
        _info = config.DGoddessWish.Info(id);
        _icon.Sprite = GSpriteAtlas.Instance.Icon(_info.Icon);
        ShowName();
        CheckUnlock();
        UpdateUserData();
    }

    public void ShowName()
    {
        var config = GConfigData.Instance;
        _text_attri.Content = config.DGoddessWish.IsAdvanced(ID) ? config.DLanguage.GetString(_info.Name)
            : _info.RewardType == DataGoddessWishRewardType.Attribute
                ? "+" + config.DAttribute.AttributeString((DataAttributeType)_info.Param_1, _info.Param_2) : "";
    }

    /// <summary>Unlocks the wish if the player's level is high enough.</summary>
    public void CheckUnlock()
    {
        IsUnlock |= Player.DPlayer.Level >= LockLevel;
        _node_lock.Active = !IsUnlock;
        SetUpdateArrow();
    }

    /// <summary>Checks anew whether the wish is granted.</summary>
    public void UpdateUserData()
    {
        LevelCurrent = Player.DGoddessWish.WishLevel(ID);
        foreach (var node in _node_finish) node.Active = IsFinished;
        SetUpdateArrow();
    }

    /// <summary>Checks anew whether all wishes that must come before this one are granted.</summary>
    public void CheckConditionLineState()
    {
        if (IsCanUpgrade) return;
        IsCanUpgrade = true;
        foreach (var line in _lines.Cells)
        {
            line.CheckState();
            IsCanUpgrade &= line.IsUnlock;
        }
        _icon.Grey = IsCanUpgrade ? 0 : 1;
        _node_bg.Active = IsCanUpgrade;
        _node_bg_lock.Active = !IsCanUpgrade;
        SetUpdateArrow();
    }

    /// <summary>Shows an arrow if the wish can be made now. Of its price only the first item is checked.</summary>
    public void SetUpdateArrow() => _upgrade_arrow.Active = IsUnlock && IsCanUpgrade && !IsFinished
        && Player.DItem.ItemValue(_info.Cost[0].type) >= _info.Cost[0].num;

    /// <summary>Draws the lines to the wishes that must be granted before this one.</summary>
    public void AddConditionLines(Func<int, UIGoddessWishItem> find)
    {
        _lines.Show(_info.PreCondition, (line, condition) =>
        {
            var before = find(condition.ID);
            before.NextItems.Add(this);
            line.Condition = condition;
            var side = WishTree.SideTowards(before.Object.WorldPosition - Object.WorldPosition);
            line.Connect(Edge(side), Object.ToLocal(before.Object.ToWorld(before.Edge(WishTree.Opposite(side)))));
        });
        CheckConditionLineState();
    }

    Vector2 Edge(WishTree.Side side) => side switch
    {
        WishTree.Side.Right => new(_reach, 0),
        WishTree.Side.Top => new(0, _reach),
        WishTree.Side.Left => new(-_reach, 0),
        _ => new(0, -_reach),
    };

    void OnClick()
    {
        ActionClick?.Invoke(this);
        if (IsCanUpgrade && ID is UIGoddessWish.FirstWish or UIGoddessWish.SeatWish)
            Post(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, ID == UIGoddessWish.FirstWish ? "BtnHp" : "BtnReturn");
    }
}
