using System.Numerics;
using Mosslight.Engine;

/// <summary>A list that fetches more when it is pulled beyond one of its ends.</summary>
public class UIScrollRectRefresh : ScrollView
{
    bool _is_refresh_drag_up, _is_refresh_drag_down;

    // Up means beyond the lower end, down beyond the upper one.
    [Bound] public bool IsRefreshDragUp { get; set; }
    [Bound] public bool IsRefreshDragDown { get; set; }

    /// <summary>How many units the list must be pulled beyond its end to fetch more.</summary>
    [Bound] public float RefreshDragDistance { get; set; } = 30;

    /// <summary>Called while the player pulls, with whether letting go now would fetch more.</summary>
    public Action<bool>? OnShowDragUpTip, OnShowDragDownTip;
    public System.Action? OnRefreshDragUp, OnRefreshDragDown;

    protected override void Created() => Changed.Add(OnScrolled);

    void OnScrolled(Vector2 position)
    {
        if (!IsDragging) return;
        float height = Content.Rect!.Height;
        if (IsRefreshDragUp)
        {
            _is_refresh_drag_up = position.Y * height <= -RefreshDragDistance;
            OnShowDragUpTip?.Invoke(_is_refresh_drag_up);
        }
        if (IsRefreshDragDown)
        {
            _is_refresh_drag_down = (position.Y - 1) * height >= RefreshDragDistance;
            OnShowDragDownTip?.Invoke(_is_refresh_drag_down);
        }
    }

    public override void DragEnded(Pointer pointer)
    {
        base.DragEnded(pointer);
        var (isUp, isDown) = (_is_refresh_drag_up, _is_refresh_drag_down);
        _is_refresh_drag_up = _is_refresh_drag_down = false;
        OnShowDragUpTip?.Invoke(false);
        OnShowDragDownTip?.Invoke(false);
        if (isUp) OnRefreshDragUp?.Invoke();
        if (isDown) OnRefreshDragDown?.Invoke();
    }

    /// <summary>Sets the height of the list. A short one is made a little longer than its view, so that it can be pulled.</summary>
    public void SetContentHeight(float height) => Content.Rect!.Height = MathF.Max(height, ViewSize.Y + 1);
}
