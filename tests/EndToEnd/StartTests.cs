using Mosslight.Client;
using Mosslight.Engine;

namespace EndToEnd;

[Collection(WindowTests.Name)]
public sealed class StartTests
{
    [Fact]
    public void Assets_in_a_saved_game_from_somebody_else_are_not_used()
    {
        string player = Directory.CreateTempSubdirectory("mosslight").FullName;
        try
        {
            using var shipped = new ContentStore(Folders.BuiltContent!);
            var other = new Catalogue(shipped.Catalogue.Bundles, [.. shipped.Catalogue.Entries.Reverse()]);
            SafeFile.Write(Path.Combine(player, "content", $"{shipped.Digest[..16]}.{ContentStore.CatalogueFile}"), other.Write());
            foreach (bool updates in (bool[])[true, false]) // they are where the game's own server offers some
                WindowThread.Run(() =>
                {
                    using var engine = new EngineWindow(270, 480, player, sound: false, updates: updates);
                    Assert.Equal(updates, engine.Host.Assets!.Store.Digest != shipped.Digest);
                });
        }
        finally { Directory.Delete(player, recursive: true); }
    }

    [Fact]
    public void Game_starts_in_its_window_and_comes_to_the_log_in()
    {
        string player = Directory.CreateTempSubdirectory("mosslight").FullName;
        try
        {
            WindowThread.Run(() =>
            {
                using var engine = new EngineWindow(270, 480, player, sound: false);
                var game = new GameProgram(engine.Host, player);
                game.Begin();
                var scenes = engine.Host.Runtime.Scenes;
                for (int left = 2000; left > 0 && scenes.Active.Name != GSceneManager.SceneLogin; left--)
                {
                    engine.Driver.Step();
                    Thread.Sleep(5);
                }
                Assert.Equal(GSceneManager.SceneLogin, scenes.Active.Name);
                engine.Driver.Step(10);

                Picture? picture = null;
                engine.Window.Frame(() =>
                {
                    engine.Host.Draw();
                    picture = engine.Window.Graphics.Read();
                });
                var colours = new HashSet<Colour>();
                for (int y = 0; y < picture!.Height; y += 8)
                    for (int x = 0; x < picture.Width; x += 8) colours.Add(picture[x, y]);
                Assert.True(colours.Count > 100, "the screen is nearly empty");
            });
        }
        finally { Directory.Delete(player, recursive: true); }
    }

    [Fact]
    public void Saved_game_from_somebody_else_changes_no_file_outside_its_folder()
    {
        if (OperatingSystem.IsWindows()) return; // there, only administrators make links
        string folder = Directory.CreateTempSubdirectory("mosslight").FullName, player = Path.Combine(folder, "player"), own = Path.Combine(folder, "own");
        try
        {
            Directory.CreateDirectory(Path.Combine(player, "server"));
            foreach (string damaged in (string[])["settings.json", "server/players.backup.db"]) File.WriteAllText(Path.Combine(player, damaged), "damaged");
            File.WriteAllText(own, "my own");
            var rights = File.GetUnixFileMode(own);
            foreach (string link in (string[])
                ["settings.json.damaged", "settings.json.new", "guest", "guest.new", "window.json", "errors.log", "server/players.db.new"])
                File.CreateSymbolicLink(Path.Combine(player, link), own);

            WindowThread.Run(() =>
            {
                using var engine = new EngineWindow(0, 0, player, sound: false);
                new GameProgram(engine.Host, player).Begin();
                for (int left = 2000; left > 0 && engine.Host.Runtime.Scenes.Active.Name != GSceneManager.SceneLogin; left--)
                {
                    if (engine.Driver.Find("Retry") != null) engine.Driver.Tap("Retry"); // plays on, although the saved game is lost
                    engine.Driver.Step();
                    Thread.Sleep(5);
                }
                DeviceNumber.Get();
                PVManager.Instance.Crash.TestJavaCrash();
            });
            Assert.Equal(("my own", rights), (File.ReadAllText(own), File.GetUnixFileMode(own)));
            foreach (string written in (string[])["settings.json", "guest", "window.json", "errors.log", "server/players.db"])
                Assert.True(new FileInfo(Path.Combine(player, written)) is { Exists: true, LinkTarget: null }, written);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
