using System.Numerics;
using Mosslight.Engine;
using State = TaskItemBase.State;

/// <summary>
/// The main task on the main screen. A press shows the way to it. Once the task is done, the panel beats like a heart, a hand points at
/// it now and again, and a press claims the reward.
/// </summary>
public class UITaskMain : GameBehaviour
{
    const int FirstTask = 101, LastGuidedTask = 112;

    [Bound] SceneObject _node = null!, _node_doing = null!, _node_finish = null!;
    [Bound] Image _image_bg = null!;
    [Bound] Sprite _sprite_normal = null!, _sprite_finish = null!;

    [Bound] Image _image_icon_doing = null!;
    [Bound] Text _text_dsc_doing = null!, _text_dsc_doing_num = null!;
    [Bound] Image _progress = null!;

    [Bound] Image _image_icon_finish = null!;
    [Bound] Text _text_reward_number = null!;
    [Bound] ClipPlayer _animation = null!;
    [Bound] string _animation_id_pre = "", _animation_id_loop = "";
    [Bound] SceneObject _animation_hand = null!;
    [Bound] UIEventBtn _ui_event_btn = null!;

    TaskItemBase? _task;

    static GUserData Player => GUserData.Instance;
    static TaskMain Chain => Player.DTask.MainCon.TaskMain;
    static GConfigData Config => GConfigData.Instance;
    DataTaskMainItem Row => Config.DTask.InfoMain(_task!.ID);
    static float GuideInterval => Config.DParameter.Data.GuideIntervalTime;

    protected override void Created() => _node.Active = _animation_hand.Active = false;

    protected override void Started()
    {
        Listen(GEventKey.E_LANGUAGE_SET, UpdateValue);
        Listen<int>(GEventKey.E_TASK_MAIN_INITID, _ => Later(ShowNext, 0)); // a moment later, when its progress is known too
        Run(Begin());
    }

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(static () => Player.IsLoadData && Player.DTask.IsTaskInit);
        _task = Chain.TaskCurrent; // the same object serves the whole chain
        _task.OnEvent = (before, after) =>
        {
            UpdateValue();
            if (before != after) UpdateState(_task.TaskState);
        };
        UpdateData(_task.TaskState);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (_task != null) _task.OnEvent = null;
    }

    void ShowNext() => UpdateData(State.Doing);

    public void UpdateData(State state)
    {
        _node.Active = !Chain.IsFinishAll;
        if (Chain.IsFinishAll || _task == null) return;
        _ui_event_btn.Init(_task.ID);
        _image_icon_doing.Sprite = GSpriteAtlas.Instance.Icon(Row.Icon);
        _image_icon_finish.Sprite = Config.DItem.IconSprite(Row.Reward[0].type);
        _text_reward_number.Content = Row.Reward[0].num.Short();
        UpdateValue();
        UpdateState(state);
        CancelLater(CheckCurrentState);
        Later(CheckCurrentState, 1);
    }

    void CheckCurrentState() => UpdateState(_task!.TaskState);

    void UpdateValue()
    {
        if (_task == null || Chain.IsFinishAll) return;
        _text_dsc_doing.Content = Config.DLanguage.GetString(Row.Desc);
        _text_dsc_doing_num.Content = Row.Show == 1 ? $"{_task.CurrentValue.Grouped()}/{_task.TargetValue.Grouped()}" : "";
        _progress.Share = (float)_task.CurrentValue / Math.Max(1, _task.TargetValue);
    }

    void UpdateState(State state)
    {
        bool isDone = state == State.Finish;
        _node_doing.Active = state == State.Doing;
        _node_finish.Active = isDone;
        _image_bg.Sprite = isDone ? _sprite_finish : _sprite_normal;
        if (!isDone)
        {
            CancelLater(InitGUide);
            CloseGudieHand();
            _animation.Stop();
            _animation.Object.Scale = Vector2.One;
            return;
        }
        if (!IsWaiting(InitGUide))
        {
            _animation.Play(_animation_id_pre);
            _animation.Queue(_animation_id_loop);
            Every(InitGUide, GuideInterval, 2 * GuideInterval);
        }
        Post(GEventKey.E_TASK_MAIN_FINISH_POST, _task!.ID);
    }

    void InitGUide()
    {
        _animation_hand.Active = true;
        Later(CloseGudieHand, GuideInterval);
    }

    /// <summary>Hides the panel's hand while a guide points at something: two hands would confuse.</summary>
    protected override void LateStep()
    {
        if (_animation_hand.Active && UIMask.Current is { IsPointing: true }) CloseGudieHand();
    }

    void CloseGudieHand()
    {
        CancelLater(CloseGudieHand);
        _animation_hand.Active = false;
    }

    void OnClick()
    {
        if (_task == null || Chain.IsFinishAll) return;
        // The second press of a double click that has claimed a reward is not meant for the next task.
        if (_task.TaskState != State.Finish && Runtime.Service<Pointers>().IsRepeat) return;
        _ui_event_btn.OnClickEvent();
        if (_task.TaskState != State.Finish)
        {
            Post(GEventKey.E_UI_INTERFSACE_GUID, Row.Path);
            return;
        }
        if (_task.ID == FirstTask) PVManager.Instance.Report.StartNewHandGuide();
        if (_task.ID == LastGuidedTask) PVManager.Instance.Report.FinishNewHandGuide();
        var rewards = Row.Reward;
        Player.DTask.MainCon.TaskRewardGet(() =>
        {
            if (this.Alive()) LetFly(rewards);
            _task.GetReward(); // the next task begins even if the player is in another scene by now
            if (this.Alive()) UpdateData(State.Doing);
            Player.DUnlock.DoUnlockEvent(DataUnlockInfoType.TaskMain);
            ZRAudio.Instance.PlayEffect(GAudioKey.E_TASK_MAIN_CLAIM);
        });
    }

    void LetFly(List<DataReward> rewards)
    {
        var from = _node.GetInParents<Canvas>()!.ToScreen(_node.WorldPosition);
        foreach (var reward in rewards)
            Player.DItem.ItemFlyMul(reward.type, Player.DItem.ItemValue(reward.type) - reward.num, reward.num, from);
    }
}
