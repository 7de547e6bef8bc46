using System.Numerics;
using Mosslight.Engine;

// Layouts can fit their object to the children they have. These give a content its size before its children are there, for lists that
// have to scroll to a row which is still to be made. Margins, gaps and cells are those of the layout.

public sealed class UIContentGrid : Component
{
    [Bound] GridLayout _layout = null!;
    [Bound] Vector2 _min_size;

    public RectPlace Content => _layout.Object.Rect!;

    /// <summary>Makes the content large enough for this many items, if the grid has a fixed number of rows or columns.</summary>
    public void UpdateSize(int items)
    {
        int count = Math.Max(1, _layout.Count), others = (items + count - 1) / count;
        if (_layout.Limit == GridLimit.Columns) UpdateRectSize(others, count);
        else if (_layout.Limit == GridLimit.Rows) UpdateRectSize(count, others);
        else Log.Info("Flexible未处理~");
    }

    public void UpdateRectSize(int rows, int columns)
    {
        var count = new Vector2(columns, rows);
        var gaps = _layout.Spacing * Vector2.Max(count - Vector2.One, Vector2.Zero);
        Content.Size = Vector2.Max(_layout.Cell * count + gaps + _layout.Margins.Size, _min_size);
    }
}

/// <summary>Fits the height of a grid's content to the number of its items. The width stays, as the grid is as wide as its view.</summary>
public sealed class UIGridLayoutGroup : Component
{
    [Bound] GridLayout _layout = null!;
    [Bound] int _columnNumber = 1;

    public RectPlace Content => _layout.Object.Rect!;

    public void HeightCount(int items)
    {
        int rows = (Math.Max(0, items) + _columnNumber - 1) / _columnNumber;
        Content.Height = _layout.Margins.Size.Y + _layout.Cell.Y * rows + _layout.Spacing.Y * Math.Max(0, rows - 1);
    }
}

public sealed class UIContentHorizontal : Component
{
    [Bound] HorizontalLayout _layout = null!;
    [Bound] float _item_width;

    /// <summary>The least width of the content. Children that need less stand where the layout's align puts them.</summary>
    [Bound] float _min_width;

    public RectPlace Content => _layout.Object.Rect!;

    public void UpdateWidth(int items) => UpdateWidth(_item_width * items, items);

    /// <param name="width">The width of all children together.</param>
    public void UpdateWidth(float width, int items) =>
        Content.Width = MathF.Max(_min_width, width + _layout.Spacing * Math.Max(0, items - 1) + _layout.Margins.Size.X);
}

public sealed class UIContentVertical : Component
{
    [Bound] VerticalLayout _layout = null!;
    [Bound] float _item_height, _min_height;

    public RectPlace Content => _layout.Object.Rect!;

    public void UpdateHeight(int items) => UpdateHeight(_item_height * items, items);

    /// <param name="height">The height of all children together.</param>
    public void UpdateHeight(float height, int items) =>
        Content.Height = MathF.Max(_min_height, height + _layout.Spacing * Math.Max(0, items - 1) + _layout.Margins.Size.Y);

    public void AddHeight(float height) => Content.Height += height;
}

/// <summary>A line of texts and pictures, as wide as all of them together.</summary>
public sealed class UILayoutTextImage : Component
{
    [Bound] HorizontalLayout _layout = null!;
    [Bound] UILayoutText[] _texts = [];
    [Bound] SceneObject[] _rects = [];

    public void UpdateLayout()
    {
        float width = _layout.Margins.Size.X + _layout.Spacing * Math.Max(0, _texts.Length + _rects.Length - 1);
        foreach (var text in _texts)
        {
            text.UpdateSize();
            width += text.Width;
        }
        foreach (var picture in _rects) width += picture.Rect!.Width;
        _layout.Object.Rect!.Width = width;
    }
}
