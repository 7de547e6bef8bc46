using Mosslight.Engine;

/// <summary>Items side by side. The layout around the cells decides how wide the row becomes.</summary>
public abstract class UIItemRow<T> : Component where T : UIRewardItem
{
    [Bound] CellPool<T> _items = null!;
    [Bound] bool _is_show_text = true;
    [Bound] bool _is_show_flowing_light;

    public ReadOnlySpan<T> Items => _items.Cells;

    /// <summary>Shows or hides all amounts, also of cells to come.</summary>
    public void ShowText(bool isShow)
    {
        _is_show_text = isShow;
        foreach (var cell in Items) cell.ShowText(isShow);
    }

    /// <summary>Lights up all cells, also those to come, or darkens them.</summary>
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
