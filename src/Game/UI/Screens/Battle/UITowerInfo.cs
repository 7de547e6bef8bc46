using Mosslight.Engine;

/// <summary>The floors of one tower around the next one to fight, the lowest at the bottom.</summary>
public class UITowerInfo : UIBase
{
    [Bound] int _show_num = 10;
    [Bound] Text _text_name = null!;
    [Bound] SceneObject _btn_challenge = null!, _text_last = null!;
    [Bound] ScrollView _scroll = null!;
    [Bound] CellPool<UITowerInfoItem> _rows = null!;

    UITowerInfoItem? _item_current;

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is not DataTowerType type) return;
        _text_name.Content = GConfigData.Instance.DLanguage.GetString($"tower_type_{(int)type}");
        UpdateData(type);
    }

    public void UpdateData(DataTowerType type)
    {
        int next = GUserData.Instance.DTower.TowerFloor(type), max = GConfigData.Instance.DTower.MaxFloor(type);
        _btn_challenge.Active = next < max;
        _text_last.Active = next == max; // only a click on its row leads there
        int first = TowerFloors.First(next, max, _show_num);
        _item_current = null;
        _rows.Show(_show_num);
        for (int i = 0; i < _show_num; i++)
        {
            var row = _rows[_show_num - 1 - i];
            int floor = first + i;
            var state = floor == next ? UITowerInfoItem.ItemState.Current
                : floor > next ? UITowerInfoItem.ItemState.Lock : UITowerInfoItem.ItemState.Cleared;
            row.UpdateData(type, floor, state);
            if (floor == next) _item_current = row;
        }
        Later(LatencyLocate, 0.033f); // once the rows have their places
    }

    void LatencyLocate()
    {
        int index = _item_current == null ? 0 : _rows.Cells.IndexOf(_item_current);
        _scroll.VerticalPosition = 1 - (float)index / Math.Max(1, _show_num - 1);
    }

    void OnClickChallenge() => _item_current?.OnClick();
}
