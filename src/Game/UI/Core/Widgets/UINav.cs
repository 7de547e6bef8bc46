using Mosslight.Engine;

/// <summary>A bar of tabs, of which one is chosen. They are numbered from 1.</summary>
public class UINav : Component
{
    readonly List<UINavItem> _items = [];

    [Bound] public int CurrentKey { get; set; } = 1;

    /// <summary>Called with a tab's number when it is chosen, also if it was the current one already.</summary>
    public Action<int>? ActionClick;

    protected override void Started()
    {
        Object.GetAll(_items);
        for (int i = 0; i < _items.Count; i++)
        {
            _items[i].Key = i + 1;
            _items[i].ActionClick = Clickitems;
        }
        Show();
    }

    public void Clickitems(int key)
    {
        CurrentKey = key;
        Show();
        ActionClick?.Invoke(key);
    }

    void Show()
    {
        foreach (var item in _items) item.UpdateItemState(item.Key == CurrentKey);
    }
}
