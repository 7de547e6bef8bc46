using Mosslight.Engine;

/// <summary>A reward box over the bar of the dungeon score, at the score that opens it.</summary>
public class DungeonBox : Component
{
    public enum State { NotAchieved, Achieved, Received }

    [Bound] UIRewardItem _reward = null!;
    [Bound] SceneObject _img_check = null!, _red_dot = null!, _btn_click = null!;
    [Bound] Text _text_target = null!;

    System.Action? clicked;

    /// <param name="place">Where on the bar the box stands, 0 to 1.</param>
    public void Show(DataDungeonScoreItem row, float place, State state, System.Action click)
    {
        clicked = click;
        _reward.UpdateData(row.Reward[0].ID, row.Reward[0].Value);
        _reward.SetFlowingLight(state == State.Achieved);
        _reward.SetGray(state == State.Received);
        _text_target.Content = row.Target.Grouped();
        _img_check.Active = state == State.Received;
        _red_dot.Active = _btn_click.Active = state == State.Achieved;
        var rect = Object.Rect!;
        rect.AnchorMin = rect.AnchorMax = new(place, 0.5f);
    }

    void OnClickBox() => clicked?.Invoke();
}
