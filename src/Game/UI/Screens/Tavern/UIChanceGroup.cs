using System.Globalization;
using Mosslight.Engine;

/// <summary>The things of one quality, under their common chance.</summary>
public class UIChanceGroup : Component
{
    [Bound] Text _text_rate = null!;
    [Bound] CellPool<UIRewardItem> _items = null!;

    public void SetData(ChanceGroup group)
    {
        string share = (group.Share * 100).ToString("0.000", CultureInfo.InvariantCulture);
        _text_rate.Content = $"{GConfigData.Instance.DLanguage.GetString("divine_help_rate")}{share}%";
        _text_rate.Colour = GConfigData.Instance.QualityIcon(group.Quality).PackDetailColor;
        _items.Show(group.Items, static (cell, item) => cell.UpdateData(item, 0));
    }
}
