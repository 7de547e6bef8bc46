using System.Numerics;
using Mosslight.Engine;

namespace Engine.Tests.Animation;

public class ClipPlayerTests : RuntimeTest
{
    const string Json = """
        {
          "open": {
            "length": 0.5,
            "objects": {
              ".": {"scale": [[0, 0.5], [0.5, 1]], "alpha": [[0, 0], [0.25, 1]]},
              "title": {"y": [[0, 60], [0.5, 0]], "rotate": [[0, 90], [0.5, 0]]}
            },
            "events": [[0.25, "OnHalf", "in_end"], [0.5, "OnOpened"]]
          },
          "spin": {"length": 0.5, "loop": true, "objects": {"title": {"rotate": [[0, 0], [0.5, 360]]}}},
          "blink": {"length": 1, "objects": {"mark": {"alpha": [[0, 0.2]], "colour": [[0, "#102030"]]}, "title": {"active": [[0.5, false]], "values": {"Looks.Share": [[0, 2], [0.5, 4], [1, 7]]}}}}
        }
        """;

    sealed class Looks : Component, IFades
    {
        public float Opacity { get; set; } = 1;
        public float Share { get; set; }
        public List<string> Told { get; } = [];
        void OnHalf(string text) => Told.Add(text);
        void OnOpened() => Told.Add($"opened at {Object.Scale.X}");
    }

    readonly SceneObject window, title;
    readonly Looks looks;
    readonly ClipPlayer player;

    public ClipPlayerTests()
    {
        window = new("window");
        title = new("title", window) { Position = new(5, 100) };
        looks = window.Add<Looks>();
        player = (ClipPlayer)window.Add(new ClipPlayer { Clips = ClipSet.Read(Json, "window.json") });
        Runtime.StepOnce();
    }

    [Fact]
    public void A_clip_moves_objects_from_where_they_stand_and_calls_methods_by_name()
    {
        player.Play("open");
        Assert.Equal((new Vector2(0.5f), 0f, new Vector2(5, 160), 90f), (window.Scale, looks.Opacity, title.Position, title.Rotation));
        Runtime.Steps(16);
        Assert.Equal(["in_end"], looks.Told);
        Assert.Equal(1, looks.Opacity);
        Runtime.Steps(16);
        Assert.Equal(["in_end", "opened at 1"], looks.Told);
        Assert.Equal((new Vector2(5, 100), 0f), (title.Position, title.Rotation));
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void Interrupted_clips_do_not_add_up_but_a_new_place_counts()
    {
        player.Play("open");
        Runtime.Steps(3);
        player.Play("open");
        Assert.Equal((new Vector2(5, 160), 90f), (title.Position, title.Rotation));
        title.Position = new(50, 0);
        player.Play("open");
        Assert.Equal(new(50, 60), title.Position);
    }

    [Fact]
    public void What_a_listener_does_at_the_end_of_a_clip_stays()
    {
        player.Completed += _ => title.Position = new(7, 7);
        player.Play("open");
        Runtime.Steps(40);
        Assert.Equal(new(7, 7), title.Position);
    }

    [Fact]
    public void Queued_clips_follow_and_hiding_stops_them()
    {
        player.Play("open");
        player.Queue("spin");
        Runtime.Steps(20);
        Assert.Equal("open", player.Current);
        Runtime.Steps(20);
        Assert.Equal("spin", player.Current);
        float turn = title.Rotation;
        Assert.NotEqual(0, turn);
        window.Active = false;
        Runtime.Steps(5);
        Assert.Equal(turn, title.Rotation);
    }

    [Fact]
    public void The_clip_of_the_template_starts_whenever_the_object_is_shown()
    {
        player.Clip = "open";
        window.Active = false;
        window.Active = true;
        Assert.Equal(0.5f, window.Scale.X);
        Runtime.Steps(40);
        window.Active = false;
        window.Active = true;
        Assert.Equal(0.5f, window.Scale.X);
    }

    [Fact]
    public void A_clip_that_runs_on_is_as_far_as_if_it_had_never_been_hidden()
    {
        player.Clip = "spin";
        player.RunsOn = true;
        foreach (int steps in (int[])[0, 7, 100])
        {
            window.Active = false;
            Runtime.Steps(steps);
            window.Active = true;
            Assert.Equal(Runtime.Clock.Time / 0.5 % 1 * 360, title.Rotation, 0.1);
        }
    }

    [Fact]
    public void Objects_are_switched_and_any_number_of_a_component_is_set()
    {
        var mark = new SceneObject("mark", window).Add<SpriteRenderer>();
        var own = title.Add<Looks>();
        player.Play("blink");
        Assert.Equal((2f, new Colour(0x10, 0x20, 0x30, 51)), (own.Share, mark.Colour));
        Runtime.Steps(15);
        Assert.Equal(3, own.Share, 0.001f);
        Runtime.Steps(20);
        Assert.False(title.Active);
        Runtime.Steps(30);
        Assert.Equal(7, own.Share);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Clips_follow_the_speed_of_play_unless_they_keep_to_real_time()
    {
        Runtime.Clock.Scale = 0;
        player.Play("open");
        Runtime.Steps(40);
        Assert.Equal(0.5f, window.Scale.X);
        player.RealTime = true;
        Runtime.Steps(40);
        Assert.Equal(1, window.Scale.X);
    }

    [Fact]
    public void Every_easing_but_the_step_leads_from_one_key_to_the_next() =>
        Assert.All(Enum.GetValues<Easing>().Except([Easing.Step]), easing =>
        {
            Assert.Equal(0, easing.Apply(0), 0.001f);
            Assert.Equal(1, easing.Apply(1), 0.001f);
            Assert.InRange(easing.Apply(0.9f), 0.8f, 1.2f);
        });

    [Theory]
    [InlineData("""{"a": {"length": 1, "objects": {".": {"skale": []}}}}""", "window.json(1): ")]
    [InlineData("""{"a": {"length": 0, "objects": {}}}""", "no length")]
    [InlineData("""{"a": {"length": 1, "objects": {".": {"x": [[0, 1, "bouncy"]]}}}}""", "'bouncy' is not an easing")]
    [InlineData("""{"a": {"length": 1, "objects": {}, "events": [[2, "Late"]]}}""", "'Late'")]
    public void Faulty_files_are_refused_with_their_place(string json, string said) =>
        Assert.Contains(said, Assert.Throws<FormatException>(() => ClipSet.Read(json, "window.json")).Message);

    [Fact]
    public void The_clips_of_the_game_load()
    {
        string[] files = Directory.GetFiles(Path.Combine(Repository.Content, "clips"));
        Assert.All(files, file => Assert.NotEmpty(ClipSet.Read(File.ReadAllText(file), file).Clips));
    }
}
