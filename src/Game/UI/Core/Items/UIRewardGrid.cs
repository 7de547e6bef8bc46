using Mosslight.Engine;

/// <summary>A grid of items to gain, which pop in one after the other.</summary>
public class UIRewardGrid : Component
{
    [Bound] CellPool<UIRewardItem> _reward_items = null!;

    /// <summary>Makes the cells smaller when there are too many for the room. Only grids that may become so full have one.</summary>
    [Bound] GridFit? _fit;

    /// <summary>Seconds until the next cell pops in; 0 shows all at once.</summary>
    [Bound] float _interval = 0.07f;

    /// <param name="isTaken">Whether the player has the rewards already.</param>
    public void ShowReward(IReadOnlyList<UserData.Item> rewards, bool isTaken = false)
    {
        _fit?.Fit(rewards.Count);
        _reward_items.Show(rewards, (cell, item) => cell.UpdateData(item.ID, item.Value, isTaken));
        Appear();
    }

    /// <summary>Shows what may be gained, without amounts.</summary>
    public void ShowRewardTip(IReadOnlyList<int> ids)
    {
        _reward_items.Show(ids, static (cell, id) => cell.UpdateData(id, 0));
        Appear();
    }

    public void Clear() => _reward_items.Show(0);

    /// <summary>Ends the popping in when the grid is hidden: shown again, it would have gaps.</summary>
    protected override void Hidden()
    {
        foreach (var cell in _reward_items.Cells) cell.SetInside(true);
    }

    void Appear()
    {
        StopRoutines();
        if (_interval > 0 && IsActive) Run(PopIn());
    }

    IEnumerator<Wait> PopIn()
    {
        for (int i = 0; i < _reward_items.Count; i++) _reward_items[i].SetInside(false);
        for (int i = 0; i < _reward_items.Count; i++)
        {
            yield return Wait.RealSeconds(_interval);
            _reward_items[i].SetInside(true);
        }
    }
}
