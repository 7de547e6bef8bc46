using Mosslight.Engine;

/// <summary>Cells that show items. The layout of their object places them, in a row or in a grid.</summary>
public abstract class UIItemRow<T> : Component where T : UIRewardItem
{
    [Bound] CellPool<T> _items = null!;
    [Bound] bool _is_show_text = true;
    [Bound] bool _is_show_flowing_light;

    float _origin_width;

    public ReadOnlySpan<T> Items => _items.Cells;

    /// <summary>Shows or hides the amounts of all items, also of those added later.</summary>
    public void ShowText(bool isShow)
    {
        _is_show_text = isShow;
        foreach (var cell in Items) cell.ShowText(isShow);
    }

    /// <summary>Shows or hides the light around every item, also around those added later.</summary>
    public void SetItemFlowingLight(bool isShow)
    {
        _is_show_flowing_light = isShow;
        foreach (var cell in Items) cell.SetFlowingLight(isShow);
    }

    public void SetItemGray(bool isGrey)
    {
        foreach (var cell in Items) cell.SetGray(isGrey);
    }

    public void Clear() => _items.Show(0);

    protected override void Created() => _origin_width = Object.Rect!.Width;

    /// <summary>Makes the row as narrow as its cells, never wider than in its template.</summary>
    public void TrimWidth() => Object.Rect!.Width = MathF.Min(_origin_width, _items.Parent.Rect!.Width);

    public void ResetWidth() => Object.Rect!.Width = _origin_width;

    protected void Show<TRow>(IReadOnlyList<TRow> rows, Action<T, TRow> fill)
    {
        _items.Show(rows, fill);
        foreach (var cell in Items)
        {
            cell.ShowText(_is_show_text);
            cell.SetFlowingLight(_is_show_flowing_light);
            cell.SetGray(false);
        }
    }
}
