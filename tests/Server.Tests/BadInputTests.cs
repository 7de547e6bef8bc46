using System.Text;
using Microsoft.Data.Sqlite;
using Mosslight.LocalServer;
using Mosslight.LocalServer.Net;
using Mosslight.LocalServer.Players;

namespace Server.Tests;

public class BadInputTests
{
    [Fact]
    public async Task Random_and_broken_frames_are_refused_and_change_nothing_for_others()
    {
        await using var server = await TestServer.StartGame();
        using var victim = await TestClient.Connect(server, "victim");
        await victim.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 123 });
        using var attacker = await TestClient.Connect(server, "attacker");
        var session = new GameService.Session(new PlayerRow(attacker.Player.userId, attacker.Login.userInfo.accountId, 1, ""));

        var random = new Random(7);
        byte[] genuine = MsgHelper.SerializeData(new Request.GamePackItemsAdd { list = [new() { ID = 2001, Value = 5 }] });
        var actions = Enum.GetValues<Action>();
        var statuses = new Dictionary<int, int>();
        for (int i = 0; i < 200_000; i++)
        {
            byte[] body = new byte[random.Next(24)];
            random.NextBytes(body);
            byte[] frame = (i % 6) switch
            {
                0 => body,
                // Bytes that a genuine client could have signed reach the features themselves.
                1 => Signed(body),
                _ => Flip(Signed(genuine)),
            };
            var outcome = server.Running.Games.Handle(session, frame);
            if (outcome.Reply == null) continue;
            int status = MsgHelper.Deserialize<WsResponse>(outcome.Reply)!.status_code;
            statuses[status] = statuses.GetValueOrDefault(status) + 1;
        }

        // Nothing got as far as an unexpected error, and all kinds of refusal occurred.
        Assert.DoesNotContain(500, statuses.Keys);
        foreach (int status in (int[])[StatusCode.StatusOK, StatusCode.SignError, GameRefusal.BadRequest])
            Assert.Contains(status, statuses.Keys);
        Assert.Equal(123, (await victim.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);

        byte[] Signed(byte[] body)
        {
            var action = actions[random.Next(actions.Length)];
            long timestamp = random.NextInt64(1, 1L << 40);
            return MsgHelper.SerializeData(new WsRequest
            {
                action = action, body = body, timestamp = timestamp,
                sign = Signature.OfFrame(body, action, timestamp, TestServer.Secret),
            });
        }

        byte[] Flip(byte[] frame)
        {
            for (int flips = random.Next(1, 4); flips > 0; flips--)
                frame[random.Next(frame.Length)] ^= (byte)(1 << random.Next(8));
            return frame;
        }
    }

    [Fact]
    public async Task A_connection_survives_thousands_of_senseless_frames()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        var random = new Random(3);
        for (int i = 0; i < 3000; i++)
        {
            byte[] frame = new byte[random.Next(1, i % 100 == 0 ? 100_000 : 60)];
            random.NextBytes(frame);
            Assert.NotEqual(StatusCode.StatusOK, (await client.Exchange(frame)).status_code);
        }
        Assert.True((await client.Do<Response.Hello>(Action.Hello)).result);
    }

    [Fact]
    public async Task A_damaged_player_file_is_kept_and_the_last_good_copy_goes_on()
    {
        await using var server = await TestServer.Start();
        using (var client = await TestClient.Connect(server, "phone"))
            await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 80 });
        await server.Restart();

        string file = Path.Combine(server.PlayerFolder, "players.db");
        byte[] damaged = Array.Empty<byte>();
        await server.Restart(() =>
        {
            damaged = File.ReadAllBytes(file);
            new Random(1).NextBytes(damaged.AsSpan(0, damaged.Length / 2));
            File.WriteAllBytes(file, damaged);
        });

        Assert.Equal(PlayerLoss.Recent, server.Running.Loss);
        Assert.Contains(server.Log, line => line.Contains("damaged"));
        Assert.Equal(damaged, File.ReadAllBytes(file + ".damaged-1"));
        using (var again = await TestClient.Connect(server, "phone"))
            Assert.Equal(80, (await again.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);

        await server.Restart();
        Assert.Equal(PlayerLoss.None, server.Running.Loss);
        await server.Restart(() =>
        {
            foreach (string name in (string[])["players.db", "players.backup.db"])
                File.WriteAllBytes(Path.Combine(server.PlayerFolder, name), damaged);
        });
        Assert.Equal(PlayerLoss.All, server.Running.Loss);
        using var newcomer = await TestClient.Connect(server, "phone");
        Assert.Equal(0, (await newcomer.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public async Task A_lost_or_emptied_player_file_never_takes_the_good_copy_with_it(bool isGone, bool isCutShort)
    {
        await using var server = await TestServer.Start();
        using (var client = await TestClient.Connect(server, "phone"))
            await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 80 });
        await server.Restart();
        await server.Restart(Lose);
        await server.Restart(Lose);
        await server.Restart();

        using var again = await TestClient.Connect(server, "phone");
        Assert.Equal(80, (await again.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);

        void Lose()
        {
            string file = Path.Combine(server.PlayerFolder, "players.db");
            if (isGone) File.Delete(file);
            else File.WriteAllBytes(file, []);
            File.WriteAllBytes(file + "-wal", [1]); // a power cut leaves the log
            // The program was ended while it brought the copy back.
            if (isCutShort) File.WriteAllBytes(file + ".new", File.ReadAllBytes(Path.Combine(server.PlayerFolder, "players.backup.db"))[..5000]);
        }
    }

    [Fact]
    public async Task Another_programs_file_gets_no_tables()
    {
        await using var server = await TestServer.Start();
        string file = Path.Combine(server.PlayerFolder, "players.db");
        await server.Restart(() =>
        {
            foreach (string own in Directory.GetFiles(server.PlayerFolder)) File.Delete(own);
            Ask(file, "CREATE TABLE note (text)");
        });
        using var client = await TestClient.Connect(server, "phone");
        Assert.Equal("note", Ask(file + ".damaged-1", "SELECT group_concat(name) FROM sqlite_master"));

        static object? Ask(string file, string sql)
        {
            using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
            connection.Open();
            using var command = new SqliteCommand(sql, connection);
            return command.ExecuteScalar();
        }
    }

    [Fact]
    public async Task A_folder_copied_over_one_that_a_power_cut_left_brings_the_newer_village()
    {
        await using var server = await TestServer.Start();
        string other = server.PlayerFolder + "-of-another-computer";
        using (var client = await TestClient.Connect(server, "phone"))
        {
            await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 80 });
            Copy(server.PlayerFolder, other); // as it lies on the disk in the middle of the game
            await client.Do<Response.GameExpAdd>(Action.GameExpAdd, new Request.GameExpAdd { Exp = 20 });
        }
        await server.Restart(() =>
        {
            Copy(server.PlayerFolder, other);
            Copy(other, server.PlayerFolder);
        });

        using var again = await TestClient.Connect(server, "phone");
        Assert.Equal(100, (await again.Do<Response.GameDataGet>(Action.GameDataGet)).Exp);

        static void Copy(string from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (string file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }

    [Fact]
    public async Task With_a_full_disk_a_request_stays_open_until_there_is_room()
    {
        const int FirstItem = 1_000_000;
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        SetRoom(1);
        int saved = 0;
        byte[] frame;
        while ((await client.Exchange(frame = Gain())).status_code == StatusCode.StatusOK) saved++;
        Assert.Equal(StatusCode.NotSaved, (await client.Exchange(frame)).status_code);

        SetRoom(1_000_000);
        Assert.Equal(StatusCode.StatusOK, (await client.Exchange(frame)).status_code);
        Assert.Equal(saved + 1, (await client.Do<Response.GameDataGet>(Action.GameDataGet)).Items.Count(item => item.ID >= FirstItem));

        // Each gain is of another kind and answered at length, so that it needs more room than the one before.
        byte[] Gain() => client.Frame(Action.GamePackItemsAdd, new Request.GamePackItemsAdd
        {
            list = [new() { ID = FirstItem + saved, Value = 1 }, .. Enumerable.Range(1, 500).Select(id => new Request.Item { ID = id })],
        });
        void SetRoom(int pages) =>
            server.Running.Players.Transaction(() => server.Running.Players.Value<long>($"PRAGMA max_page_count = {pages}"));
    }

    [Fact]
    public async Task What_met_with_trouble_here_is_dealt_with_when_it_comes_again()
    {
        await using var server = await TestServer.Start();
        using var client = await TestClient.Connect(server, "phone");
        byte[] gain = client.Frame(Action.GameExpAdd, new Request.GameExpAdd { Exp = 80 });
        Store("{");
        Assert.Equal(500, (await client.Exchange(gain)).status_code);
        server.Log.Clear();
        Store("{}");
        Assert.Equal(80, (await TestClient.Decode<Response.GameExpAdd>(client.Exchange(gain))).Exp);

        void Store(string profile) => server.Running.Players.Transaction(() =>
        {
            server.Running.Players.Execute("INSERT OR REPLACE INTO record VALUES ($1, 'Profile', $2)", client.Player.userId, Encoding.UTF8.GetBytes(profile));
            return true;
        });
    }

    [Fact]
    public async Task Two_servers_never_share_a_player_file()
    {
        await using var server = await TestServer.Start();
        var error = await Assert.ThrowsAsync<PlayerFileException>(() => LocalGameServer.Start(new LocalServerOptions
        {
            ClientSecret = "", TableKey = "", TableIv = "", PlayerFolder = server.PlayerFolder,
        }));
        Assert.Contains("Another server", error.Message);
    }
}
