using Mosslight.Engine;
using State = TaskItemBase.State;

/// <summary>A task of the day or the week: its progress and points, and a button that leads to the task or claims the points.</summary>
public class UITaskDailyItem : GameBehaviour
{
    /// <summary>The picture for tasks of one kind.</summary>
    public sealed class KindIcon
    {
        [Bound] public DataTaskTargetType Type;
        [Bound] public string Icon = "";
    }

    [Bound] KindIcon[] KindIcons = [];
    [Bound] Image _image_bg = null!, _icon = null!;
    [Bound] Sprite _sprite_doing = null!, _sprite_finish = null!, _sprite_get = null!;
    [Bound] Text _text_score = null!, _text_dsc = null!, _text_introduction = null!, _text_progress = null!;
    [Bound] Image _progress = null!;
    [Bound] Sprite _fill_doing = null!, _fill_finish = null!;
    [Bound] SceneObject _node_btn_go = null!, _node_btn_get = null!, _node_get = null!, _node_locked = null!;

    TaskItemDaily? _task_data;
    System.Action _click_get = null!;

    static GConfigData Config => GConfigData.Instance;
    DataTaskDailyItem Row => Config.DTask.Info(_task_data!.ID);

    public void Init(TaskItemDaily task, System.Action clickGet)
    {
        (_task_data, _click_get) = (task, clickGet);
        _text_score.Content = $"+{Row.Score}";
        _text_dsc.Content = Config.DLanguage.GetString(Row.Desc);
        _icon.Sprite = GSpriteAtlas.Instance.Icon(IconName());
        UpdateData();
        task.OnEvent = (_, _) => UpdateData();
        task.OnActivated = UpdateData;
    }

    /// <summary>Stops the task from telling this row of its progress.</summary>
    public void Forget()
    {
        if (_task_data != null) _task_data.OnEvent = null;
        if (_task_data != null) _task_data.OnActivated = null;
        _task_data = null;
    }

    string IconName() => Row.Unlock != DataUnlockInfoID.None ? Config.DUnlock.Info(Row.Unlock).Icon
        : Array.Find(KindIcons, kind => kind.Type == Row.TargetType)?.Icon ?? "ft_daily_tasks";

    void UpdateData()
    {
        int done = _task_data!.CurrentValue, wanted = _task_data.TargetValue;
        var state = _task_data.TaskState;
        _text_progress.Content = $"{done}/{wanted}";
        _progress.Share = (float)done / Math.Max(1, wanted);
        _progress.Sprite = state is State.Finish or State.Get ? _fill_finish : _fill_doing;
        _image_bg.Sprite = state switch { State.Finish => _sprite_finish, State.Get => _sprite_get, _ => _sprite_doing };
        _node_btn_go.Active = state == State.Doing;
        _node_btn_get.Active = state == State.Finish;
        _node_get.Active = state == State.Get;
        _node_locked.Active = state == State.NotActivated;
        _text_introduction.Content = Row.Unlock == DataUnlockInfoID.None ? "" : LockText.Of(Row.Unlock);
    }

    void OnClickGet() => _click_get();

    void OnClickGo() => Post(GEventKey.E_UI_INTERFSACE_GUID, Row.Path);
}
