using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Mosslight.Engine;

public sealed class LoginScreenTests
{
    [Fact]
    public void Whoever_chooses_a_server_before_he_logs_in_comes_to_play_there()
    {
        using var game = new MainSceneGame(1);
        GUserData.Instance.Logout(GUserData.LogoutType.Manual);
        Assert.True(game.Comes(() => game.Driver.IsInReach("Ready/Server")));
        game.Driver.Tap("Ready/Server");
        Assert.True(game.Comes(() => game.Driver.IsInReach("Groups/Group#1")));
        Assert.True(game.Sees("Row/Avatar/Img_Border")); // he also finds the village that he has left
        game.Driver.Step(30); // the window comes up
        game.Driver.Tap("Groups/Group#1");
        game.Driver.Tap("List/Row#1");
        string chosen = game.Read("ServerName");
        Assert.True(game.Comes(() => game.Driver.IsInReach("Start")));
        game.Driver.Tap("Start");
        Assert.True(game.Comes(static () => GUserData.Instance.IsLoadData));
        Assert.Equal(chosen, GUserData.Instance.DServer.ServerName);
    }

    [Fact]
    public void Whoever_sits_down_after_a_log_out_reads_whose_game_the_start_button_leads_to()
    {
        using var game = new MainSceneGame(1);
        GUserData.Instance.Logout(GUserData.LogoutType.Manual);
        Assert.True(game.Comes(() => game.Driver.IsInReach("Ready/Start")));
        Assert.Equal(GConfigData.Instance.DLanguage.GetString("playing_as_guest"), game.Read("AccountName"));
    }

    [Fact]
    public void After_a_log_out_an_account_opens_only_to_its_password()
    {
        using var game = new MainSceneGame(1, GSceneManager.SceneLogin);
        Assert.True(game.Comes(() => game.Driver.IsInReach("Ready/Account")));
        game.Driver.Tap("Ready/Account");
        Assert.True(game.Comes(() => game.Driver.IsInReach("AccountField")));
        game.Driver.Type("Rowan");
        game.Driver.Key(Key.Tab);
        game.Driver.Type("under the moss");
        game.Driver.Tap("Node/Register");
        Assert.True(game.Comes(() => game.Read("PasswordField/View/Text") == "")); // a mistyped one is noticed now
        game.Driver.Type("under the moss");
        game.Driver.Tap("Node/LogIn");
        Assert.True(game.Comes(static () => GUserData.Instance.IsLogin && LocalSDK.HasAccount));

        string token = ZRNet.AccessToken;
        SDKMgr.Instance.Logout();
        Assert.True(game.Comes(() => !GUserData.Instance.IsLogin && game.Driver.IsInReach("Ready/Start")));
        foreach (string file in Directory.GetFiles(game.Driver.Runtime.Service<StoredSettings>().Folder, "settings.json*"))
            Assert.DoesNotContain(token, File.ReadAllText(file));
        game.Driver.Tap("Ready/Start");
        Assert.True(game.Comes(() => game.Driver.IsInReach("PasswordField")));
        Assert.False(GUserData.Instance.IsLogin);
        Assert.Equal("Rowan", game.Read("AccountField/View/Text"));
        game.Driver.Type("under the moss");
        game.Driver.Tap("Node/LogIn");
        Assert.True(game.Comes(static () => GUserData.Instance.IsLogin));
    }

    [Fact]
    public void Whoever_has_an_old_client_can_only_fetch_the_new_one()
    {
        const string address = "https://mosslight.example/new";
        string found = JsonSerializer.Serialize(new Response.ApiCheckVersion { result = true, version = "9.9", url = address }, MsgHelper.Json);
        using var service = new LoopbackServer(call =>
            call.Response.WriteAsync(JsonSerializer.Serialize(new ApiResponse { status_code = StatusCode.StatusOK, body = found }, MsgHelper.Json)));
        using var game = new MainSceneGame(1, GSceneManager.SceneLogin);
        Assert.True(game.Comes(() => game.Driver.IsInReach("Start")));

        ZRHttp.Instance.Hostname = service.Address.GetLeftPart(UriPartial.Authority);
        GSceneManager.Instance.LoadSceneAsync(GSceneManager.SceneLogin);
        Assert.True(game.Comes(() => game.Driver.IsInReach("VersionCheck/Download")));
        Assert.EndsWith(":V9.9", game.Read("VersionCheck/Found"));
        game.Driver.Step(200);
        Assert.False(game.Sees("Start"));
        game.Driver.Tap("VersionCheck/Download");
        Assert.Equal([address], ((NoWindow)game.Driver.Runtime.Service<IWindow>()).Opened);
    }
}
