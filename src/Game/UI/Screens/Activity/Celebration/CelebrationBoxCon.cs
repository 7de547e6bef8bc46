using Mosslight.Engine;

/// <summary>A bar with the points that the goals of the first seven days have earned, and the reward boxes that they open.</summary>
public class CelebrationBoxCon : GameBehaviour
{
    [Bound] CellPool<CelebrationBoxItem> _boxitems = null!;
    [Bound] Image _ui_progress = null!;
    [Bound] Text _progress_count = null!;

    /// <summary>The horizontal places of a box that needs no points and of the one that needs the most.</summary>
    [Bound] float _pos_min, _pos_max;

    /// <summary>Called when boxes were opened.</summary>
    public System.Action? ActionGet;

    static GUserData Player => GUserData.Instance;

    public void UpdateData()
    {
        var table = GConfigData.Instance.DTask;
        int score = Player.Data.TaskSevenTarget.Score, most = Math.Max(1, table.SevenTargetMaxScore());
        _boxitems.Show([.. table.SevenTargetScoreData.Values.OrderBy(static row => row.Target)], (box, row) =>
        {
            box.UpdateData(row, GetReward);
            box.Object.Rect!.Offset = box.Object.Rect.Offset with { X = _pos_min + (_pos_max - _pos_min) * row.Target / most };
        });
        _progress_count.Content = $"{score}";
        _ui_progress.Share = Math.Clamp((float)score / most, 0, 1);
    }

    /// <summary>Opens all boxes for which the points are enough, whichever of them was pressed.</summary>
    void GetReward()
    {
        var ids = new List<int>();
        foreach (var box in _boxitems.Cells)
            if (box.IsReward) ids.Add(box.ID);
        Player.DTask.SevenTargetCon.TaskScoreItemGet(ids, (isGranted, _) =>
        {
            if (!isGranted) return;
            if (this.Alive())
            {
                UpdateData();
                ActionGet?.Invoke();
            }
            Post(GEventKey.E_SEVEN_CELEBRATION_GET);
        });
    }
}
