using Mosslight.Engine;

/// <summary>The button of one tab: its name, picture, lock and red dot.</summary>
public class NodeTabItem : GameBehaviour
{
    public enum AnimType
    {
        None = 0,

        /// <summary>The picture of the chosen tab stands a little higher.</summary>
        MoveLine = 1,
    }

    public readonly record struct Param(string TabName, string IconKey, DataUnlockInfoID UnlockID);

    static readonly Colour gold = new(0xFF, 0xE2, 0x7A);

    const float Rise = 30, RiseTime = 0.2f;

    Action<int>? _action_click;
    DataUnlockInfoID _unlock_id;
    int _index;
    bool _is_show_red;
    float _pos_icon_original;
    bool isRaised;
    AnimType _anim_type;

    [Bound] UILanguageTMP _text_name = null!;
    [Bound] Image _img_icon = null!;
    [Bound] Button _btn_click = null!;
    [Bound] SceneObject _img_lock = null!;
    [Bound] SceneObject _red_dot = null!;

    /// <summary>Covers a locked tab and says how to open it.</summary>
    [Bound] Button _btn_lock = null!;

    /// <summary>Whether this tab is the chosen one, whose name is gold.</summary>
    public bool IsChosen { set => _text_name.Get<Text>()!.Colour = value ? gold : Colour.White; }

    /// <summary>The object into which the mark of the chosen tab is put.</summary>
    public SceneObject ChosenBgParent => _btn_click.Object;

    protected override void Created()
    {
        _pos_icon_original = _img_icon.Object.Position.Y;
        _btn_click.Clicked.Add(() => _action_click?.Invoke(_index));
        _btn_lock.Clicked.Add(OnLockClick);
    }

    public void SetData(int index, Param param, Action<int> click)
    {
        (_index, _action_click, _unlock_id) = (index, click, param.UnlockID);
        _text_name.SetKey(param.TabName);
        _text_name.Refresh();
        _img_icon.Sprite = GSpriteAtlas.Instance.Icon(param.IconKey);
        _img_icon.Object.Active = _img_icon.Sprite != null;
        bool isLocked = _unlock_id != 0 && !GUserData.Instance.DUnlock.IsUnlock(_unlock_id);
        _img_icon.Grey = isLocked ? 1 : 0;
        _img_lock.Active = isLocked;
        _btn_lock.Object.Active = isLocked;
        _red_dot.Active = _is_show_red;
        Show();
    }

    public void SetAnimType(AnimType type) => _anim_type = type;
    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;
    public void ShowRedDot() => _red_dot.Active = _is_show_red = true;
    public void HideRedDot() => _red_dot.Active = _is_show_red = false;
    public void PlayAnim() => isRaised = _anim_type == AnimType.MoveLine;
    public void PlayAnimBack() => isRaised = false;

    protected override void LateStep()
    {
        var at = _img_icon.Object.Position;
        float target = _pos_icon_original + (isRaised ? Rise : 0), left = target - at.Y;
        if (left == 0) return;
        float way = Rise / RiseTime * Runtime.Clock.RealDelta;
        _img_icon.Object.Position = at with { Y = MathF.Abs(left) <= way ? target : at.Y + MathF.CopySign(way, left) };
    }

    void OnLockClick() => FeatureAccess.Refuse(_unlock_id);
}
