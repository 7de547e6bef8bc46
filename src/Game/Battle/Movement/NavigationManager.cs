using System.Numerics;
using Mosslight.Engine;

/// <summary>Answers questions about the scene's ground: where actors can walk, how far that is, and how far they can see.</summary>
public class NavigationManager : ZRSingletonInScene<NavigationManager>
{
    readonly NavPath path = new();

    /// <summary>Waits until all of the scene's ground can be walked on. An actor who is placed earlier has no ground to stand on.</summary>
    public IEnumerator<Wait> BuildNavMeshAsync()
    {
        yield return Wait.Frame;
        yield return Wait.Until(() => !Runtime.Navigation.IsBuilding);
    }

    public bool Path(Vector2 from, Vector2 to, NavPath into) => Runtime.Navigation.FindPath(from, to, into);

    /// <summary>The corners of the path from one point to another, or as far towards it as one leads. The next call changes the same list.</summary>
    public IReadOnlyList<Vector2> PathPoints(Vector2 from, Vector2 to)
    {
        Path(from, to, path);
        return path.Corners;
    }

    /// <summary>The farthest visible point on the straight line to the target: the target itself, or the wall before it.</summary>
    public Vector2 LinePosition(Vector2 from, Vector2 target) =>
        Runtime.Navigation.Mesh.RayCast(from, target, out var wall) ? wall.Point : target;

    public bool PathDistance(Vector2 from, Vector2 to, out float distance) =>
        Runtime.Navigation.TryPathLength(from, to, out distance);
}
