using Mosslight.Engine;

/// <summary>The buttons with which the player chooses the place of the body whose pieces are listed.</summary>
public class UIForgePosition : Component
{
    readonly List<UIForgePositionItem> _items = [];

    public DataEquipPosition CurrentPosition { get; private set; } = DataEquipPosition.Weapon;
    public Action<DataEquipPosition>? ActionClick { get; set; }

    protected override void Started()
    {
        Object.GetAll(_items);
        foreach (var item in _items)
        {
            item.ActionClick = ClickItem;
            item.UpdateSelect(CurrentPosition);
        }
    }

    public void Choose(DataEquipPosition position)
    {
        CurrentPosition = position;
        foreach (var item in _items) item.UpdateSelect(position);
    }

    void ClickItem(DataEquipPosition position)
    {
        Choose(position);
        ActionClick?.Invoke(position);
    }
}
