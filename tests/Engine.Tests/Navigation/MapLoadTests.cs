/*
 * Plays a busy scene of 80 agents among rocks, with overlap queries, path queries and new
 * destinations in every frame, and checks that it allocates next to nothing once warmed up.
 */
using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Navigation;

public class MapLoadTests : RuntimeTest
{
    [Fact]
    public void A_running_fight_leaves_no_garbage()
    {
        var random = new Random(2);
        Vector2 Anywhere() => new(random.NextSingle() * 30 - 15, random.NextSingle() * 30 - 15);

        new SceneObject("ground").Add<NavArea>().Size = new(30, 30);
        for (int i = 0; i < 10; i++) new SceneObject("rock") { Position = Anywhere() }.Add<NavObstacle>();
        var agents = new NavAgent[80];
        for (int i = 0; i < agents.Length; i++)
        {
            var o = new SceneObject("actor") { Position = Anywhere() };
            o.Add<CircleCollider>();
            o.Add<Body>().Spin = 90;
            agents[i] = o.Add<NavAgent>();
        }
        // Made once and reused, so the queries have no need of a new array per call.
        var found = new Collider[100];

        void Fight(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                agents[frame % agents.Length].Destination = Anywhere();
                foreach (var agent in agents) Runtime.Physics.OverlapCircle(agent.NextPosition, 3, found);
                Runtime.Navigation.TryPathLength(Anywhere(), Anywhere(), out _);
                Runtime.StepOnce();
            }
        }

        // Warms up first, so that buffers reach their size before counting starts.
        Fight(1500);
        // Counts this thread only. The limit of 20 bytes a frame is below the smallest object on a
        // 64-bit runtime, 24 bytes.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Fight(300);
        // A list may still grow once; garbage of every frame would be far more.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 300 * 20);
    }
}
