using Mosslight.Engine;

/// <summary>A reward box that opens at a certain number of points. It shakes while it waits to be opened.</summary>
public class UITaskDailyBox : Component
{
    public enum State { Wait = 0, Finish = 1, Get = 2 }

    [Bound] Text _text_score = null!;
    [Bound] Colour _color_score, _color_score_reached;
    [Bound] Image _image_box = null!;
    [Bound] Sprite _sprite_lock = null!, _sprite_open = null!;
    [Bound] ActionRotationSegment _action_rotation = null!;
    [Bound] SceneObject _node_claim = null!, _node_done = null!;

    Action<UITaskDailyBox> _click = null!;

    public State BoxState { get; private set; }
    public DataTaskScoreItem Info { get; private set; } = null!;

    public void UpdateData(DataTaskScoreItem info, int score, Action<UITaskDailyBox> click)
    {
        (Info, _click) = (info, click);
        bool isReached = score >= info.Target;
        bool isTaken = GUserData.Instance.DTask.DailyCon.TaskDailyBoxGet(info.ID, out var box) && box.IsGet;
        BoxState = isTaken ? State.Get : isReached ? State.Finish : State.Wait;
        _text_score.Content = $"{info.Target}";
        _text_score.Colour = isReached ? _color_score_reached : _color_score;
        UpdateRenderer();
    }

    void UpdateRenderer()
    {
        bool isWaiting = BoxState == State.Finish;
        _image_box.Sprite = BoxState == State.Get ? _sprite_open : _sprite_lock;
        _node_done.Active = BoxState == State.Get;
        _node_claim.Active = isWaiting;
        if (isWaiting == _action_rotation.IsPlay) return;
        if (isWaiting) _action_rotation.Play(loop: true);
        else _action_rotation.Stop();
        _action_rotation.Object.Rotation = 0;
    }

    void OnClick() => _click(this);
}
