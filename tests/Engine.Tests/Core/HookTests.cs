using Mosslight.Engine;

namespace Engine.Tests;

public class HookTests : RuntimeTest
{
    [Fact]
    public void Hooks_come_in_order_and_started_waits_for_the_callers_setup()
    {
        var a = Make("a");
        Assert.Equal("acreated ashown", Told());
        Runtime.StepOnce();
        a.Object.Active = false;
        Runtime.StepOnce();
        a.Object.Active = true;
        Runtime.StepOnce();
        a.Object.Destroy();
        Runtime.StepOnce();
        Assert.Equal("acreated ashown astarted astep alate ahidden ashown astep alate astep alate ahidden adestroyed", Told());
    }

    [Fact]
    public void What_is_hidden_from_the_start_runs_nothing_until_first_shown()
    {
        var a = Make("a", active: false);
        a.Label = "set";
        Runtime.Steps(3);
        Assert.Equal("", Told());
        a.Object.Active = true;
        Assert.Equal("setcreated setshown", Told());
        a.Object.Active = false;
        Runtime.StepOnce();
        Assert.Equal("setcreated setshown sethidden", Told());

        // Started comes once, however often the object is shown before it.
        Probe.Shared.Clear();
        a.Object.Active = true;
        a.Object.Active = false;
        a.Object.Active = true;
        Runtime.StepOnce();
        Assert.Equal("setshown sethidden setshown setstarted setstep setlate", Told());

        // What is switched off itself stays hidden when its parent is shown.
        var child = Make("child", a.Object, active: false);
        (a.Object.Active, a.Object.Active) = (false, true);
        Assert.False(child.Object.ActiveInTree);
        Assert.DoesNotContain("child", Told());
    }

    [Fact]
    public void Disabling_a_component_stops_only_its_steps()
    {
        var a = Make("a");
        Runtime.StepOnce();
        int called = 0, routine = 0;
        a.Later(() => called++, 0.1f);
        IEnumerator<Wait> Count() { while (true) { routine++; yield return Wait.Frame; } }
        a.Run(Count());
        a.Enabled = false;
        Probe.Shared.Clear();
        Runtime.Steps(10);
        Assert.Equal("", Told());
        Assert.Equal((1, 11), (called, routine));
    }

    [Fact]
    public void What_an_object_destroys_at_its_own_end_goes_with_it()
    {
        var a = Make("a");
        var b = Make("b");
        a.On = hook => { if (hook == "destroyed") b.Object.Destroy(); };
        a.Object.Destroy();
        Runtime.Steps(2);
        Assert.True(b.Object.IsDestroyed);
    }

    [Fact]
    public void Destroying_is_safe_inside_any_hook_and_while_others_step()
    {
        var parent = Make("p");
        var a = Make("a", parent.Object);
        var b = Make("b");
        Runtime.StepOnce();
        a.On = hook => { if (hook == "step") parent.Object.DestroyNow(); };
        Probe.Shared.Clear();
        Runtime.Steps(2);
        Assert.Equal("pstep astep phidden ahidden adestroyed pdestroyed bstep blate bstep blate", Told());
        Assert.False(a.Alive());
        Assert.True(a.Object.IsDestroyed);
        Assert.True(b.Alive());

        Probe.Shared.Clear();
        b.Object.Remove(b);
        Runtime.StepOnce();
        Assert.Equal("bhidden bdestroyed", Told());
        Assert.Null(b.Object.Get<Probe>());
        Assert.False(b.Object.IsDestroyed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_failing_hook_ends_only_itself()
    {
        var a = Make("a");
        a.On = hook => { if (hook == "step") throw new InvalidOperationException("no"); };
        Runtime.StepOnce();
        Assert.EndsWith("alate", Told());
        Assert.Single(Errors);

        static IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("no");
        }
        a.On = null;
        var routine = a.Run(Fail());
        Runtime.Steps(2);
        Assert.True(routine.IsDone); // or whoever waits for it would wait for ever
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Objects_can_move_to_another_parent_and_keep_their_place_in_the_world()
    {
        var parent = new SceneObject("p") { Position = new(10, 5), Rotation = 90, Scale = new(2) };
        var child = new SceneObject("c") { Position = new(1, 2), Rotation = 10 };
        child.SetParent(parent);
        Assert.Equal(1, child.WorldPosition.X, 4);
        Assert.Equal(2, child.WorldPosition.Y, 4);
        Assert.Equal(10, child.WorldRotation, 3);
        Assert.Equal(System.Numerics.Vector2.One, child.WorldScale);
        parent.Position += new System.Numerics.Vector2(3, 0);
        Assert.Equal(4, child.WorldPosition.X, 4);
        child.SetParent(null, keepWorld: false);
        Assert.Equal(child.Position, child.WorldPosition);
        Assert.Throws<InvalidOperationException>(() => { child.SetParent(parent); parent.SetParent(child); });
    }
}
