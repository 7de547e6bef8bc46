using System.Numerics;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

/// <summary>A window that draws only ten pictures a second must still notice every click and key.</summary>
[Collection(WindowTests.Name)]
public sealed class SlowPicturesTests
{
    const int Times = 12;

    /// <summary>The input that a slow window reports while the robot uses mouse and keyboard.</summary>
    static List<InputEvent> Heard(Action<XRobot> act)
    {
        var heard = new List<InputEvent>();
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 270, 480);
            using var robot = new XRobot();
            var corner = OpenWindow.Corner;
            robot.Point((int)corner.X + 100, (int)corner.Y + 100);
            window.Writing = default(Rect);
            var list = new DrawList();
            Task? acting = null;
            window.Run(() =>
            {
                heard.AddRange(window.Events);
                acting ??= Task.Run(() => act(robot), TestContext.Current.CancellationToken);
                if (acting.IsCompleted) window.Close();
            }, () =>
            {
                list.Begin(window.Size);
                Thread.Sleep(100);
            });
            acting?.GetAwaiter().GetResult();
        });
        return heard;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(60)]
    [InlineData(0, true)]
    public void Each_click_counts_once_however_short(int milliseconds, bool isManaged = false)
    {
        var heard = Heard(robot =>
        {
            if (isManaged) robot.LookAtPresses();
            for (int i = 0; i < Times; i++)
            {
                robot.Press(1);
                Thread.Sleep(milliseconds);
                robot.Release(1);
                Thread.Sleep(17);
            }
            foreach (uint turn in (uint[])[4, 7]) // up and to the right
            {
                robot.Press(turn);
                robot.Release(turn);
            }
            Thread.Sleep(250);
        });
        var buttons = heard.Where(e => e.Kind is InputKind.PointerDown or InputKind.PointerUp).Select(e => e.Kind);
        Assert.Equal(Enumerable.Repeat(new[] { InputKind.PointerDown, InputKind.PointerUp }, Times).SelectMany(click => click), buttons);
        Assert.Equal([Vector2.UnitY, Vector2.UnitX], heard.Where(e => e.Kind == InputKind.Wheel).Select(e => e.Amount));
    }

    [Fact]
    public void Hasty_shortcuts_stay_shortcuts_and_letters_after_them_letters()
    {
        var heard = Heard(robot =>
        {
            for (int i = 0; i < Times; i++)
            {
                robot.Key("Control_L", true);
                Type(robot, "v");
                robot.Key("Control_L", false);
                Thread.Sleep(40);
            }
            Thread.Sleep(250);
            Type(robot, "v");
            Thread.Sleep(250);
            Type(robot, "BackSpace");
            Thread.Sleep(250);
        });
        var letters = heard.Where(e => e.Kind == InputKind.KeyDown && e.Key == Key.V).Select(e => e.Control);
        Assert.Equal([.. Enumerable.Repeat(true, Times), false], letters);
        Assert.Single(heard, e => e.Kind == InputKind.Character && e.Character == 'v');
        Assert.Single(heard, e => e.Kind == InputKind.KeyDown && e.Key == Key.Backspace);
    }

    [Fact]
    public void Alt_Enter_and_Alt_Space_are_not_meant_for_the_game()
    {
        var heard = Heard(robot =>
        {
            robot.Key("Alt_L", true);
            foreach (string key in (string[])["Return", "space", "w"]) Type(robot, key);
            robot.Key("Alt_L", false);
            foreach (string key in (string[])["Return", "space"]) Type(robot, key);
            Thread.Sleep(250);
        });
        Assert.Equal([Key.Alt, Key.W, Key.Enter, Key.Space], heard.Where(e => e.Kind == InputKind.KeyDown).Select(e => e.Key));
    }

    static void Type(XRobot robot, string key)
    {
        robot.Key(key, true);
        robot.Key(key, false);
    }

    [Fact]
    public void A_request_to_close_that_comes_while_a_picture_is_drawn_is_kept()
    {
        int pictures = 0;
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 270, 480);
            using var robot = new XRobot();
            window.Run(() => { }, () =>
            {
                if (++pictures == 3) robot.AskToClose();
                Assert.True(pictures < 30, "the window stays open");
            });
        });
        Assert.True(pictures >= 3);
    }
}
