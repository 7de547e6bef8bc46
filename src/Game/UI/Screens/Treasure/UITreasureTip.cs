using System.Numerics;
using Mosslight.Engine;

/// <summary>Points from the edge of the screen to a treasure chest that cannot be seen.</summary>
public class UITreasureTip : ZRSingletonInScene<UITreasureTip>
{
    [Bound] SceneObject _rect = null!, _arrow = null!;

    /// <summary>How far the pointer stays from the edges, in pixels of the design.</summary>
    [Bound] float _delta_x = 70, _delta_y = 70;

    protected override void Created()
    {
        base.Created();
        EnableShow(false);
    }

    public void EnableShow(bool isShow) => _rect.Active = isShow;

    /// <param name="place">Where in the world the chest stands.</param>
    public void UpdatePosition(Vector2 place)
    {
        var cameras = Runtime.Service<Cameras>();
        if (cameras.Main is not { } eye) return;
        var (screen, point) = (cameras.Viewport, eye.ToScreen(place));
        bool isHidden = !ScreenEdge.IsInScreen(point, screen);
        EnableShow(isHidden);
        if (!isHidden) return;
        _arrow.Rotation = ScreenEdge.Direction(point, screen);
        var margin = new Vector2(_delta_x, _delta_y) * Canvas.ScaleFor(screen);
        _rect.Rect!.Offset = ZRTool.ScreenToLocal(ScreenEdge.Clamp(point, screen, margin), _rect.Parent!);
    }
}
