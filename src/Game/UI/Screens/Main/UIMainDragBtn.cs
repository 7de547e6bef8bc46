using System.Numerics;
using Mosslight.Engine;

/// <summary>The chat button, which the player may put anywhere on the screen. It returns to its place with the next scene.</summary>
public class UIMainDragBtn : GameBehaviour, IDraggable
{
    /// <summary>Where the button may go: the object that it lies on.</summary>
    [Bound] SceneObject LimitContainer = null!;
    [Bound] SceneObject _red_point = null!;

    RectPlace rt = null!;
    float minX, maxX, minY, maxY;
    bool _is_open = true;
    Vector2 area;

    protected override void Created() => rt = Object.Rect!;

    protected override void Started()
    {
        Listen(GEventKey.E_CHATTING_PRIVATE_PUSH, ShowUnread);
        Listen(GEventKey.E_CHATTING_PRIVATE_READ_MESSAGE, ShowUnread);
        Listen(GEventKey.E_CHATTING_PRIVATE_CLOSE_DIALOG, ShowUnread);
        ShowUnread();
    }

    /// <summary>Moves the button back into reach when the window has another size.</summary>
    protected override void Step()
    {
        if (area == LimitContainer.Rect!.Size) return;
        bool isFirst = area == default;
        area = LimitContainer.Rect.Size;
        SetDragRange();
        if (!isFirst) Object.Position = DragRangeLimit(Object.Position);
    }

    void ShowUnread() => EnableRedPoint(GUserData.Instance.DChatting.IsHasUnreadPrivate());

    public void DragStarted(Pointer pointer)
    {
        if (pointer.Id != 0) return;
        SetDragRange();
        _is_open = false;
    }

    public void Dragged(Pointer pointer)
    {
        if (pointer.Id != 0) return;
        Object.Position = DragRangeLimit(pointer.In(LimitContainer));
        _is_open = false;
    }

    public void DragEnded(Pointer pointer) => _is_open = true;

    public Vector2 DragRangeLimit(Vector2 place) => new(Math.Clamp(place.X, minX, maxX), Math.Clamp(place.Y, minY, maxY));

    public void EnableRedPoint(bool isShown) => _red_point.Active = isShown;

    void OnClickChatting()
    {
        if (!_is_open) return;
        FeatureAccess.Open(UIManager.UIName.Chatting);
    }

    /// <summary>Works out how far the button's pivot may move, so that the whole button stays inside its area.</summary>
    void SetDragRange()
    {
        var area = LimitContainer.Rect!.Local;
        minX = area.X + rt.Width * rt.Pivot.X;
        maxX = MathF.Max(minX, area.X + area.Width - rt.Width * (1 - rt.Pivot.X));
        minY = area.Y + rt.Height * rt.Pivot.Y;
        maxY = MathF.Max(minY, area.Y + area.Height - rt.Height * (1 - rt.Pivot.Y));
    }
}
