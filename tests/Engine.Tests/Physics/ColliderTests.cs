using System.Numerics;
using System.Runtime.CompilerServices;
using Mosslight.Engine;

namespace Engine.Tests.Physics;

public class ColliderTests : RuntimeTest
{
    readonly Collider[] found = new Collider[100];

    /// <summary>Writes down what its object touches.</summary>
    class Feeler : Component
    {
        public readonly List<string> Felt = [];
        public Action<Collider>? Entered;

        protected override void ContactEnter(Collider other)
        {
            Felt.Add("enter " + other.Object.Name);
            Entered?.Invoke(other);
        }

        protected override void ContactExit(Collider other) => Felt.Add($"exit {other.Object.Name}{(Alive(other) ? "" : " too late")}");

        static bool Alive(Component c) => !c.IsDestroyed && !c.Object.IsDestroyed;
    }

    static CircleCollider Circle(string name, Vector2 at = default, SceneObject? parent = null)
    {
        var o = new SceneObject(name, parent) { Position = at };
        return o.Add<CircleCollider>();
    }

    [Fact]
    public void Objects_placed_scaled_or_hung_elsewhere_are_found_there_in_the_same_frame()
    {
        var parent = new SceneObject("parent");
        var child = Circle("child", new(1, 0), parent);
        Assert.Equal(1, Runtime.Physics.OverlapCircle(new(1, 0), 0.1f, found));
        parent.Position = new(10, 0);
        parent.Rotation = 90;
        Assert.Equal(0, Runtime.Physics.OverlapCircle(new(1, 0), 0.1f, found));
        Assert.Equal(1, Runtime.Physics.OverlapCircle(new(10, 1), 0.1f, found));
        parent.Scale = new(4, 4);
        Assert.Equal(1, Runtime.Physics.OverlapCircle(new(10, 5.9f), 0.1f, found));
        child.Object.Layer = 5;
        Assert.Equal(0, Runtime.Physics.OverlapCircle(new(10, 4), 1, found, ~(1u << 5)));
        child.Object.SetParent(null, keepWorld: false);
        Assert.True(Runtime.Physics.LineCast(new(-5, 0), new(5, 0), out var hit));
        Assert.Equal((child, 5.5f), (hit.Collider, hit.Distance));
        Assert.Equal(new Vector2(1.5f, 0), child.ClosestPoint(new(7, 0)));
    }

    [Fact]
    public void A_collider_that_is_off_can_still_ask_whom_it_would_touch()
    {
        var area = new SceneObject("area").Add<BoxCollider>();
        area.Size = new(4, 1);
        area.Enabled = false;
        var other = Circle("other", new(2, 0));
        Assert.Equal(1, Runtime.Physics.Overlap(area, found));
        Assert.Same(other, found[0]);
        area.Object.Rotation = 90;
        Assert.Equal(0, Runtime.Physics.Overlap(area, found));
        Assert.Equal(1, Runtime.Physics.OverlapCircle(default, 10, found));
    }

    [Fact]
    public void Both_objects_hear_of_contacts_and_of_their_end_before_the_other_is_gone()
    {
        var a = Circle("a").Object.Add<Feeler>();
        var b = Circle("b").Object.Add<Feeler>();
        Runtime.Steps(3);
        Assert.Equal(["enter b"], a.Felt);
        Assert.Equal(["enter a"], b.Felt);
        b.Object.Active = false;
        b.Object.Active = true;
        Runtime.StepOnce();
        b.Get<CircleCollider>()!.Enabled = false;
        b.Get<CircleCollider>()!.Enabled = true;
        Runtime.StepOnce();
        b.Object.DestroyNow();
        Runtime.StepOnce();
        Assert.Equal(["enter b", "exit b", "enter b", "exit b", "enter b", "exit b"], a.Felt);
    }

    [Fact]
    public void Objects_may_be_destroyed_inside_a_contact()
    {
        var bullet = Circle("bullet").Object.Add<Feeler>();
        var first = Circle("first").Object.Add<Feeler>();
        var second = Circle("second").Object.Add<Feeler>();
        bullet.Entered = other =>
        {
            other.Object.DestroyNow();
            bullet.Object.DestroyNow();
        };
        Runtime.Steps(2);
        Assert.Equal(["enter first", "exit first"], bullet.Felt);
        Assert.Empty(first.Felt);
        Assert.Empty(second.Felt);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Objects_that_were_found_do_not_stay_in_memory_once_they_are_destroyed()
    {
        var gone = FindAndDestroy();
        Assert.Equal(0, Runtime.Physics.OverlapCircle(new(500, 500), 1, found));
        GC.Collect();
        Assert.Equal(0, gone.Count(o => o.IsAlive));
    }

    /// <summary>A method of its own, so that no variable of the test holds the objects.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    List<WeakReference> FindAndDestroy()
    {
        var objects = Enumerable.Range(0, 40).Select(i => Circle("left").Object).ToList();
        Assert.Equal(40, Runtime.Physics.OverlapCircle(default, 1, found));
        Array.Clear(found);
        foreach (var o in objects) o.DestroyNow();
        Runtime.StepOnce();
        return objects.ConvertAll(o => new WeakReference(o));
    }

    [Fact]
    public void A_body_moves_on_from_wherever_code_places_it()
    {
        var body = new SceneObject("bullet").Add<Body>();
        (body.Velocity, body.Spin) = (new(60, 0), 720);
        Runtime.Steps(2);
        Assert.Equal(2, body.Object.Position.X, 0.001f);
        Assert.Equal(24, body.Object.Rotation, 0.001f);
        body.Object.Position = new(0, 5);
        Assert.Equal(new Vector2(0, 5), body.Object.WorldPosition);
        Runtime.StepOnce();
        Assert.Equal(1, body.Object.Position.X, 0.001f);
    }

    [Fact]
    public void Templates_set_shapes_and_copies_keep_them()
    {
        Runtime.Templates.Source = _ => ("rock.xml", """
            <object name="rock" at="10 0" layer="3">
              <CircleCollider radius="2" offset="0 5" isTrigger="true" />
              <BoxCollider size="4 1" />
              <PolygonCollider outline="0,0 -3,0 0,-3" />
              <NavObstacle size="2 2" />
              <NavAgent speed="2" avoidance="High" priority="10" />
            </object>
            """);
        var rock = Runtime.Templates.Get("rock").Copy(null);
        Assert.Equal(3, Runtime.Physics.OverlapCircle(new(10, 0), 3.5f, found, 1 << 3));
        rock.Copy().Position = new(-10, 0);
        Assert.Equal(1, Runtime.Physics.OverlapCircle(new(-10, 6), 0.1f, found));
        Assert.True(found[0].IsTrigger);
        Assert.Equal(1, Runtime.Physics.OverlapCircle(new(-11, -1), 0.1f, found));
    }
}
