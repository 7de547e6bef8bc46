using Mosslight.Engine;

namespace Engine.Tests;

public class DeviceTests
{
    [Theory]
    [InlineData(60, 1, 1)]
    [InlineData(59.94, 0, 2)]
    [InlineData(144, 0, 1)]
    [InlineData(30, 2, 2)]
    public void The_simulation_keeps_sixty_steps_a_second_on_any_monitor(double rate, int fewest, int most)
    {
        var pacer = new FramePacer();
        var random = new Random(1);
        int total = 0;
        double late = 0;
        for (int i = 0; i < rate * 60; i++)
        {
            double jitter = (random.NextDouble() - 0.5) * 0.002; // each frame is shown a little early or late
            int steps = pacer.StepsAfter(1 / rate + jitter - late);
            late = jitter;
            Assert.InRange(steps, fewest, most);
            total += steps;
        }
        Assert.InRange(total, 3597, 3603);
    }

    [Theory]
    [InlineData(75)]
    [InlineData(144)]
    [InlineData(240)]
    public void On_fast_monitors_the_pictures_lie_evenly_between_the_steps(double rate)
    {
        var pacer = new FramePacer();
        double taken = 0, shown = 0;
        for (int i = 0; i < rate * 10; i++)
        {
            taken += pacer.StepsAfter(1 / rate);
            if (i > rate) Assert.Equal(60 / rate, taken + pacer.Share - shown, 0.001);
            shown = taken + pacer.Share;
        }
    }

    [Fact]
    public void A_monitor_of_sixty_pictures_a_second_is_not_taken_for_a_fast_one_when_its_times_are_uneven()
    {
        var pacer = new FramePacer();
        var random = new Random(1);
        for (int i = 0; i < 60 * 60 * 60; i++)
        {
            pacer.StepsAfter(FramePacer.Step + (random.NextDouble() - 0.5) * 0.006);
            Assert.Equal(1, pacer.Share);
        }
    }

    [Fact]
    public void A_stall_is_caught_up_a_little_and_then_forgotten()
    {
        var pacer = new FramePacer();
        Assert.Equal(FramePacer.MostSteps, pacer.StepsAfter(3));
        Assert.Equal(1, pacer.StepsAfter(FramePacer.Step));
    }

    [Fact]
    public void Equal_sounds_in_one_frame_are_heard_once_and_muting_remembers_the_music()
    {
        var audio = new NoAudio();
        int reads = 0;
        var sounds = new Sounds(audio, clip => { reads++; return clip.StartsWith("no") ? null : [1]; });
        for (int i = 0; i < 10; i++) sounds.Play("hit");
        for (int i = 0; i < 10; i++) sounds.Play("none");
        sounds.Play("coin");
        Assert.Equal(["hit", "coin"], audio.Played);
        Assert.Equal(3, reads);
        sounds.Step(1 / 60f);
        sounds.Play("hit");
        Assert.Equal(3, audio.Played.Count);

        sounds.PlayMusic("Bgm_Main");
        sounds.MusicMuted = true;
        sounds.Step(0.2f); // no note is cut off
        Assert.Null(audio.Music);
        sounds.PlayMusic("Bgm_Fight");
        Assert.Null(audio.Music);
        sounds.MusicMuted = false;
        Assert.Equal("Bgm_Fight", audio.Music);
    }

    [Fact]
    public void Music_fades_into_the_next_and_only_the_last_one_asked_for_comes()
    {
        var audio = new NoAudio();
        var sounds = new Sounds(audio, _ => [1]);
        sounds.PlayMusic("Village");
        sounds.Step(1);
        Assert.Equal(("Village", 1), (audio.Music, audio.MusicVolume));
        sounds.PlayMusic("Tavern");
        sounds.Step(0.1f);
        sounds.StopMusic();
        sounds.PlayMusic("Fight");
        sounds.Step(0.1f);
        Assert.Equal("Village", audio.Music);
        Assert.InRange(audio.MusicVolume, 0.5f, 0.7f);
        sounds.Step(0.5f);
        Assert.Equal("Fight", audio.Music);
        sounds.Step(0.5f);
        Assert.Equal(1, audio.MusicVolume);
        sounds.StopMusic();
        sounds.Step(1);
        Assert.Null(audio.Music);
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("HTTP://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.org", false)]
    [InlineData("/usr/bin/thing", false)]
    [InlineData("", false)]
    public void Only_web_addresses_are_opened(string address, bool opens)
    {
        var window = new NoWindow();
        Assert.Equal(opens, window.OpenAddress(address));
        Assert.Equal(opens ? 1 : 0, window.Opened.Count);
    }
}
