using System.Numerics;
using Mosslight.Client;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;

namespace EndToEnd;

/// <summary>Opens every scene of the gallery as a visitor would, and compares two of the screens with their drawings.</summary>
[Collection(WindowTests.Name)]
public sealed class GalleryTests
{
    static Picture Look(EngineWindow engine)
    {
        Picture? picture = null;
        engine.Window.Frame(() =>
        {
            engine.Host.Draw();
            picture = engine.Window.Graphics.Read();
        });
        return picture!;
    }

    [Fact]
    public void Every_scene_of_the_gallery_opens_from_its_list_and_two_look_like_their_drawings()
    {
        string player = Directory.CreateTempSubdirectory("mosslight").FullName;
        var faults = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Level == LogLevel.Error) faults.Add(entry.Message);
        }
        Log.Written += Note;
        try
        {
            WindowThread.Run(() =>
            {
                using var engine = new EngineWindow(540, 960, player, sound: false);
                new GameProgram(engine.Host, player).Open("Gallery");
                Visit(engine, faults);
            });
        }
        finally
        {
            Log.Written -= Note;
            Directory.Delete(player, recursive: true);
        }
        Assert.Empty(faults);
    }

    static void Visit(EngineWindow engine, List<string> faults)
    {
        var driver = new Driver(engine.Host); // draws nothing on the way
        Arrive(driver, "Gallery");
        var rows = List().Content;
        string[] names = Enumerable.Range(0, rows.ChildCount).Select(i => rows.Child(i).Name).ToArray();
        Assert.True(names.Length >= 12);
        for (int i = 0; i < names.Length; i++)
        {
            string name = names[i];
            List().VerticalPosition = 1 - i / (names.Length - 1f);
            driver.Tap(name);
            Arrive(driver, name);
            if (name == "GalleryHero")
            {
                driver.Find("Hero")!.Get<Skeleton>()!.Play("idle", true); // figures begin to breathe at different moments
                driver.Step(30);
            }
            var picture = Look(engine);
            if (Colours(picture) < 60) faults.Add($"{name} is nearly empty");
            if (name is "GalleryHero" or "GalleryShop" && Difference(engine, picture, name) is var far and > 0.015f)
                faults.Add($"{name} is {far:P2} away from its drawing");
            engine.Host.Runtime.Scenes.Load("Gallery");
            Arrive(driver, "Gallery");
        }

        foreach (var (width, height) in new[] { (270, 1800), (1800, 480), (540, 960) }) // a window pulled into a sliver, and back
        {
            OpenWindow.Resize(width, height);
            for (int i = 0; i < 3; i++) Look(engine);
            driver.Step();
        }
        driver.Tap(names[0]);
        Arrive(driver, names[0]);

        ScrollView List() => driver.Find("List")!.Get<ScrollView>()!;
    }

    static int Colours(Picture picture)
    {
        var colours = new HashSet<Colour>();
        for (int y = 0; y < picture.Height; y += 8)
            for (int x = 0; x < picture.Width; x += 8) colours.Add(picture[x, y]);
        return colours.Count;
    }

    /// <summary>Runs the game until a scene is there. Its pictures are decoded on other threads, which takes real time.</summary>
    static void Arrive(Driver driver, string scene)
    {
        var scenes = driver.Runtime.Scenes;
        for (int left = 2000; left > 0 && scenes.Active.Name != scene; left--)
        {
            driver.Step();
            Thread.Sleep(2);
        }
        Assert.Equal(scene, scenes.Active.Name);
        driver.Step(30); // windows take their time to open
    }

    static Rect AreaOf(Text text)
    {
        var (area, place) = (text.Object.Rect!.Local, text.Object.WorldMatrix);
        return Rect.Between(Vector2.Transform(area.Min, place), Vector2.Transform(area.Max, place));
    }

    /// <summary>
    /// The average difference between the colours of a screen and of its drawing, from 0 to 1. Texts are left out, because the drawings were
    /// made before the typeface. So are the transparent parts of the drawing: anything may be seen there.
    /// </summary>
    static float Difference(EngineWindow engine, Picture picture, string scene)
    {
        var found = new List<Text>();
        foreach (var root in engine.Host.Runtime.Scenes.Active.Roots) root.GetAll(found);
        Rect[] texts = [.. found.Select(AreaOf)];
        var target = PictureFiles.Load(WindowThread.File($"tests/EndToEnd/Targets/{scene}.png"));
        int step = picture.Width / target.Width, count = 0;
        long sum = 0;
        for (int y = 0; y < target.Height; y++)
            for (int x = 0; x < target.Width; x++)
            {
                var wanted = target[x, y];
                var at = new Vector2((x + 0.5f) * step, picture.Height - (y + 0.5f) * step);
                if (wanted.A < 255 || Array.Exists(texts, t => t.Contains(at))) continue;
                var (r, g, b) = Average(picture, x * step, y * step, step);
                sum += Math.Abs(r - wanted.R) + Math.Abs(g - wanted.G) + Math.Abs(b - wanted.B);
                count += 3;
            }
        return sum / 255f / count;
    }

    static (int R, int G, int B) Average(Picture picture, int left, int top, int side)
    {
        int r = 0, g = 0, b = 0, n = side * side;
        for (int y = top; y < top + side; y++)
            for (int x = left; x < left + side; x++)
            {
                var c = picture[x, y];
                (r, g, b) = (r + c.R, g + c.G, b + c.B);
            }
        return (r / n, g / n, b / n);
    }
}
