using Mosslight.Engine;

/// <summary>Pieces to choose from: what is worn comes first, then the higher score. Bare places fill up the rows.</summary>
public class UIEquipList : Component
{
    [Bound] CellPool<UIEquipItem> _items = null!;
    [Bound] CellPool<Image> _slots = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] int _columns = 5;

    /// <summary>Rows that are there at least.</summary>
    [Bound] int _rows = 3;

    public Action<UIEquipItem>? OnClick { get; set; }
    public int Count => _items.Count;
    public ReadOnlySpan<UIEquipItem> Items => _items.Cells;
    public UIEquipItem this[int index] => _items[index];

    public void UpdateItems(List<int> ids)
    {
        foreach (var item in Items) item.ResetHide();
        var sorted = ids.OrderByDescending(UIEquipItem.SortPriority).ToList();
        _items.Show(sorted, (item, id) =>
        {
            item.OnClick ??= chosen => OnClick?.Invoke(chosen);
            item.UpdateData(id, true);
            item.UpdateEquip();
        });
        for (int i = 0; i < Count; i++) this[i].Object.SiblingIndex = i;
        int rows = Math.Max(_rows, (Count + _columns - 1) / _columns);
        _slots.Show(rows * _columns - Count);
    }

    public void ScrollToTop() => _scroll.VerticalPosition = 1;

    /// <summary>Lets the view begin with the row of a piece, as far as the list is long enough.</summary>
    public void ScrollTo(int index) => _scroll.BeginWith(index / _columns, (Count + _slots.Count) / _columns);

    /// <summary>Marks one piece as chosen, and no other.</summary>
    public void Select(UIEquipItem? chosen)
    {
        foreach (var item in Items) item.ShowSel(item == chosen);
    }
}
