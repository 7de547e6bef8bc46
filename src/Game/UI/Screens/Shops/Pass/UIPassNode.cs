using Mosslight.Engine;

/// <summary>All levels of the pass, and below them the gifts of the last one.</summary>
public class UIPassNode : Component
{
    [Bound] CellPool<UIPassItem> _content = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] UIRewardItem _ordinary_icon = null!;
    [Bound] UIRewardItem _advanced_icon = null!;
    [Bound] Text _text_level = null!;

    /// <summary>Whether the list has been scrolled to the player's level. That is done only once, so that it stays where he scrolls to.</summary>
    bool _is_placed;

    static Response.WarOrderData Record => GUserData.Instance.Data.PassInformation;

    public void Refresh()
    {
        if (Record.config is not { Count: > 0 } levels) return;
        _content.Show(levels, (row, level) => row.Init(level, Refresh));
        SetIcon(levels[^1]);
        if (_is_placed) return;
        _is_placed = true;
        _scroll.VerticalPosition = 1 - Math.Clamp((Record.level - 1) / (float)levels.Count, 0, 1);
    }

    void SetIcon(Response.WarOrderConfig last)
    {
        UIPassItem.ShowGifts(last, _ordinary_icon, _advanced_icon);
        _text_level.Content = GConfigData.Instance.DLanguage.GetStringFormat("pass_ui_reach_level_unlcok", last.Level);
    }
}
