using System.Numerics;
using Mosslight.Engine;

/// <summary>Questions about the ground of the scene. What can be walked on stands in the scene as areas and obstacles.</summary>
public class NavigationManager : ZRSingletonInScene<NavigationManager>
{
    readonly NavPath path = new();

    /// <summary>Waits until all of the scene's ground can be walked on. Whoever is placed before stands nowhere.</summary>
    public IEnumerator<Wait> BuildNavMeshAsync()
    {
        yield return Wait.Frame;
        yield return Wait.Until(() => !Runtime.Navigation.IsBuilding);
    }

    public bool Path(Vector2 from, Vector2 to, NavPath into) => Runtime.Navigation.FindPath(from, to, into);

    /// <summary>The corners of the way, also of one that ends too early. Good until the next question.</summary>
    public IReadOnlyList<Vector2> PathPoints(Vector2 from, Vector2 to)
    {
        Path(from, to, path);
        return path.Corners;
    }

    /// <summary>How far one can see: the target, or the wall before it.</summary>
    public Vector2 LinePosition(Vector2 from, Vector2 target) =>
        Runtime.Navigation.Mesh.RayCast(from, target, out var wall) ? wall.Point : target;

    public bool PathDistance(Vector2 from, Vector2 to, out float distance) =>
        Runtime.Navigation.TryPathLength(from, to, out distance);
}
