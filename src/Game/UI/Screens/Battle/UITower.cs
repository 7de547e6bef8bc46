using Mosslight.Engine;

/// <summary>The four towers. Not all are open every day, and the server's calendar counts.</summary>
public class UITower : UIBase
{
    [Bound] UITowerItem[] _items = [];

    public override void Open(object? value)
    {
        base.Open(value);
        foreach (var item in _items) item.ShowFloor();
        GUserData.Instance.UpdateServerTimestamp(() =>
        {
            if (!this.Alive()) return;
            foreach (var item in _items) item.UpdateOpenState(GUserData.Instance.DayOfWeek());
        });
    }
}

/// <summary>A tower among the others.</summary>
public class UITowerItem : Component
{
    [Bound] DataTowerType _type;
    [Bound] DataUnlockInfoID _lock_id;
    [Bound] Text _text_floor = null!, _text_closed = null!;
    [Bound] SceneObject _btn = null!, _node_closed = null!;
    [Bound] Image[] _greys = [];

    static GConfigData Config => GConfigData.Instance;

    public void ShowFloor() => _text_floor.Content = Config.DLanguage.GetStringFormat("tower_floor",
        Math.Min(GUserData.Instance.DTower.TowerFloor(_type), Config.DParameter.Data.TowerMaxFloor));

    public void UpdateOpenState(int day)
    {
        if (Config.DParameter.TowerOpenTime(_type) is not { } time) return;
        bool isUnlocked = FeatureDoor.IsUnlock(_lock_id), isOpen = isUnlocked && time.Days.Contains(day);
        _text_closed.Content = isUnlocked ? Config.DLanguage.GetString("ui_closed_today") : LockText.Of(_lock_id);
        _btn.Active = isOpen;
        _node_closed.Active = !isOpen;
        foreach (var image in _greys) image.Grey = isOpen ? 0 : 1;
    }

    void OnClick() => UIManager.Instance.OpenUI(UIManager.UIName.TowerInfo, _type);
}
