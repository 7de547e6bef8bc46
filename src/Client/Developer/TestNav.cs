using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>
/// An agent that follows a target which the keys move. Where no way leads to the target, it slides along the edge of its ground, towards
/// the place that is nearest.
/// </summary>
public sealed class TestNav : Component
{
    const float Speed = 5, Jitter = 0.0001f, AtEdge = 0.2f, FromEdge = 0.1f, Within = 0.1f, Least = 0.00001f;

    readonly NavPath path = new();
    Vector2 _pos;

    [Bound] NavAgent _agent = null!;

    /// <summary>Marks that show where the agent is to go, where it goes, and how far it would slide if the edge of its ground had no end.</summary>
    [Bound] SceneObject _target = null!, _target_closest = null!, _target_closest2 = null!;
    [Bound] Text _text = null!;

    protected override void Started() => _pos = _target.WorldPosition;

    protected override void Step()
    {
        _pos += SteeringKeys.Of(Runtime).Direction * Speed * Runtime.Clock.Delta;
        _target.WorldPosition = _pos;
        UpdateTarget(_pos);
        _text.Content = IsInNavmesh() ? "The target stands on the ground" : "The target cannot be reached";
    }

    public void UpdateTarget(Vector2 target)
    {
        float turn = Runtime.Clock.Random.NextSingle() * MathF.Tau;
        target += Runtime.Clock.Random.NextSingle() * Jitter * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
        if (_agent.FindPath(target, path))
        {
            _agent.Walk(path);
            _target_closest.WorldPosition = target;
        }
        else if (Runtime.Navigation.Mesh.RayCast(_agent.Object.WorldPosition, target, out var hit)) Slide(target, hit);
    }

    void Slide(Vector2 target, NavHit hit)
    {
        var at = _agent.Object.WorldPosition;
        var edge = new Vector2(-hit.Normal.Y, hit.Normal.X);
        var along = edge.LengthSquared() > 0 ? edge * Vector2.Dot(target - at, edge) / edge.LengthSquared() : Vector2.Zero;
        _target_closest2.WorldPosition = at + along;
        var goal = hit.Point;
        if (Vector2.Distance(hit.Point, at) <= AtEdge)
        {
            if (along.Length() <= _agent.StoppingDistance) return;
            var way = along.Length() > Least ? Vector2.Normalize(along) : Vector2.Zero;
            goal += hit.Normal * FromEdge + way * _agent.StoppingDistance;
        }
        _agent.Destination = goal;
        _target_closest.WorldPosition = goal;
    }

    public bool IsInNavmesh() => Runtime.Navigation.Mesh.TryNearest(_target.WorldPosition, Within, out _);
}
