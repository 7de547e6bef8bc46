using System.Numerics;
using Mosslight.Engine;

/// <summary>Draws a line on the map that shows the player the way to a place.</summary>
public class PathLine : Component
{
    [Bound] SceneObject _node_line = null!;
    [Bound] LineRenderer _line = null!;

    /// <param name="time">Seconds that the line is shown. With 0 it stays until <see cref="HideLine"/>.</param>
    public void ShowLine(Vector2 start, Vector2 end, float time)
    {
        if (!NavigationManager.IsInitialized)
        {
            Log.Info("缺少NavigationManager");
            return;
        }
        _line.SetPoints([.. NavigationManager.Instance.PathPoints(start, end)]);
        _node_line.Active = true;
        if (time <= 0) return;
        CancelLater(HideLine);
        Later(HideLine, time);
    }

    public void HideLine() => _node_line.Active = false;
}
