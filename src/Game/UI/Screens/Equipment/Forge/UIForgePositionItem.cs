using Mosslight.Engine;

/// <summary>One place of the body; the chosen one is gold and cannot be pressed.</summary>
public class UIForgePositionItem : Component
{
    [Bound] DataEquipPosition _position;
    [Bound] SceneObject _node_select = null!;
    [Bound] Button _button = null!;

    public Action<DataEquipPosition>? ActionClick { get; set; }

    public void UpdateSelect(DataEquipPosition position)
    {
        _button.Usable = position != _position;
        _node_select.Active = position == _position;
    }

    public void OnClick() => ActionClick?.Invoke(_position);
}
