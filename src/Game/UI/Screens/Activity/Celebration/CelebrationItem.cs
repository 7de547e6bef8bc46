using Mosslight.Engine;
using State = TaskItemBase.State;

/// <summary>A goal of one of the first seven days: its progress and gift, and a button that leads to the task or claims the gift.</summary>
public class CelebrationItem : GameBehaviour
{
    [Bound] Image _bg = null!;
    [Bound] Sprite _sprite_doing = null!, _sprite_finish = null!, _sprite_get = null!;
    [Bound] UIRewardItem _reward = null!;
    [Bound] UILanguageTMP _text_dsc = null!, _text_introduction = null!;
    [Bound] Text _text_progress = null!;
    [Bound] Image _progress = null!;
    [Bound] Sprite _fill_doing = null!, _fill_finish = null!;
    [Bound] SceneObject _progress_obj = null!, _node_btn_go = null!, _node_btn_get = null!, _node_get = null!, _node_lock = null!;

    TaskItemSevenTarget? _task_data;
    System.Action _click_get = null!;

    DataTaskSevenTargetItem Row => GConfigData.Instance.DTask.InfoSevenTarget(_task_data!.ID);

    public void Init(TaskItemSevenTarget goal, System.Action clickGet)
    {
        (_task_data, _click_get) = (goal, clickGet);
        if (Row.Reward is [var gift, ..]) _reward.UpdateData(gift.type, gift.num);
        Write(_text_dsc, Row.Desc);
        Write(_text_introduction, Row.Tips);
        goal.CheckActivated();
        UpdateState();
        goal.OnActivated = UpdateState;
        goal.OnEvent = (_, _) => UpdateState();
    }

    public void Forget()
    {
        if (_task_data == null) return;
        _task_data.OnEvent = null;
        _task_data.OnActivated = null;
        _task_data = null;
    }

    static void Write(UILanguageTMP text, string key)
    {
        text.SetKey(key);
        text.Refresh();
    }

    void UpdateState()
    {
        int done = _task_data!.CurrentValue, wanted = _task_data.TargetValue;
        var state = _task_data.TaskState;
        bool isDone = state is State.Finish or State.Get;
        _text_progress.Content = $"{Math.Min(done, wanted)}/{wanted}";
        _progress.Share = (float)done / Math.Max(1, wanted);
        _progress.Sprite = isDone ? _fill_finish : _fill_doing;
        _bg.Sprite = state switch { State.Finish => _sprite_finish, State.Get => _sprite_get, _ => _sprite_doing };
        _node_btn_go.Active = state == State.Doing;
        _node_btn_get.Active = state == State.Finish;
        _node_get.Active = state == State.Get;
        _node_lock.Active = _text_introduction.Object.Active = state == State.NotActivated;
        _progress_obj.Active = state != State.NotActivated;
    }

    void OnClickGo() => Post(GEventKey.E_UI_INTERFSACE_GUID, Row.Path);

    void OnClickGet() => _click_get();
}
