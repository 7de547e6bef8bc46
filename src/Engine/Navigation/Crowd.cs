using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Moves all walkers of a scene, each towards its destination and around the others.</summary>
public sealed class Crowd
{
    // Ways are looked up again now and then, as others may have pushed the walker off its own.
    const int StepsPerWay = 16;

    readonly List<NavWalker> walkers = [];
    readonly Avoidance avoidance = new();
    Vector2[] wanted = new Vector2[64], before = new Vector2[64];
    int steps;

    internal PathSearch Search { get; } = new();

    public NavMesh Mesh { get; private set; } = NavMesh.Empty;
    public int Count => walkers.Count;

    public void Add(NavWalker walker)
    {
        walkers.Add(walker);
        avoidance.Forget();
        walker.EnterMesh(Mesh);
    }

    public void Remove(NavWalker walker)
    {
        walkers.Remove(walker);
        avoidance.Forget();
        walker.Velocity = default;
    }

    public void UseMesh(NavMesh mesh)
    {
        Mesh = mesh;
        foreach (var walker in walkers) walker.EnterMesh(mesh);
    }

    public void SetDestination(NavWalker walker, Vector2 to) => walker.SetDestination(to, Search);

    public void Step(float delta)
    {
        if (delta <= 0) return;
        if (wanted.Length < walkers.Count) (wanted, before) = (new Vector2[walkers.Count * 2], new Vector2[walkers.Count * 2]);
        steps++;
        for (int i = 0; i < walkers.Count; i++)
        {
            var walker = walkers[i];
            wanted[i] = default;
            if (walker.IsAtRest) continue;
            before[i] = walker.Position;
            if (walker.IsLost || !walker.IsIdle && (steps + i) % StepsPerWay == 0) walker.FindWay(Search);
            wanted[i] = walker.PreferredVelocity(delta);
        }
        // Everybody decides on the same picture before anybody moves.
        avoidance.Look(walkers);
        for (int i = 0; i < walkers.Count; i++)
            if (avoidance.IsStirred(i) && walkers[i].Avoidance != AvoidanceQuality.None) wanted[i] = avoidance.Steer(i, wanted[i]);
        for (int i = 0; i < walkers.Count; i++)
            if (avoidance.IsStirred(i)) walkers[i].Move(wanted[i], delta);
        avoidance.Look(walkers);
        for (int i = 0; i < walkers.Count; i++)
        {
            if (!avoidance.IsStirred(i)) continue;
            var walker = walkers[i];
            var push = walker.Avoidance == AvoidanceQuality.None ? default : avoidance.Push(i);
            walker.Push(push, delta);
            if (!walker.IsAtRest && wanted[i] == default && push == default) walker.Settle(before[i]);
        }
    }
}
