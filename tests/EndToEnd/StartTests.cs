using Mosslight.Client;
using Mosslight.Engine;

namespace EndToEnd;

[Collection(WindowTests.Name)]
public sealed class StartTests
{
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
}
