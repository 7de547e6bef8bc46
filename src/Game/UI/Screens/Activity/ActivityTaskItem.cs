using Mosslight.Engine;
using Status = UIRewardItemPlus.RewardStatusType;

/// <summary>A task of a temporary activity with its gifts.</summary>
public abstract class ActivityTaskItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_doing = null!, _sprite_finish = null!, _sprite_received = null!;
    [Bound] UILanguageTMP _text_dsc = null!;
    [Bound] Text _text_progress = null!;
    [Bound] CellPool<UIRewardItemPlus> _gifts = null!;

    protected System.Action Claim { get; private set; } = null!;

    public void Init(Response.ActivityTask task, System.Action claim)
    {
        Claim = claim;
        var condition = task.conditions is [var first, ..] ? first : new();
        _text_dsc.SetStringFormatKey(condition.desc ?? "", null, condition.targetValue);
        _text_dsc.Refresh();
        _text_progress.Content = $"{Math.Min(condition.progress, condition.targetValue)}/{condition.targetValue}";
        _bg.Sprite = task.awarded ? _sprite_received : task.completed ? _sprite_finish : _sprite_doing;
        var status = task.awarded ? Status.Received : task.completed ? Status.NotReceived : Status.NotAchieved;
        _gifts.Show(task.reward ?? [], (cell, gift) => cell.SetData(gift.ID, gift.Value, status, claim));
        ShowState(task, condition);
    }

    protected abstract void ShowState(Response.ActivityTask task, Response.ActivityTaskCondition condition);
}
