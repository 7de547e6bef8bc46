using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Mosslight.LocalServer.Net;
using Mosslight.LocalServer.Players;
using Mosslight.LocalServer.Storage;
using Mosslight.LocalServer.Tables;

namespace Mosslight.LocalServer.Accounts;

/// <summary>The HTTP side of the server: log-in, the list of game servers, the configuration tables, notices, the time.</summary>
sealed class AccountService
{
    const int LongestName = 64, LongestPassword = 256, LongestText = 4096;

    readonly LocalServerOptions options;
    readonly Database database;
    readonly AccountBook accounts;
    readonly TableFolder tables;
    readonly GameTables rows;
    readonly Counters counters;
    readonly Connections connections;

    /// <summary>
    /// Answers the calls to one path. It gets the text of the form field "signValue", or "", and the account that is logged in, or 0.
    /// </summary>
    delegate object Handler(string value, long account);

    readonly Dictionary<string, Handler> handlers;

    public AccountService(
        LocalServerOptions options, Database database, AccountBook accounts, TableFolder tables, GameTables rows,
        ServerContent content, Clocks clocks, Counters counters, Connections connections)
    {
        this.options = options;
        this.database = database;
        this.accounts = accounts;
        this.tables = tables;
        this.rows = rows;
        this.counters = counters;
        this.connections = connections;
        handlers = new()
        {
            ["/kvrt/api/app_check"] = (_, _) => new Response.ApiAppCheck(),
            ["/kvrt/api/version_check"] = (_, _) => new Response.ApiCheckVersion(),
            ["/kvrt/api/server_timestamp"] = (_, account) =>
                new Response.ApiServerTimestamp { ts = clocks.Of(account).Now.ToUnixTimeMilliseconds() },
            ["/kvrt/api/config/info"] = (_, _) => new Response.ApiConfigInfoGet { list = tables.List() },
            ["/kvrt/api/config"] = (value, _) => Tables(Read<Request.ApiConfigDataGet>(value)),
            ["/kvrt/api/notice"] = (_, _) => new Response.ApiNoticeGet { result = true, notice = content.Notices(Address!) },
            ["/kvrt/api/guest/login"] = (value, _) => LogIn(Read<Request.ApiGuestLogin>(value)),
            ["/kvrt/api/account/login"] = (value, _) => LogIn(Read<Request.ApiAccountLogin>(value)),
            ["/kvrt/api/tarnwell/oversea/login"] = (value, _) => LogIn(Read<Request.ApiThirdPartyLogin>(value)),
            ["/kvrt/api/account/register"] = (value, _) => Register(Read<Request.ApiAccountRegister>(value)),
            ["/kvrt/api/account/destroy"] = (value, account) =>
                Destroy(Read<Request.ApiAccountDestroy>(value), LoggedIn(account)),
            ["/kvrt/api/server/list"] = (_, account) => Servers(account),
            ["/kvrt/api/server/login"] = (value, account) => EnterServer(Read<Request.ApiServerLogin>(value), LoggedIn(account)),
            ["/vdk/account/checkSensitiveWords"] = (value, _) => new Response.CheckSensitiveWords
            {
                result = true, text = Read<Request.CheckSensitiveWords>(value).text,
            },
        };
    }

    public IEnumerable<string> Paths => handlers.Keys;

    /// <summary>The address of this service; null until it listens.</summary>
    public Uri? Address { get; set; }

    public async Task Handle(HttpContext context)
    {
        var reply = await Answer(context.Request);
        reply.request_id = context.TraceIdentifier;
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(reply, MsgHelper.Json);
        context.Response.ContentType = "application/json; charset=utf-8";
        // The client needs the length to show how far a download has come.
        context.Response.ContentLength = text.Length;
        await context.Response.Body.WriteAsync(text);
    }

    async Task<ApiResponse> Answer(HttpRequest request)
    {
        string path = request.Path.Value!;
        try
        {
            string? value = request.HasFormContentType ? (string?)(await request.ReadFormAsync())["signValue"] : null;
            string timeZone = request.Headers["client-tz"].ToString(), timestamp = request.Headers["timestamp"].ToString();
            if (request.Headers["sign"] != Signature.OfCall(path, timeZone, timestamp, options.ClientSecret, value))
            {
                options.Log($"{path}: wrong signature.");
                return Refuse(StatusCode.SignError, "");
            }

            long account = accounts.AccountOf(request.Headers["access-token"]);
            if (account != 0 && long.TryParse(timestamp, out long number) && number is > 0 and < Counters.Limit)
                counters.Note(account, number);
            string body = JsonSerializer.Serialize(handlers[path](value ?? "", account), MsgHelper.Json);
            return new ApiResponse { status_code = StatusCode.StatusOK, status_message = "", body = body };
        }
        catch (GameRefusal refusal)
        {
            return Refuse(refusal.Code, refusal.Message);
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or BadHttpRequestException)
        {
            options.Log($"{path}: the request cannot be read.");
            return Refuse(GameRefusal.BadRequest, "data_error");
        }
        catch (SqliteException exception) when (PlayerFileException.TroubleOf(exception) is { } trouble)
        {
            options.Fault($"{path} could not be saved: {trouble}");
            return Refuse(StatusCode.NotSaved, "progress_not_saved");
        }
        catch (Exception exception)
        {
            options.Fault($"{path} failed: {exception.GetType().Name}\n{exception.StackTrace}");
            return Refuse(500, "network_error");
        }
    }

    Response.ApiConfigDataGet Tables(Request.ApiConfigDataGet request) =>
        new() { list = tables.Pack(Text(request.names, LongestText).Split(',')) };

    Response.ApiLogin LogIn(Request.ApiGuestLogin request) =>
        Welcome(accounts.Enter(AccountBook.OfSecret(Text(request.deviceid, LongestText))), "guest");

    Response.ApiLogin LogIn(Request.ApiThirdPartyLogin request)
    {
        string data = Text(request.data, LongestText);
        return data.StartsWith(Request.ApiThirdPartyLogin.Session, StringComparison.Ordinal)
            ? Welcome(accounts.Resume(data[Request.ApiThirdPartyLogin.Session.Length..]) ?? throw new GameRefusal("log_in_again"), "account")
            : Welcome(accounts.Enter(AccountBook.OfSecret(data)), "outside");
    }

    Response.ApiLogin LogIn(Request.ApiAccountLogin request) =>
        Welcome(accounts.Enter(AccountBook.OfName(Text(request.account, LongestName)), Text(request.password, LongestPassword))
            ?? throw new GameRefusal("account_or_password_wrong"), "account");

    Response.ApiLogin Welcome(AccountBook.Login login, string platform)
    {
        connections.KickOut(login.Account);
        return new Response.ApiLogin
        {
            isNew = login.IsNew,
            token = login.Token,
            userInfo = new Response.ApiAccountInfo
            {
                accountId = login.Account, platform = platform, channel = "kvrt", isVerified = true, isAdult = true, age = 18,
            },
            isPlayTime = true,
            lastServer = GameServers.Find(login.LastServer) ?? GameServers.All[0],
        };
    }

    Response.ApiAccountRegister Register(Request.ApiAccountRegister request)
    {
        string name = Text(request.account, LongestName);
        // Refused by the status code, because the client does not read "result".
        if (!accounts.Register(AccountBook.OfName(name), Text(request.password, LongestPassword)))
            throw new GameRefusal("account_taken");
        return new Response.ApiAccountRegister { result = true };
    }

    object Destroy(Request.ApiAccountDestroy request, long account)
    {
        if (request.accountId != account) throw new GameRefusal("data_error");
        accounts.Delete(account);
        connections.KickOut(account);
        return new { result = true };
    }

    Response.ApiServerListGet Servers(long account)
    {
        var players = account == 0 ? [] : database.Transaction(() => PlayerList.Of(database, account).ConvertAll(player =>
        {
            var records = new Records(database);
            return new Response.ApiUserInfo
            {
                server_id = player.ServerId,
                userId = player.Id,
                nickname = player.Nickname,
                level = rows.LevelOf(records.Get<Profile>(player.Id).Experience).Lv,
                avatarId = Teams.LeaderOf(records.Get<Teams>(player.Id), rows).ToString(),
            };
        }));
        // The list opens with this group, so it also holds the servers that the player comes back to.
        var recommended = GameServers.All.Where(s => s.isRecommend || s.isNew || players.Exists(player => player.server_id == s.id));
        return new()
        {
            list = options.DeveloperRequests ? [.. GameServers.All, GameServers.Veterans] : [.. GameServers.All],
            groupList = [new() { key = "server_group_recommended", list = [.. recommended.Select(s => s.id)] }],
            userInfoList = players,
        };
    }

    Response.ApiServerLogin EnterServer(Request.ApiServerLogin request, long account)
    {
        bool isVeteran = request.serverId == GameServers.Veterans.id;
        if (GameServers.Find(request.serverId) == null || isVeteran && !options.DeveloperRequests)
            throw new GameRefusal("data_error");
        return database.Transaction(() =>
        {
            var known = PlayerList.Find(database, account, request.serverId);
            var player = known ?? PlayerList.Create(database, account, request.serverId);
            if (known == null && isVeteran)
            {
                var records = new Records(database);
                Veteran.Prepare(records, player.Id, rows);
                records.Save();
            }
            database.Execute("UPDATE account SET last_server = $2 WHERE id = $1", account, request.serverId);
            return new Response.ApiServerLogin
            {
                serverId = player.ServerId, userId = player.Id, nickname = player.Nickname, isNew = known == null,
                isPlayTime = true,
            };
        });
    }

    static T Read<T>(string value) where T : class => MsgHelper.Deserialize<T>(value) ?? throw new JsonException();

    static string Text(string? text, int longest) =>
        string.IsNullOrWhiteSpace(text) || text.Length > longest ? throw new GameRefusal("invalid_input") : text;

    static long LoggedIn(long account) =>
        account != 0 ? account : throw new GameRefusal("user_off_line", StatusCode.StatusAlreadyLogin);

    static ApiResponse Refuse(int code, string message) => new() { status_code = code, status_message = message, body = "" };
}
