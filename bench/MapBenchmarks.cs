using System.Numerics;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using Mosslight.Engine;

namespace Mosslight.Bench;

/// <summary>
/// Measures navigation and collisions in a large fight: 200 actors that walk, 100 bullets, 60 areas and 60 obstacles. Beside each measure stands
/// the plain cost: the same questions asked of bare arrays, pair by pair.
/// </summary>
[MemoryDiagnoser]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
[CategoriesColumn]
public class MapBenchmarks
{
    const int Actors = 200, Bullets = 100, Areas = 60, Half = 30;

    readonly Runtime runtime = new();
    readonly Random random = new(7);
    readonly List<NavAgent> agents = [];
    readonly Collider[] found = new Collider[100];
    readonly Vector2[] places = new Vector2[Actors + Bullets + Areas], speeds = new Vector2[Actors + Bullets + Areas];
    readonly float[] sizes = new float[Actors + Bullets + Areas];
    readonly Vector2[] spots = new Vector2[Actors];
    int step;

    [GlobalSetup]
    public void Build()
    {
        new SceneObject("ground").Add<NavArea>().Size = new(Half * 2, Half * 2);
        for (int i = 0; i < 60; i++)
        {
            var rock = new SceneObject("rock") { Position = Anywhere(), Rotation = random.Next(90) }.Add<NavObstacle>();
            rock.Size = new(random.Next(1, 4), 1);
        }
        for (int i = 0; i < places.Length; i++)
        {
            var o = new SceneObject("thing") { Position = places[i] = Anywhere() };
            sizes[i] = i < Actors + Bullets ? 0.3f : 3;
            if (i < Actors)
            {
                o.Add<CircleCollider>().Radius = sizes[i];
                agents.Add(o.Add<NavAgent>());
                spots[i] = places[i];
            }
            else if (i < Actors + Bullets)
            {
                o.Add<BoxCollider>().Size = new(0.2f, 0.6f);
                var body = o.Add<Body>();
                (body.Velocity, body.Spin) = (speeds[i] = Anywhere() / Half, 90);
            }
            else o.Add<CircleCollider>().Radius = sizes[i];
        }
        runtime.Steps(120);
    }

    Vector2 Anywhere() => new(random.NextSingle() * Half * 2 - Half, random.NextSingle() * Half * 2 - Half);

    /// <summary>A whole frame, in which every tenth actor gets a new target.</summary>
    [Benchmark, BenchmarkCategory("frame")]
    public void Frame()
    {
        step++;
        for (int i = step % 10; i < Actors; i += 10) agents[i].Destination = spots[(i * 7 + step) % Actors];
        runtime.StepOnce();
    }

    [Benchmark(Baseline = true), BenchmarkCategory("frame")]
    public int PlainFrame()
    {
        int touching = 0;
        for (int i = 0; i < places.Length; i++) places[i] += speeds[i] * Clock.Step;
        for (int i = 0; i < places.Length; i++)
            for (int j = 0; j < i; j++)
                if (Touch(places[i], sizes[i], j)) touching++;
        return touching;
    }

    [Benchmark, BenchmarkCategory("200 circle queries")]
    public int Queries()
    {
        int count = 0;
        foreach (var agent in agents) count += runtime.Physics.OverlapCircle(agent.NextPosition, 4.5f, found);
        return count;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("200 circle queries")]
    public int PlainQueries()
    {
        int count = 0;
        for (int i = 0; i < Actors; i++)
            for (int j = 0; j < places.Length; j++)
                if (Touch(places[i], 4.5f, j)) count++;
        return count;
    }

    [Benchmark, BenchmarkCategory("100 path lengths")]
    public float PathLengths()
    {
        float sum = 0;
        for (int i = 0; i < 100; i++)
            if (runtime.Navigation.TryPathLength(agents[i].NextPosition, agents[i + 100].NextPosition, out float length)) sum += length;
        return sum;
    }

    [Benchmark(Baseline = true), BenchmarkCategory("100 path lengths")]
    public float StraightLengths()
    {
        float sum = 0;
        for (int i = 0; i < 100; i++)
            if (!runtime.Navigation.Mesh.RayCast(agents[i].NextPosition, agents[i + 100].NextPosition, out var hit)) sum++;
            else sum += hit.Distance;
        return sum;
    }

    bool Touch(Vector2 at, float radius, int other)
    {
        float reach = radius + sizes[other];
        return Vector2.DistanceSquared(at, places[other]) <= reach * reach;
    }
}
