using System.IO.Compression;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Server.Tests;

public class AccountTests
{
    [Fact]
    public async Task A_guest_finds_the_same_player_again_and_another_one_on_another_server()
    {
        await using var server = await TestServer.Start();
        using var first = new TestClient(server);
        await first.Enter("phone");
        Assert.True(first.Login.isNew && first.Player.isNew);
        Assert.Equal("", first.Player.nickname);

        using var again = new TestClient(server);
        await again.Enter("phone");
        Assert.False(again.Login.isNew || again.Player.isNew);
        Assert.Equal(first.Player.userId, again.Player.userId);

        await again.Enter("phone", serverId: 2);
        Assert.True(again.Player.isNew);
        Assert.NotEqual(first.Player.userId, again.Player.userId);
        var list = await again.Ask<Response.ApiServerListGet>("/kvrt/api/server/list");
        Assert.Equal([1, 2], list.userInfoList.Select(player => player.server_id));
        Assert.Contains(2, list.groupList[0].list); // the group that is shown first

        using var other = new TestClient(server);
        await other.Enter("tablet");
        Assert.NotEqual(first.Player.userId, other.Player.userId);
    }

    [Fact]
    public async Task A_single_games_guest_whose_number_is_unknown_finds_the_village_that_he_played_last()
    {
        await using var server = await TestServer.Start();
        using var before = new TestClient(server);
        foreach (string number in (string[])["first", "second", "third", "second"]) await before.Enter(number);
        server.HasOneGuest = true;
        await server.Restart();
        using var after = new TestClient(server);
        await after.Enter("unknown");
        Assert.Equal(before.Player.userId, after.Player.userId);
    }

    [Fact]
    public async Task An_account_opens_to_its_password_only()
    {
        await using var server = await TestServer.Start();
        using var client = new TestClient(server);
        var account = new Request.ApiAccountRegister { account = "Pip", password = "a small fairy" };
        var register = await client.Call("/kvrt/api/account/register", account);
        Assert.Equal(StatusCode.StatusOK, register.status_code);
        Assert.Equal("account_taken", (await client.Call("/kvrt/api/account/register", account)).status_message);

        Task<ApiResponse> LogIn(string name, string password) =>
            client.Call("/kvrt/api/account/login", new Request.ApiAccountLogin { account = name, password = password });
        Assert.Equal("account_or_password_wrong", (await LogIn("Pip", "a small")).status_message);
        Assert.Equal("account_or_password_wrong", (await LogIn("Barnaby", "a small fairy")).status_message);
        Assert.Equal(StatusCode.StatusOK, (await LogIn("pip", "a small fairy")).status_code);

        await server.Restart(() =>
        {
            foreach (string file in Directory.GetFiles(server.PlayerFolder))
                Assert.DoesNotContain("a small fairy", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
        });
    }

    [Fact]
    public async Task Other_users_of_the_computer_see_nothing_of_the_players_unless_their_folder_is_shared()
    {
        if (OperatingSystem.IsWindows()) return; // a user's folders are closed there
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        const UnixFileMode readers = owner | UnixFileMode.GroupRead | UnixFileMode.GroupExecute | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        await using var server = await TestServer.Start();
        Assert.Equal(owner, File.GetUnixFileMode(server.PlayerFolder));
        foreach (var (before, after) in new[] { (readers, owner), (readers | UnixFileMode.GroupWrite, readers | UnixFileMode.GroupWrite) })
        {
            File.SetUnixFileMode(server.PlayerFolder, before);
            await server.Restart(() => Assert.False(File.Exists(Path.Combine(server.PlayerFolder, "players.db-wal")))); // others could not write it
            Assert.Equal(after, File.GetUnixFileMode(server.PlayerFolder));
        }
    }

    [Fact]
    public async Task A_second_login_ends_the_first()
    {
        await using var server = await TestServer.Start();
        using var first = await TestClient.Connect(server, "phone");
        await first.Do<Response.Hello>(Action.Hello); // only now the server is sure to know the connection
        using var second = await TestClient.Connect(server, "phone");
        Assert.Equal(Action.UserKickOutReceive, (await first.ReceiveAny())!.action);
        await Assert.ThrowsAsync<WebSocketException>(first.ReceiveAny); // it does not leave by itself

        // With its old token the first client gets nothing but the same message again.
        await first.Open();
        Assert.Equal(Action.UserKickOutReceive, (await first.ReceiveAny())!.action);
        Assert.Equal(StatusCode.StatusAlreadyLogin,
            (await first.Call("/kvrt/api/server/login", new Request.ApiServerLogin { serverId = 1 })).status_code);
        Assert.True((await second.Do<Response.Hello>(Action.Hello)).result);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_device_is_one_guest_and_a_log_in_goes_on_until_another_one_is_used(bool isLastLost)
    {
        await using var server = await TestServer.Start();
        using var client = new TestClient(server);
        await client.Enter("phone");
        Assert.Equal(client.Login.userInfo.accountId, (await Outside("phone")).userInfo.accountId);

        var named = new Request.ApiAccountLogin { account = "Fern", password = "moss" };
        await client.Ask<Response.ApiAccountRegister>(
            "/kvrt/api/account/register", new Request.ApiAccountRegister { account = "Fern", password = "moss" });
        var first = await client.Ask<Response.ApiLogin>("/kvrt/api/account/login", named);
        var second = await Outside(Request.ApiThirdPartyLogin.Session + first.token);
        Assert.Equal((first.userInfo.accountId, "account"), (second.userInfo.accountId, second.userInfo.platform));
        var third = await Outside(Request.ApiThirdPartyLogin.Session + first.token);
        client.Token = (isLastLost ? second : third).token; // as if the other one had been lost on its way
        Assert.Equal(StatusCode.StatusOK, (await client.Call("/kvrt/api/server/login", new Request.ApiServerLogin { serverId = 1 })).status_code);
        var stale = new Request.ApiThirdPartyLogin { data = Request.ApiThirdPartyLogin.Session + first.token };
        Assert.Equal("log_in_again", (await client.Call("/kvrt/api/tarnwell/oversea/login", stale)).status_message);

        Task<Response.ApiLogin> Outside(string data) =>
            client.Ask<Response.ApiLogin>("/kvrt/api/tarnwell/oversea/login", new Request.ApiThirdPartyLogin { data = data });
    }

    [Fact]
    public async Task A_developer_moves_no_clock_but_their_own()
    {
        await using var server = await TestServer.StartGame();
        using var developer = await TestClient.Connect(server, "phone");
        using var other = await TestClient.Connect(server, "tablet");
        int letters = (await other.Do<Response.GameDataGet>(Action.GameDataGet)).Emails.Count;
        int later = (int)server.Clock.Now.AddDays(40).ToUnixTimeSeconds();
        await developer.Do<Response.TestTimeCheat>(Action.TestTimeCheat, new Request.TestTimeCheat { timestamp = later });
        Assert.Equal(later, (await developer.Do<Response.TestTimeCheatGet>(Action.TestTimeCheatGet)).timestamp);
        Assert.Equal(letters, (await other.Do<Response.EmailGet>(Action.EmailGet)).list.Count);
        Assert.NotEqual(0, letters);
    }

    [Fact]
    public async Task An_account_can_only_be_deleted_by_its_owner()
    {
        await using var server = await TestServer.Start();
        using var owner = new TestClient(server);
        using var thief = new TestClient(server);
        await owner.Enter("phone");
        await thief.Enter("tablet");
        var request = new Request.ApiAccountDestroy { accountId = owner.Login.userInfo.accountId };
        Assert.NotEqual(StatusCode.StatusOK, (await thief.Call("/kvrt/api/account/destroy", request)).status_code);
        thief.Token = null;
        Assert.NotEqual(StatusCode.StatusOK, (await thief.Call("/kvrt/api/account/destroy", request)).status_code);

        Assert.Equal(StatusCode.StatusOK, (await owner.Call("/kvrt/api/account/destroy", request)).status_code);
        await owner.Enter("phone");
        Assert.True(owner.Login.isNew && owner.Player.isNew);
    }

    [Theory]
    [InlineData("/kvrt/api/guest/login", "{")]
    [InlineData("/kvrt/api/guest/login", "null")]
    [InlineData("/kvrt/api/guest/login", "{}")]
    [InlineData("/kvrt/api/account/login", """{"account":5}""")]
    [InlineData("/kvrt/api/account/login", null)]
    [InlineData("/kvrt/api/server/login", """{"serverId":1}""")]
    public async Task Bad_calls_are_refused_and_leave_no_secret_in_the_log(string path, string? value)
    {
        await using var server = await TestServer.Start();
        using var client = new TestClient(server) { Token = "0123456789" };
        var reply = await client.Call(path, value);
        Assert.NotEqual(StatusCode.StatusOK, reply.status_code);
        Assert.NotEqual("", reply.status_message);
        Assert.Equal(StatusCode.SignError, (await client.Call(path, value, secret: "wrong")).status_code);
        Assert.DoesNotContain(server.Log, line => line.Contains("0123456789") || line.Contains(TestServer.Secret));
    }

    [Fact]
    public async Task Tables_travel_packed_under_the_key_of_the_settings()
    {
        await using var server = await TestServer.Start();
        using var client = new TestClient(server);
        var known = await client.Ask<Response.ApiConfigInfoGet>("/kvrt/api/config/info");
        Assert.Contains(known.list, table => table.name == "Item" && table.md5.Length == 32);

        var request = new Request.ApiConfigDataGet { names = "Item,../gift-codes,Parameter,Nothing" };
        var tables = (await client.Ask<Response.ApiConfigDataGet>("/kvrt/api/config", request)).list;
        Assert.Equal(["Item", "Parameter"], tables.Select(table => table.name));
        Assert.Equal(known.list.Find(table => table.name == "Item")!.md5, tables[0].md5);
        Assert.Equal(4, Unpack(tables[0].value)["Items"]!.AsArray().Count);
        Assert.Equal(3, (int)Unpack(tables[1].value)["HeroInit"]!);

        static JsonNode Unpack(string value)
        {
            using var aes = Aes.Create();
            aes.Key = Encoding.ASCII.GetBytes(TestServer.TableKey);
            byte[] packed = aes.DecryptCbc(Convert.FromBase64String(value), Encoding.ASCII.GetBytes(TestServer.TableIv));
            using var text = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
            return JsonNode.Parse(text)!;
        }
    }
}
