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
        _line.SetPoints([.. Pieces(NavigationManager.Instance.PathPoints(start, end))]);
        _node_line.Active = true;
        if (time <= 0) return;
        CancelLater(HideLine);
        Later(HideLine, time);
    }

    public void HideLine() => _node_line.Active = false;

    /// <summary>Cuts a way into pieces about as long as the line's picture, which would be drawn out into a streak otherwise.</summary>
    IEnumerable<Vector2> Pieces(IReadOnlyList<Vector2> way)
    {
        float length = _line.Sprite is { } dots ? _line.Width * dots.Size.X / dots.Size.Y : float.MaxValue;
        for (int i = 1; i < way.Count; i++)
        {
            int pieces = Math.Max(1, (int)MathF.Round(Vector2.Distance(way[i - 1], way[i]) / length));
            for (int piece = 0; piece < pieces; piece++) yield return Vector2.Lerp(way[i - 1], way[i], piece / (float)pieces);
        }
        if (way.Count > 0) yield return way[^1];
    }
}
