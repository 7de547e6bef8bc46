using System.Numerics;
using Mosslight.Engine;

/// <summary>Announces a new feature. Then its picture flies to the button that leads there, if there is one.</summary>
public partial class FeatureUnlock : UIBase
{
    /// <summary>Seconds in which the player can read the banner before its picture flies.</summary>
    const float Reading = 1;

    [Bound] SceneObject _rect_parent = null!;

    /// <summary>Everything of the announcement but the picture. It is hidden before the picture flies.</summary>
    [Bound] SceneObject _bg = null!;
    [Bound] ClipPlayer _animation = null!;
    [Bound] SceneObject _icon = null!;
    [Bound] UIImageAdjust _adjust_icon = null!;
    [Bound] Text _dialog_cont = null!;

    /// <summary>Seconds that the picture flies.</summary>
    [Bound] float time = 1;

    System.Action? _action;
    DataUnlockItem? _data_unlockitem;
    Vector2 ben_pos;
    Vector2? _move_pos;
    float usetime;
    bool _flag;

    public override void Open(object? value)
    {
        base.Open(value);
        if (value is FeatureUnlockParam param && GConfigData.Instance.DUnlock.TryGetInfo(param._unlock_id, out var row)) Show(row, param._action);
        else Close();
    }

    void Show(DataUnlockItem row, System.Action? action)
    {
        if (_data_unlockitem != null) Rest(); // another window has come in front of it
        _data_unlockitem = row;
        _action = action;
        ben_pos = _icon.Position;
        _adjust_icon.UpdateSprite(GSpriteAtlas.Instance.Icon(row.Icon));
        _dialog_cont.Content = GConfigData.Instance.DLanguage.GetString(row.Name);
        _move_pos = row.Key != "" && UIManager.Instance.GetRect(row.Key, out var button) && button.GetInParents<Canvas>() is { } canvas
            ? ZRTool.ScreenToLocal(canvas.ToScreen(button.ToWorld(button.Rect!.Local.Centre)), _rect_parent)
            : null;
        _animation.Play("start");
    }

    /// <summary>Called when the banner has unrolled. After a moment its picture flies, or the window closes.</summary>
    void End()
    {
        _animation.Play("loop");
        if (_move_pos != null) Later(DeferredExecution, Reading);
        else Later(Hide, time + Reading);
    }

    void DeferredExecution()
    {
        _bg.Active = false;
        usetime = 0;
        _flag = true;
    }

    protected override void Step()
    {
        if (_data_unlockitem != null && !IsSelf && UIManager.Instance.CurrentUI() == null) Repeat();
        if (!_flag || _move_pos is not { } goal) return;
        usetime += Runtime.Clock.Delta;
        if (usetime > time)
        {
            _flag = false;
            Hide();
        }
        else _icon.Position = Vector2.Lerp(ben_pos, goal, usetime / time);
    }

    /// <summary>Closes the window, but not behind another one, which the manager would take off its stack in place of this one.</summary>
    void Hide()
    {
        if (UIManager.Instance.CurrentUI() is { } front && front != this) Later(Hide, Reading);
        else Close();
    }

    /// <summary>Lets the announcement come again, because all windows were put away before it was over. That happens when the team is beaten.</summary>
    void Repeat()
    {
        var again = new FeatureUnlockParam(_data_unlockitem!.ID, _action);
        (_data_unlockitem, _action) = (null, null);
        Rest();
        GUserData.Instance.DPop.PopUI(Name, again, _is_first_pop: true);
    }

    /// <summary>Stops the announcement where it is, and puts everything back to where it begins.</summary>
    void Rest()
    {
        CancelAllLater();
        (_flag, _bg.Active, _icon.Position) = (false, true, ben_pos);
    }

    protected override void DoClose()
    {
        if (_data_unlockitem is not { } shown) return;
        var action = _action;
        (_data_unlockitem, _action) = (null, null);
        Rest();
        GUserData.Instance.DUnlock.Seen(shown.ID);
        Post(GEventKey.E_UNLOCK_TIP_END, shown.ID);
        action?.Invoke();
    }
}
