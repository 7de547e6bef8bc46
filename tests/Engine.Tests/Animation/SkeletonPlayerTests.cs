using Mosslight.Engine;

namespace Engine.Tests.Animation;

public class SkeletonPlayerTests
{
    readonly SkeletonPlayer player = TestRig.Player();
    readonly List<string> told = [];

    public SkeletonPlayerTests()
    {
        player.Event += e => told.Add(e.Text == "" ? e.Name : $"{e.Name}:{e.Text}");
        player.Completed += clip => told.Add($"({clip})");
    }

    string Told()
    {
        string all = string.Join(' ', told);
        told.Clear();
        return all;
    }

    [Fact]
    public void A_loop_tells_its_events_and_its_end_every_time_even_when_a_step_spans_several()
    {
        player.Play("idle", loop: true);
        Assert.Equal("", Told());
        player.Step(0.1f);
        Assert.Equal("begin", Told());
        player.Step(1);
        Assert.Equal("breath:soft last (idle) begin", Told());
        player.Step(2);
        Assert.Equal("breath:soft last (idle) begin breath:soft last (idle) begin", Told());
        Assert.Equal(0.1f, player.Time(), 0.001f);
    }

    [Fact]
    public void A_clip_played_once_ends_once_and_stays_the_current_one()
    {
        player.Play("swing", loop: false);
        player.Step(5);
        player.Step(5);
        Assert.Equal("AttackEffect:cut AttackEnd (swing)", Told());
        Assert.True(player.IsDone());
        Assert.Equal(("swing", 1f), (player.Current()!.Name, player.Time()));
    }

    [Fact]
    public void A_replaced_clip_tells_nothing_more_though_all_listeners_hear_the_event_that_replaced_it()
    {
        player.Event += e => { if (e.Name == "AttackEffect") player.Play("idle", loop: true); };
        player.Event += e => told.Add($"second {e.Name}");
        player.Play("swing", loop: false);
        player.Step(1);
        Assert.Equal("AttackEffect:cut second AttackEffect", Told());
        Assert.Equal(("idle", 0f), (player.Current()!.Name, player.Time()));
    }

    [Fact]
    public void A_completion_may_play_the_same_clip_again()
    {
        player.Completed += clip => player.Play(clip, loop: false);
        player.Play("wave", loop: false);
        player.Step(0.6f);
        player.Step(0.6f);
        Assert.Equal("(wave) (wave)", Told());
    }

    [Fact]
    public void Listeners_are_called_in_the_order_added_and_may_change_while_called()
    {
        void Late(ClipEvent e) => told.Add("late");
        void Removed(ClipEvent e) => told.Add("removed");
        void Twice(ClipEvent e) => told.Add("twice");
        void First(ClipEvent e)
        {
            player.Event -= First;
            player.Event -= Removed;
            player.Event += Late;
            throw new InvalidOperationException("ends only this call");
        }
        player.Event += First;
        player.Event += Removed;
        player.Event += Twice;
        player.Event += Twice;

        player.Play("idle", loop: true);
        player.Step(0.1f);
        Assert.Equal("begin twice twice", Told());
        player.Step(0.5f);
        Assert.Equal("breath:soft twice twice late", Told());
    }

    [Theory]
    [InlineData(0.5f, "AttackEffect:cut AttackEnd (swing)")]
    [InlineData(0.6f, "AttackEnd (swing)")]
    [InlineData(1f, "AttackEnd (swing)")]
    public void Started_inside_a_clip_only_what_lies_ahead_is_told(float start, string rest)
    {
        player.Play("swing", loop: false, start: start);
        Assert.Equal(start, player.Time());
        player.Step(1);
        Assert.Equal(rest, Told());
    }

    [Fact]
    public void Queued_clips_follow_the_end_of_the_one_before_without_losing_time()
    {
        player.Play("wave", loop: false);
        player.Queue("swing", loop: false);
        player.Queue("idle", loop: true, delay: 0.25f);
        player.Step(0.7f);
        Assert.Equal(("swing", "(wave)"), (player.Current()!.Name, Told()));
        Assert.Equal(0.2f, player.Time(), 0.001f);
        player.Step(0.9f);
        Assert.Equal("swing", player.Current()!.Name);
        player.Step(0.25f);
        Assert.Equal("idle", player.Current()!.Name);
        Assert.Equal("AttackEffect:cut AttackEnd (swing) begin", Told());
    }

    [Fact]
    public void Queued_on_an_empty_track_a_clip_plays_at_once_and_a_played_one_empties_the_queue()
    {
        player.Queue("swing", loop: false);
        Assert.Equal("swing", player.Current()!.Name);
        player.Queue("wave", loop: false);
        player.Play("idle", loop: true);
        player.Step(1.5f);
        Assert.Equal("idle", player.Current()!.Name);
    }

    [Fact]
    public void Clearing_ends_all_tracks_and_an_unknown_clip_changes_nothing()
    {
        player.Play("swing", loop: false);
        Assert.False(player.Play("fly", loop: true));
        Assert.Equal("swing", player.Current()!.Name);
        player.Play("wave", loop: false, track: 2);
        player.Queue("wave", loop: false, delay: 1);
        player.Clear();
        player.Step(3);
        Assert.Null(player.Current());
        Assert.Null(player.Current(2));
        player.Queue("idle", loop: true);
        Assert.Equal("idle", player.Current()!.Name);
        Assert.Equal("", Told());
    }

    [Fact]
    public void Silenced_inside_a_call_nobody_hears_the_rest_of_it()
    {
        player.Event += _ => player.Silence();
        player.Event += _ => told.Add("too late");
        player.Play("swing", loop: false);
        player.Step(2);
        Assert.Equal("AttackEffect:cut", Told());
    }
}
