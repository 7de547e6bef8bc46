/*
 * Checks navigation through scene objects: agents that move their object, and areas and obstacles
 * that shape the mesh. Meshes are built over several frames, so a test that changes the ground
 * calls Build before it asks for paths. Make prepares the usual scene of a 20 by 20 ground and one
 * agent at (-5, 0).
 */
using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Navigation;

public class NavAgentTests : RuntimeTest
{
    readonly NavPath path = new();

    NavAgent Make()
    {
        var ground = new SceneObject("ground").Add<NavArea>();
        ground.Size = new(20, 20);
        Build();
        // The shifted and turned parent makes local and world coordinates differ, so mixing them
        // up shows in the positions.
        var parent = new SceneObject("parent") { Position = new(0.1f, 0.7f), Rotation = 33 };
        return new SceneObject("agent", parent) { WorldPosition = new(-5, 0) }.Add<NavAgent>();
    }

    void Build()
    {
        // The first step is unconditional, because a change just made may not have started a build
        // yet. The limit of 20 turns an endless build into a failure.
        for (int i = 0; i < 20 && (i == 0 || Runtime.Navigation.IsBuilding); i++) Runtime.StepOnce();
        Assert.False(Runtime.Navigation.IsBuilding);
    }

    static void Near(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.1f, $"{actual} is not near {expected}");

    [Fact]
    public void An_agent_carries_its_object_along_and_goes_on_from_where_code_puts_it()
    {
        var agent = Make();
        agent.Destination = new(5, 0);
        Runtime.Steps(60);
        Assert.InRange(agent.Object.WorldPosition.X, -2.2f, -1.5f);
        Assert.Equal(agent.Speed, agent.Velocity.X, 0.01f);
        agent.Object.WorldPosition = new(5, 5);
        // Holds before any step has run, so moving the object must reach the agent at once.
        Near(new(5, 5), agent.NextPosition);
        Runtime.StepOnce();
        Near(new(5, 5), agent.Object.WorldPosition);
        // The old destination still stands, so the agent walks down from (5, 5) without a new
        // order.
        Runtime.Steps(120);
        Near(new(5, 0), agent.Object.WorldPosition);
    }

    [Fact]
    public void Warping_onto_the_own_position_stops_and_agents_that_are_off_take_no_orders()
    {
        var agent = Make();
        agent.Destination = new(5, 0);
        Runtime.Steps(30);
        agent.Warp(agent.Object.WorldPosition);
        var at = agent.Object.WorldPosition;
        Assert.Equal((at, Vector2.Zero), (agent.Destination, agent.Velocity));
        Runtime.Steps(10);
        Assert.Equal(at, agent.Object.WorldPosition);

        agent.Enabled = false;
        // Given while disabled, this order must be dropped and not carried out after enabling.
        agent.Destination = new(5, 0);
        agent.Enabled = true;
        Runtime.Steps(10);
        Assert.Equal(at, agent.Object.WorldPosition);
        Assert.True(agent.FindPath(new(0, 5), path));
        agent.Walk(path);
        Runtime.Steps(200);
        Near(new(0, 5), agent.Object.WorldPosition);
    }

    [Fact]
    public void Obstacles_count_while_they_can_be_seen_and_follow_their_object()
    {
        Make();
        var wall = new SceneObject("wall").Add<NavObstacle>();
        // Taller than the ground, so it cuts it in two.
        wall.Size = new(2, 30);
        Build();
        Assert.False(Runtime.Navigation.TryPathLength(new(-5, 0), new(5, 0), out _));
        // Now covers y from 3 up. Even without a margin the way around its lower corners is 4.47 +
        // 2 + 4.47 = 10.94, and the margin lifts it above 11.
        wall.Object.Position = new(0, 18);
        Build();
        Assert.True(Runtime.Navigation.TryPathLength(new(-5, 5), new(5, 5), out float around));
        Assert.True(around > 11);
        wall.Object.Active = false;
        Build();
        Assert.True(Runtime.Navigation.TryPathLength(new(-5, 5), new(5, 5), out float straight));
        Assert.Equal(10, straight, 0.001f);
    }

    [Fact]
    public void Agents_sent_off_before_there_is_a_mesh_start_when_it_comes()
    {
        var agent = new SceneObject("agent").Add<NavAgent>();
        agent.Destination = new(4, 0);
        Runtime.Steps(5);
        // Without ground the agent waits, but must remember its destination.
        Assert.Equal(Vector2.Zero, agent.Object.Position);
        new SceneObject("ground").Add<NavArea>().Size = new(20, 20);
        Runtime.Steps(120);
        Near(new(4, 0), agent.Object.Position);
    }
}
