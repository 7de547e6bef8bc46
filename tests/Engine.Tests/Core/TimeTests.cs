using Mosslight.Engine;

namespace Engine.Tests;

public class TimeTests : RuntimeTest
{
    [Fact]
    public void Delayed_calls_live_on_hidden_objects_and_end_with_their_component()
    {
        var a = Make("a", active: false);
        int once = 0, often = 0;
        void Once() => once++;
        void Often() => often++;
        a.Later(Once, 0);
        a.Every(Often, 0.5f, 0.5f);
        Assert.Equal(0, once);
        Assert.True(a.IsWaiting(Once));
        Runtime.StepOnce();
        Assert.Equal(1, once);
        Assert.False(a.IsWaiting(Once));
        Runtime.Steps(120);
        Assert.Equal(4, often);
        a.Object.DestroyNow();
        Runtime.Steps(60);
        Assert.Equal(4, often);
    }

    [Fact]
    public void Short_periods_catch_up_in_order_and_none_means_once_a_frame()
    {
        var a = Make("a");
        var told = new List<string>();
        a.Every(() => told.Add("x"), 0.001f, Clock.Step / 2);
        a.Every(() => told.Add("y"), 0.009f, 1000);
        a.Every(() => told.Add("z"), 1000, 0);
        Runtime.StepOnce();
        Assert.Equal("x y x", string.Join(' ', told));
        int frames = 0;
        a.Every(() => frames++, 0, 0);
        Runtime.Steps(5);
        Assert.Equal(5, frames);
    }

    [Fact]
    public void A_call_may_cancel_itself_and_make_new_ones_of_the_same_name()
    {
        var a = Make("a");
        int n = 0;
        void Tick()
        {
            if (++n == 3) a.CancelLater(Tick);
            else if (n == 1) a.Later(Tick, 0);
        }
        a.Every(Tick, 0, 0.001f);
        Runtime.Steps(4);
        Assert.Equal(3, n);
        Assert.False(a.IsWaiting(Tick));
    }

    [Fact]
    public void Routines_start_at_once_wait_and_run_their_finally_when_stopped()
    {
        var a = Make("a");
        var told = new List<string>();
        bool ready = false;
        IEnumerator<Wait> Inner()
        {
            yield return Wait.Seconds(0.1f);
            told.Add("inner");
        }
        IEnumerator<Wait> Outer()
        {
            try
            {
                told.Add("first");
                yield return Wait.For(a.Run(Inner()));
                yield return Wait.Until(() => ready);
                told.Add("ready");
                yield return Wait.Frame;
                told.Add("never");
            }
            finally { told.Add("finally"); }
        }
        var routine = a.Run(Outer());
        Assert.Equal(["first"], told);
        Runtime.Steps(20);
        ready = true;
        Runtime.StepOnce();
        routine.Stop();
        Runtime.Steps(3);
        Assert.Equal(["first", "inner", "ready", "finally"], told);
    }

    [Fact]
    public void Hiding_ends_routines_for_good_and_names_find_them()
    {
        var a = Make("a");
        var gone = a.Run(Forever());
        a.StopRoutine(nameof(Forever));
        Assert.True(gone.IsDone);
        var hidden = a.Run(Forever());
        a.Object.Active = false;
        a.Object.Active = true;
        Assert.True(hidden.IsDone);
    }

    [Fact]
    public void Waiting_for_a_frame_reaches_the_next_one_wherever_it_begins()
    {
        var a = Make("a");
        var frames = new List<long>();
        IEnumerator<Wait> Note()
        {
            frames.Add(Runtime.Clock.Frame);
            yield return Wait.Frame;
            frames.Add(Runtime.Clock.Frame);
        }
        a.Later(() => a.Run(Note()), 0);
        Runtime.Steps(3);
        Assert.Equal(frames[0] + 1, frames[1]);
    }

    static IEnumerator<Wait> Forever() { while (true) yield return Wait.Frame; }

    [Fact]
    public void Whoever_is_held_goes_on_later_from_where_it_was()
    {
        var (a, bystander) = (Make("a"), Make("b"));
        a.Object.Add<CircleCollider>().IsTrigger = true;
        bystander.Object.Position = new(9, 0);
        bystander.Object.Add<CircleCollider>().IsTrigger = true;
        var told = new List<string>();
        a.Object.Add(new Toucher { Told = told });
        void Note(string what) => told.Add($"{what} {Runtime.Clock.Frame}");
        IEnumerator<Wait> Routine()
        {
            yield return Wait.Seconds(0.99f);
            Note("routine");
        }
        Runtime.StepOnce();
        a.Later(() => Note("call"), 0.94f);
        a.Every(() => Note("beat"), 0.49f, 0.5f);
        a.Run(Routine());
        Runtime.Steps(20);
        foreach (var part in a.Object.AllComponents) part.Held = true;
        Probe.Shared.Clear();
        a.Later(() => Note("late"), 0.09f);
        bystander.Object.Position = default;
        Runtime.Steps(600);
        Assert.Empty(told);
        Assert.DoesNotContain("astep", Probe.Shared);
        foreach (var part in a.Object.AllComponents) part.Held = false;
        Runtime.Steps(42);
        Assert.Equal(["touch 622", "late 627", "beat 631", "call 658", "beat 661", "routine 661"], told);
    }

    sealed class Toucher : Component
    {
        public required List<string> Told;
        protected override void ContactEnter(Collider other) => Told.Add($"touch {Runtime.Clock.Frame}");
    }

    [Fact]
    public void A_service_may_bring_another_one_along_within_a_frame()
    {
        int first = 0, second = 0;
        Runtime.Use(new Worker(() =>
        {
            if (++first == 1) Runtime.Use(new Worker(() => second++));
        }));
        Runtime.Steps(2);
        Assert.Equal((2, 2), (first, second));
    }

    sealed class Worker(Action work) : IFrameService
    {
        public FrameStage Stage => FrameStage.Input;
        public void Step() => work();
    }

    [Fact]
    public void The_time_scale_drives_play_but_not_real_time()
    {
        var a = Make("a");
        int play = 0, real = 0;
        a.Later(() => play++, 1);
        IEnumerator<Wait> Real() { yield return Wait.RealSeconds(1); real++; }
        a.Run(Real());
        Runtime.Clock.Scale = 0;
        Runtime.Steps(62);
        Assert.Equal((0, 1), (play, real));
        Runtime.Clock.Scale = 60;
        Runtime.Steps(2);
        Assert.Equal(1, play);
    }
}
