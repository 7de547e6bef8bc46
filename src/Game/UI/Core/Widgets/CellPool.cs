using System.Runtime.InteropServices;
using Mosslight.Engine;

/// <summary>
/// Cells that repeat: rows of a list, tabs, rewards. The template holds one cell as a pattern; as many copies as are needed stand
/// beside it and are kept for the next time.
/// </summary>
public sealed class CellPool<T> : IMadeFrom where T : Component
{
    readonly T pattern;
    readonly List<T> cells = [];

    public CellPool(T pattern)
    {
        this.pattern = pattern;
        pattern.Object.Active = false;
    }

    object IMadeFrom.Source => pattern;

    /// <summary>The object that holds all cells.</summary>
    public SceneObject Parent => pattern.Object.Parent!;

    /// <summary>How many are shown.</summary>
    public int Count { get; private set; }

    public T this[int index] => index < Count ? cells[index] : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Shows this many cells and hides the others.</summary>
    public void Show(int count)
    {
        while (cells.Count < count) cells.Add(Make());
        for (int i = 0; i < cells.Count; i++) cells[i].Object.Active = i < count;
        Count = count;
    }

    /// <summary>Shows a cell for every row, but none for what only newer tables know: they come with the next start.</summary>
    public void Show<TRow>(IReadOnlyList<TRow> rows, Action<T, TRow> fill)
    {
        Show(rows.Count);
        for (int i = 0; i < rows.Count; i++)
            try { fill(cells[i], rows[i]); }
            catch (KeyNotFoundException e)
            {
                cells[i].Object.Active = false;
                Log.Error($"A cell of {Parent.Name} cannot be shown", e);
            }
    }

    /// <summary>Shows one more cell.</summary>
    public T Add()
    {
        Show(Count + 1);
        return cells[Count - 1];
    }

    public ReadOnlySpan<T> Cells => CollectionsMarshal.AsSpan(cells)[..Count];

    T Make()
    {
        var copy = pattern.Object.Copy();
        copy.SiblingIndex = pattern.Object.SiblingIndex + cells.Count + 1;
        copy.Active = true;
        return copy.Get<T>()!;
    }
}
