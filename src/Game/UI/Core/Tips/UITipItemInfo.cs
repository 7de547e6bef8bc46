using System.Numerics;
using Mosslight.Engine;

/// <summary>A bubble beside an item's cell: what the item is and where it comes from.</summary>
public class UITipItemInfo : Component
{
    /// <summary>The area that the bubble stays in.</summary>
    [Bound] SceneObject _rect_self = null!;
    [Bound] SceneObject _rect_info = null!;

    // The two tips of the bubble, of which one points at the cell.
    [Bound] SceneObject _rect_top = null!;
    [Bound] SceneObject _rect_bottom = null!;

    [Bound] Text _text_name = null!;
    [Bound] Text _text_desc = null!;
    [Bound] Text _text_get_tip = null!;

    /// <summary>The gap between cell and bubble.</summary>
    [Bound] float _offest_y;

    /// <summary>The smallest gap between the bubble and the area's sides.</summary>
    [Bound] float _distance_x;

    SceneObject? cell;
    Vector2 area;

    public void UpdateInfo(UITip.ItemInfo info)
    {
        var language = GConfigData.Instance.DLanguage;
        var row = GConfigData.Instance.DItem.Info(info.ItemID);
        _text_name.Content = language.GetString(row.Name);
        _text_desc.Content = language.GetString(row.Desc);
        _text_get_tip.Content = language.GetString(row.Get);
        Object.Active = true;
        cell = info.Target;
        Place(cell);
    }

    protected override void Step()
    {
        if (area != _rect_self.Rect!.Size && cell.Alive()) Place(cell); // the window has another shape now
    }

    void Place(SceneObject target)
    {
        area = _rect_self.Rect!.Size;
        if (target.GetInParents<Canvas>() is not { } canvas) return;
        var cell = ZRTool.ScreenToLocal(canvas.ToScreen(target.ToWorld(target.Rect!.Local.Centre)), _rect_self);
        bool isBelow = cell.Y > 0;
        float away = target.Rect.Height / 2 + _offest_y;
        float most = (_rect_self.Rect.Width - _rect_info.Rect!.Width) / 2 - _distance_x;
        float x = Math.Clamp(cell.X, -most, most);

        _rect_info.Rect.Pivot = new(0.5f, isBelow ? 1 : 0);
        _rect_info.Rect.Offset = new(x, cell.Y + (isBelow ? -away : away));
        _rect_top.Active = isBelow;
        _rect_bottom.Active = !isBelow;
        foreach (var tip in (ReadOnlySpan<SceneObject>)[_rect_top, _rect_bottom])
            tip.Rect!.Offset = tip.Rect.Offset with { X = cell.X - x };
    }

    public void OnClickHide() => Object.Vanish();
}
