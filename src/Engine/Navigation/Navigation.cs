using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Keeps the mesh of all ground that can be walked on, answers questions about it, and moves the agents on it.</summary>
public sealed class Navigation(Clock clock) : IFrameService
{
    // With play sped up, agents take several strides a frame rather than one that leaps over walls.
    const float LongestStride = 1 / 20f;
    const int MostStrides = 16;

    readonly NavGround ground = new();
    readonly List<NavOutline> changed = [];
    readonly List<NavAgent> agents = [], moved = [];
    readonly NavPath measured = new();

    FrameStage IFrameService.Stage => FrameStage.Navigation;

    internal Crowd Crowd { get; } = new();

    public NavMesh Mesh => ground.Mesh;

    /// <summary>Whether areas or obstacles changed and the mesh doesn't show it yet; a few frames at most.</summary>
    public bool IsBuilding => changed.Count > 0 || ground.IsBuilding;

    /// <summary>Searches for a path; true when it reaches the target. A partial path ends as near as one can get.</summary>
    public bool FindPath(Vector2 from, Vector2 to, NavPath path)
    {
        Crowd.Search.Find(Mesh, from, to, path);
        return path.State == PathState.Complete;
    }

    /// <summary>The length of the path, or false where none reaches the target.</summary>
    public bool TryPathLength(Vector2 from, Vector2 to, out float length)
    {
        bool found = FindPath(from, to, measured);
        length = found ? measured.Length : 0;
        return found;
    }

    void IFrameService.Step()
    {
        foreach (var outline in changed) outline.Refresh(ground);
        changed.Clear();
        if (ground.Step()) Crowd.UseMesh(ground.Mesh);

        foreach (var agent in moved)
            if (agent.IsShown) agent.Follow();
        moved.Clear();
        int strides = Math.Clamp((int)MathF.Ceiling(clock.Delta / LongestStride), 1, MostStrides);
        for (int i = 0; i < strides; i++) Crowd.Step(clock.Delta / strides);
        foreach (var agent in agents) agent.Place();
    }

    internal void Remember(NavOutline outline) => changed.Add(outline);

    /// <summary>Notes that other code may have placed the agent's object elsewhere.</summary>
    internal void Remember(NavAgent agent) => moved.Add(agent);

    internal void Add(NavAgent agent, NavWalker walker)
    {
        agents.Add(agent);
        Crowd.Add(walker);
    }

    internal void Remove(NavAgent agent, NavWalker walker)
    {
        agents.Remove(agent);
        Crowd.Remove(walker);
    }
}
