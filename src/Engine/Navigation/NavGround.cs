using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The areas and obstacles from which a scene's mesh of walkable ground is made. Whenever they change, a new mesh is built on a
/// worker and handed out a fixed number of steps later, so that a run of the game can be repeated exactly.
/// </summary>
public sealed class NavGround
{
    const int StepsToBuild = 6;

    /// <summary>How far the mesh keeps away from edges and obstacles, in world units.</summary>
    const float Distance = 0.3f;

    /// <summary>
    /// The outlines, each with a number that keeps their order, on which the mesh depends. Half a map comes and goes at once, and
    /// a list would be slow to remove from.
    /// </summary>
    readonly Dictionary<Vector2[], long> walkable = [], blocked = [];
    long last;
    Task<NavMesh>? building;
    int stepsLeft;
    bool changed;

    public NavMesh Mesh { get; private set; } = NavMesh.Empty;

    /// <summary>Whether the mesh does not show the latest changes yet.</summary>
    public bool IsBuilding => changed || building != null;

    public void AddArea(Vector2[] outline) => Add(walkable, outline);
    public void RemoveArea(Vector2[] outline) => Remove(walkable, outline);
    public void AddObstacle(Vector2[] outline) => Add(blocked, outline);
    public void RemoveObstacle(Vector2[] outline) => Remove(blocked, outline);

    /// <summary>Starts building a new mesh if the ground has changed. True in the step in which one is ready.</summary>
    public bool Step()
    {
        if (building != null)
        {
            if (--stepsLeft > 0) return false;
            var finished = building;
            building = null;
            Mesh = finished.GetAwaiter().GetResult();
            return true;
        }
        if (changed) Start();
        return false;
    }

    void Start()
    {
        changed = false;
        stepsLeft = StepsToBuild;
        Vector2[][] areas = InOrder(walkable), obstacles = InOrder(blocked);
        building = Task.Run(() => NavMeshBuilder.Build(areas, obstacles, Distance));
    }

    static Vector2[][] InOrder(Dictionary<Vector2[], long> outlines) => [.. outlines.OrderBy(o => o.Value).Select(o => o.Key)];

    void Add(Dictionary<Vector2[], long> outlines, Vector2[] outline)
    {
        outlines.Add(outline, ++last);
        changed = true;
    }

    void Remove(Dictionary<Vector2[], long> outlines, Vector2[] outline) => changed |= outlines.Remove(outline);
}
