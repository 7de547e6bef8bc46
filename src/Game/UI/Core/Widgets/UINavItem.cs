using Mosslight.Engine;

/// <summary>One tab of a <see cref="UINav"/>. The chosen one cannot be pressed.</summary>
public class UINavItem : GameBehaviour
{
    [Bound] Text _text = null!;
    [Bound] Colour _textNormalColor;
    [Bound] Colour _textSelectColor;
    [Bound] Button _button = null!;

    // Shown only while the tab is chosen, and only while it is not.
    [Bound] SceneObject? _node_select;
    [Bound] SceneObject? _node_normal;

    public int Key { get; set; }
    public Action<int>? ActionClick;

    public void UpdateItemState(bool isSelected)
    {
        _text.Colour = isSelected ? _textSelectColor : _textNormalColor;
        _button.Usable = !isSelected;
        if (_node_select != null) _node_select.Active = isSelected;
        if (_node_normal != null) _node_normal.Active = !isSelected;
    }

    public void OnClick() => ActionClick?.Invoke(Key);

    /// <summary>Tells the player that the tab's page is not open yet.</summary>
    public void FunctionNotOpen() => PlayerTip.Show("not_open");
}
