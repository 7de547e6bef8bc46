using System.Diagnostics;
using Mosslight.Client;
using Mosslight.Engine;

namespace EndToEnd;

/// <summary>Logs in and goes on into the village, by mouse and keyboard as a player would.</summary>
[Collection(WindowTests.Name)]
public sealed class LoginTests
{
    /// <summary>How long a test waits for one step. It is long, because the machine may be busy with other tests.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(3);

    [Fact]
    public void A_new_account_chooses_a_server_and_enters_the_game() => Play((driver, player) =>
    {
        Wait(driver, () => player.IsLogin && driver.Find("Start") != null);
        Assert.Null(driver.Find("LoadTip"));
        Assert.Equal("Fernhollow", driver.Read("ServerName"));
        string guest = player.DServer.ServerName;

        driver.Tap("Ready/Account");
        Wait(driver, () => driver.Find("AccountField") != null);
        driver.Tap("AccountField");
        driver.Type("rowan");
        driver.Tap("PasswordField");
        driver.Type("under the moss");
        Assert.DoesNotContain("moss", driver.Read("PasswordField/View/Text"));
        driver.Tap("Register");
        Wait(driver, () => driver.Sees(Said("register_success")));
        driver.Type("under the moss");
        driver.Tap("LogIn");
        Wait(driver, () => driver.Find("AccountField") == null);

        driver.Tap("Server");
        Wait(driver, () => driver.Find("Row") != null);
        driver.Step(30); // the window comes up
        driver.Tap("Group#1");
        driver.Tap("Row#2");
        Wait(driver, () => driver.Find("Row") == null);
        string chosen = driver.Read("ServerName");
        Assert.NotEqual(guest, chosen);

        driver.Tap("Start");
        Wait(driver, () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneOpeningPlot) && !GSceneManager.Instance.IsInLoad);
        driver.Tap("Skip");
        Wait(driver, () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneMain) && !GSceneManager.Instance.IsInLoad);
        Assert.True(player.IsLoadData);
        Assert.Equal(chosen, player.DServer.ServerName);

        player.Logout(GUserData.LogoutType.UserKickOut);
        Wait(driver, () => driver.Find("LogInAgain") != null);
        driver.Step(30);
        driver.Tap("LogInAgain");
        Wait(driver, () => driver.Find("Start") != null);
        Assert.False(player.IsLogin, "who was sent away decides when to come back");
    });

    static string Said(string key) => GConfigData.Instance.DLanguage.GetString(key);

    static void Play(Action<Driver, GUserData> test) => WindowThread.Run(() =>
    {
        string folder = Directory.CreateTempSubdirectory("mosslight-").FullName;
        try
        {
            using var engine = new EngineWindow(405, 720, folder, sound: false);
            new GameProgram(engine.Host, folder).Begin();
            Wait(engine.Driver, () => GSceneManager.Instance.IsCurrentScene(GSceneManager.SceneLogin));
            test(engine.Driver, GUserData.Instance);
        }
        finally { Directory.Delete(folder, recursive: true); }
    });

    /// <summary>Runs the game until a condition holds, with short pauses in which the server can answer.</summary>
    static void Wait(Driver driver, Func<bool> holds)
    {
        for (var clock = Stopwatch.StartNew(); !holds(); driver.Step())
        {
            Assert.True(clock.Elapsed < patience, "It did not happen");
            Thread.Sleep(1);
        }
    }
}
