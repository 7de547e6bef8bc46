using System.Globalization;
using Mosslight.Engine;

/// <summary>The game server that the player has chosen, and the log-in to it.</summary>
public class GUserDataServer(GUserData root) : GUserDataBase(root)
{
    const int GroupSize = 10;

    /// <summary>A group of servers in the list, with its title.</summary>
    public class ServerEntity
    {
        public string ServerName = "";
        public List<Response.ServerInfo> ServerList = [];
    }

    Response.ServerInfo? _server_info, lastServer;

    /// <summary>Whether the player was new on a server, at some time in this run.</summary>
    public bool IsNew { get; private set; }

    public int ServerId => _server_info?.id ?? 0;
    public string ServerName => ZRTool.CheckLangAndReplace(_server_info?.name ?? "");

    public void SetServerInfo(Response.ServerInfo? info)
    {
        _server_info = info;
        if (info is { name.Length: > 0 }) lastServer = info;
    }

    /// <summary>Chooses the last server again after a log-out, because the next log-in most likely leads there too.</summary>
    public void ChooseLast() => _server_info ??= lastServer;

    public override void DataClear() => _server_info = null;

    /// <summary>Fetches the servers in groups, and the account's players by server id.</summary>
    public void ApiServerListGet(Action<List<ServerEntity>, Dictionary<int, Response.ApiUserInfo>>? _success) =>
        Ask<Response.ApiServerListGet>(ServerLogin.Instance.ApiServerListGet, reply =>
        {
            var roles = new Dictionary<int, Response.ApiUserInfo>();
            foreach (var role in reply.userInfoList ?? []) roles.TryAdd(role.server_id, role);
            _success?.Invoke(Group(reply), roles);
        }, isOverlayFirst: true);

    /// <summary>Lists the named groups of servers, and then all servers in groups of ten.</summary>
    public static List<ServerEntity> Group(Response.ApiServerListGet reply)
    {
        var servers = reply.list ?? [];
        var byId = new Dictionary<int, Response.ServerInfo>();
        foreach (var server in servers) byId.TryAdd(server.id, server);

        var groups = new List<ServerEntity>();
        foreach (var named in reply.groupList ?? [])
        {
            var group = new ServerEntity { ServerName = GConfigData.Instance.DLanguage.GetString(named.key) };
            foreach (int id in named.list ?? [])
                if (byId.TryGetValue(id, out var server)) group.ServerList.Add(server);
            groups.Add(group);
        }
        for (int first = 0; first < servers.Count; first += GroupSize)
        {
            int end = Math.Min(first + GroupSize, servers.Count);
            groups.Add(new() { ServerName = $"{first + 1}-{end}", ServerList = servers.GetRange(first, end - first) });
        }
        return groups;
    }

    /// <summary>Logs the player in to the chosen server and opens the connection to it.</summary>
    public void ApiServerLogin(System.Action? _success)
    {
        if (_server_info == null)
        {
            Log.Error("No server is chosen");
            return;
        }
        int id = ServerId;
        Ask<Response.ApiServerLogin>((success, error) => ServerLogin.Instance.ApiServerLogin(id, success, error), reply =>
        {
            if (reply.isNew)
            {
                IsNew = true;
                Log.Info(string.Create(CultureInfo.InvariantCulture, $"是区服{id}的新角色"));
            }
            if (!reply.isPlayTime) Log.Info("当前不是游戏时间");
            if (LateAnswers.Instance.AreBeingHandled) return; // the player did not wait for it, and may be playing on another server by now
            ServerLogin.Instance.WssConnect(id, reply.userId);
            Root.LoginServerSuccess(reply.nickname ?? "");
            SDKMgr.Instance.RoleInfoCallBack(SDKMgr.EventName.ONLINE);
            _success?.Invoke();
        }, isOverlayFirst: true);
    }
}
