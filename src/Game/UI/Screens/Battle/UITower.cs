using Mosslight.Engine;

/// <summary>The window of the four towers. Not all are open every day, and the server tells which day it is.</summary>
public class UITower : UIBase
{
    [Bound] UITowerItem[] _items = [];

    public override void Open(object? value)
    {
        base.Open(value);
        foreach (var item in _items) item.Show();
        GUserData.Instance.UpdateServerTimestamp(() =>
        {
            if (this.Alive()) ShowToday();
        });
    }

    public override void TimeHasPassed() => ShowToday();

    void ShowToday()
    {
        foreach (var item in _items) item.UpdateOpenState(GUserData.Instance.DayOfWeek());
    }
}

/// <summary>One of the four towers: the floor reached, the days on which it is open, and the way in.</summary>
public class UITowerItem : Component
{
    [Bound] DataTowerType _type;
    [Bound] DataUnlockInfoID _lock_id;
    [Bound] Text _text_floor = null!, _text_days = null!, _text_closed = null!;
    [Bound] SceneObject _btn = null!, _node_closed = null!;
    [Bound] Image[] _greys = [];

    static GConfigData Config => GConfigData.Instance;

    public void Show()
    {
        int top = Math.Min(Config.DTower.MaxFloor(_type), Config.DParameter.Data.TowerMaxFloor);
        _text_floor.Content = Config.DLanguage.GetStringFormat("tower_floor", Math.Min(GUserData.Instance.DTower.TowerFloor(_type), top));
        if (Config.DParameter.TowerOpenTime(_type) is { } time) _text_days.Content = Names(time.Days);
    }

    /// <summary>Lists the names of the days from Monday on. Their numbers begin with Sunday.</summary>
    static string Names(List<int> days)
    {
        string[] names = Config.DLanguage.GetString("ui_weekdays").Split('|');
        return days.Count == names.Length ? Config.DLanguage.GetString("ui_every_day")
            : string.Join(" · ", days.OrderBy(static day => day == 0 ? 7 : day).Select(day => names[day]));
    }

    public void UpdateOpenState(int day)
    {
        if (Config.DParameter.TowerOpenTime(_type) is not { } time) return;
        bool isUnlocked = FeatureAccess.IsUnlock(_lock_id), isOpen = isUnlocked && time.Days.Contains(day);
        _text_closed.Content = isUnlocked ? Config.DLanguage.GetString("ui_closed_today") : LockText.Of(_lock_id);
        _btn.Active = isOpen;
        _node_closed.Active = !isOpen;
        foreach (var image in _greys) image.Grey = isOpen ? 0 : 1;
    }

    void OnClick() => UIManager.Instance.OpenUI(UIManager.UIName.TowerInfo, _type);
}
