using Mosslight.Engine;

/// <summary>The wishes that open with a player level, side by side.</summary>
public class UIGoddessWishRowItem : Component
{
    [Bound] float ItemStartX = 200;
    [Bound] float ItemDistance = 200;

    /// <summary>How much further to the right great wishes stand.</summary>
    [Bound] float _great_offset = 50;

    /// <summary>How far to the right the last wish of a row may stand. Long rows begin further to the left.</summary>
    [Bound] float _last_x = float.PositiveInfinity;
    [Bound] Text _text_level = null!;
    [Bound] Image _img = null!;
    [Bound] Colour _light, _dark;
    [Bound] CellPool<UIGoddessWishItem> _items = null!, _great_items = null!;

    public int Level { get; private set; }
    public List<UIGoddessWishItem> Items { get; } = [];

    public void UpdateData(int level, IReadOnlyList<int> ids)
    {
        Level = level;
        _text_level.Content = $"{level}";
        var wishes = GConfigData.Instance.DGoddessWish;
        float first = MathF.Min(ItemStartX, _last_x - ItemDistance * (ids.Count - 1));
        foreach (int id in WishTree.Row(level, ids, wishes.IsAdvanced))
        {
            bool isGreat = wishes.IsAdvanced(id);
            var item = (isGreat ? _great_items : _items).Add();
            item.Object.Rect!.Offset = new(first + ItemDistance * Items.Count + (isGreat ? _great_offset : 0), 0);
            item.UpdateData(id);
            Items.Add(item);
        }
    }

    public void IsCanUpdate(bool isReached) => _img.Colour = isReached ? _light : _dark;
}
