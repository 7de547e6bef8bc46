using Mosslight.Engine;

/// <summary>A floor: who waits there, what it pays, and whether it is the player's turn.</summary>
public class UITowerInfoItem : Component
{
    public enum ItemState { Cleared, Current, Lock }

    [Bound] Text _text_floor = null!;
    [Bound] Text _text_state = null!;
    [Bound] SceneObject _node_current = null!, _node_lock = null!, _shade = null!;
    [Bound] CellPool<UIHeroFigure> _figures = null!;
    [Bound] UIRewardNode _rewards = null!;

    DataTowerType _tower_type;
    int _tower_floor;
    ItemState _state;

    public void UpdateData(DataTowerType type, int floor, ItemState state)
    {
        (_tower_type, _tower_floor, _state) = (type, floor, state);
        var config = GConfigData.Instance;
        var row = config.DTower.Info(type, floor);
        _text_floor.Content = $"{row.Floor}";
        _text_state.Content = config.DLanguage.GetString(
            state switch { ItemState.Cleared => "ui_cleared", ItemState.Current => "ui_now", _ => "ui_locked" });
        _node_current.Active = state == ItemState.Current;
        _node_lock.Active = state == ItemState.Lock;
        _shade.Active = state != ItemState.Current;
        string[] foes = [.. row.Heros.Select(hero => config.DHero.Info(hero.ID).Model), .. row.Monsters.Select(m => config.DMonster.Info(m.ID).PrefabPath)];
        _figures.Show(foes, (figure, name) =>
        {
            figure.UpdatePuppet(name);
            if (state == ItemState.Cleared) figure.Lie();
        });
        _rewards.ShowRewardTip(row.Rewards);
        _rewards.SetItemGray(state == ItemState.Cleared);
    }

    /// <summary>On to the team that will fight here.</summary>
    public void OnClick()
    {
        if (_state != ItemState.Current) return;
        (GUserData.Instance.CurrentTowerType, GUserData.Instance.CurrentTowerFloor) = (_tower_type, _tower_floor);
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, TowerTeam.Of(_tower_type));
    }
}
