using Mosslight.Engine;

/// <summary>A bar with the points earned in the day or the week, and the reward boxes that they open.</summary>
public class UITaskDailyBoxCon : GameBehaviour
{
    [Bound] Text _text_score = null!;
    [Bound] Image _progress = null!;
    [Bound] CellPool<UITaskDailyBox> _boxs = null!;

    /// <summary>The horizontal places of a box that needs no points and of the one that needs the most.</summary>
    [Bound] float _pos_min, _pos_max;

    /// <summary>The cover over the screen that closes the bubble when pressed, the bubble with a box's contents, and its pointer.</summary>
    [Bound] SceneObject _node_full_btn = null!, _node_tip = null!, _node_tip_point = null!;
    [Bound] UIRewardNode _reward_node = null!;

    DataTaskDailyType _daily_type;

    /// <summary>Called when the server has answered a claim.</summary>
    public System.Action? ActionGet;

    protected override void Started()
    {
        _node_full_btn.Active = false;
        Listen<DataTaskDailyType>(GEventKey.E_UI_TASK_DAILY_SCORE_UPDATE, type =>
        {
            if (type == _daily_type) UpdateData(type);
        });
    }

    public void UpdateData(DataTaskDailyType type)
    {
        OnClickFullBtn();
        _daily_type = type;
        var rows = GConfigData.Instance.DTask.ScoreData(type);
        int most = Math.Max(1, rows[^1].Target), score = GUserData.Instance.DTask.DailyCon.TaskDailyScore(type);
        _boxs.Show(rows, (box, row) =>
        {
            box.UpdateData(row, score, ClickBox);
            box.Object.Rect!.Offset = box.Object.Rect.Offset with { X = _pos_min + (_pos_max - _pos_min) * row.Target / most };
        });
        _text_score.Content = $"{score}";
        _progress.Share = Math.Clamp((float)score / most, 0, 1);
    }

    /// <summary>Opens all boxes for which the points are enough, if one of them was pressed. Of any other box it tells what is in it.</summary>
    void ClickBox(UITaskDailyBox box)
    {
        if (box.BoxState != UITaskDailyBox.State.Finish)
        {
            ShowTip(box);
            return;
        }
        var ids = new List<int>();
        foreach (var one in _boxs.Cells)
            if (one.BoxState == UITaskDailyBox.State.Finish) ids.Add(one.Info.ID);
        GUserData.Instance.DTask.DailyCon.TaskDailyBoxSaveGet(_daily_type, ids, (isGranted, rewards) =>
        {
            if (isGranted && this.Alive())
            {
                var info = new UIRankRewardGet.OpenInfo([.. rewards]);
                UIManager.Instance.OpenUI(UIManager.UIName.RankRewardGet, info, UIManager.UIOpenMode.Add);
                UpdateData(_daily_type);
            }
            ActionGet?.Invoke();
        });
    }

    void ShowTip(UITaskDailyBox box)
    {
        _node_full_btn.Active = true;
        _reward_node.ShowRewardTip(box.Info.Reward);
        var (tip, point) = (_node_tip.Rect!, _node_tip_point.Rect!);
        float x = _node_tip.Parent!.ToLocal(box.Object.WorldPosition).X, most = (_node_tip.Parent.Rect!.Width - tip.Width) / 2;
        tip.Offset = tip.Offset with { X = Math.Clamp(x, -most, most) };
        point.Offset = point.Offset with { X = x - tip.Offset.X };
    }

    void OnClickFullBtn() => _node_full_btn.Active = false;
}
