using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>A list that says what pulling it beyond its ends would do.</summary>
public sealed class TestScrollRectRefresh : Component
{
    [Bound] UIScrollRectRefresh _refresh = null!;
    [Bound] SceneObject _node_tip_up = null!, _node_tip_Down = null!;

    protected override void Started()
    {
        _refresh.OnShowDragUpTip = isShow => _node_tip_up.Active = isShow;
        _refresh.OnShowDragDownTip = isShow => _node_tip_Down.Active = isShow;
        _refresh.OnRefreshDragUp = static () => Log.Info("More at the lower end");
        _refresh.OnRefreshDragDown = static () => Log.Info("More at the upper end");
    }
}
