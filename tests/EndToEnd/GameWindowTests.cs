using System.Diagnostics;
using System.Numerics;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

[Collection(WindowTests.Name)]
public sealed class GameWindowTests
{
    [Fact]
    public void The_loop_takes_sixty_steps_a_second_and_one_can_end_it()
    {
        int steps = 0;
        var seconds = new List<double>();
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 270, 480);
            var list = new DrawList();
            var watch = new Stopwatch();
            window.Run(() =>
            {
                if (steps++ == 0) watch.Start();
                if (steps % 60 != 1 || steps == 1) return;
                seconds.Add(watch.Elapsed.TotalSeconds);
                watch.Restart();
                if (IsRight(seconds[^1]) || seconds.Count == 60) window.Close(); // a busy machine may spoil many
            }, () => list.Begin(window.Size));
        });
        Assert.Contains(seconds, IsRight);
        Assert.Equal(seconds.Count * 60 + 1, steps);

        static bool IsRight(double second) => second is > 0.9 and < 1.1;
    }

    [Fact]
    public void A_window_opens_where_the_last_one_was_left_if_the_monitor_shows_it_there()
    {
        string file = Path.GetTempFileName();
        try
        {
            WindowThread.Run(() =>
            {
                var first = Open();
                var left = new WindowPlace(120, 90, 600, 500);
                left.Write(file);
                Assert.Equal(left, Open());
                int wide = first.X * 2 + first.Width, high = first.Y * 2 + first.Height; // a first window stands in the middle
                new WindowPlace(wide - 400, high - 200, 600, 500).Write(file); // as on a larger monitor
                var whole = Open();
                Assert.InRange(whole.X + whole.Width, wide - 1, wide + 1);
                Assert.InRange(whole.Y + whole.Height, high - 1, high + 1);
                foreach (var lost in (WindowPlace[])[left with { X = 90_000 }, left with { Y = -90_000 }, left with { Width = 90_000 }])
                {
                    lost.Write(file);
                    Assert.Equal(first, Open());
                }
            });
        }
        finally { File.Delete(file); }

        WindowPlace Open()
        {
            using var window = new GameWindow("Test", last: WindowPlace.Read(file));
            for (int i = 0; i < 30; i++)
            {
                window.Step(() => { });
                window.Frame(() => { });
            }
            return window.Place;
        }
    }

    [Fact]
    public void A_wide_window_has_bars_and_the_pointer_counts_from_the_games_own_corner()
    {
        var found = new List<InputEvent>();
        var size = Vector2.Zero;
        Picture? picture = null;
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 1900, 700);
            size = window.Size;
            var list = new DrawList();
            void Draw()
            {
                list.Begin(window.Size);
                list.Box(new(0, 0, 1800, 700), Matrix3x2.Identity, Colour.White);
                window.Graphics.Draw(list);
                picture = window.Graphics.Read();
            }
            window.Frame(Draw);
            OpenWindow.PutMouse(50 + 100, 700 - 40);
            for (int i = 0; i < 30; i++)
            {
                window.Frame(Draw);
                window.Step(() => found.AddRange(window.Events));
            }
            Assert.Empty(window.Events);
        });
        Assert.Equal(new(1800, 700), size);
        Assert.Equal((1800, 700), (picture!.Width, picture.Height));
        Assert.Equal(Colour.White, picture[0, 0]);
        Assert.Equal(Colour.White, picture[1799, 699]);
        Assert.Contains(found, e => e.Kind == InputKind.PointerMove && e.Position == new Vector2(100, 40));
    }

    [Fact]
    public void Input_methods_stay_beside_the_text_when_only_the_bars_grow()
    {
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 1340, 490);
            Assert.Equal(new(40 + 100, 490 - 60), Corner());
            OpenWindow.Resize(1440, 490);
            for (int i = 0; i < 30; i++)
            {
                window.Step(() => { });
                window.Frame(() => { });
            }
            Assert.Equal(new(1260, 490), window.Size);
            Assert.Equal(new(90 + 100, 490 - 60), Corner());

            Vector2 Corner()
            {
                window.Writing = new(100, 40, 4, 20);
                return OpenWindow.TextCorner;
            }
        });
    }

    [Fact]
    public void A_program_that_leaves_before_it_gets_the_copied_text_takes_no_game_with_it()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only X11 lets programs ask each other.");
        int steps = 0;
        WindowThread.Run(() =>
        {
            using var window = new GameWindow("Test", 270, 480) { Clipboard = "Moss" };
            using var robot = new XRobot();
            window.Run(() =>
            {
                if (++steps == 10) robot.AskForCopiedTextAndLeave();
                if (steps == 20) window.Close();
            }, () => { });
        });
        Assert.Equal(20, steps);
    }
}
