using Mosslight.Engine;

/// <summary>A floor of a tower: the foes who wait there, what it pays, and whether it is cleared, the next or still locked.</summary>
public class UITowerInfoItem : Component
{
    public enum ItemState { Cleared, Current, Lock }

    /// <summary>How many beaten foes are shown. More would lie on one another.</summary>
    const int MostFallen = 2;

    const float FigureWidth = 104, Overlap = 26, FallenGap = 50;

    /// <summary>If there are no more rewards than this, they are shown larger and the row of foes is wider.</summary>
    const int FewGifts = 3;

    const float FewGiftsScale = 1.3f, WideLine = 424, NarrowLine = 334;

    /// <summary>How many units beaten foes are raised, because their hair and weapons hang down.</summary>
    const float FallenRise = 24;

    [Bound] Text _text_floor = null!;
    [Bound] Text _text_state = null!;
    [Bound] SceneObject _node_current = null!, _node_lock = null!, _shade = null!;
    [Bound] CellPool<UIHeroFigure> _figures = null!;

    /// <summary>The row in which the foes stand. Many stand closer together.</summary>
    [Bound] HorizontalLayout _line = null!;
    [Bound] CellPool<UIRewardItemPlus> _rewards = null!;
    [Bound] SceneObject _prizes = null!;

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
        bool isCleared = state == ItemState.Cleared;
        bool isRich = row.Rewards.Count > FewGifts;
        _prizes.Scale = new(isRich ? 1 : FewGiftsScale);
        _line.Object.Rect!.Width = isRich ? NarrowLine : WideLine;
        string[] foes = [.. row.Heros.Select(hero => config.DHero.Info(hero.ID).Model), .. row.Monsters.Select(m => config.DMonster.Info(m.ID).PrefabPath)];
        if (isCleared) foes = foes[..Math.Min(foes.Length, MostFallen)];
        _line.Align = new(isCleared ? 1 : 0.5f, 0); // beaten foes lie at the right
        _line.Margins = new(0, 0, 0, isCleared ? FallenRise : 0);
        _line.Spacing = isCleared ? FallenGap : MathF.Min(-Overlap, (_line.Object.Rect!.Width - foes.Length * FigureWidth) / Math.Max(1, foes.Length - 1));
        _figures.Show(foes, (figure, name) =>
        {
            figure.UpdatePuppet(name);
            if (isCleared) figure.Lie();
        });
        var status = isCleared ? UIRewardItemPlus.RewardStatusType.Received : UIRewardItemPlus.RewardStatusType.NotAchieved;
        _rewards.Show(row.Rewards, (cell, reward) => cell.SetData(reward.type, reward.num, status, null));
    }

    /// <summary>Opens the window of the team that will fight on this floor, if it is the next one.</summary>
    public void OnClick()
    {
        if (_state != ItemState.Current) return;
        (GUserData.Instance.CurrentTowerType, GUserData.Instance.CurrentTowerFloor) = (_tower_type, _tower_floor);
        UIManager.Instance.OpenUI(UIManager.UIName.HeroTeam, TowerTeam.Of(_tower_type));
    }
}
