using System.Globalization;
using Mosslight.Engine;

/// <summary>The servers in groups, to choose the one that the start button leads to.</summary>
public sealed class UIChooseServer : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] ScrollView _scroll_server_group = null!;
    [Bound] SceneObject _node_server_group_template = null!;
    [Bound] ScrollView _scroll_server = null!;
    [Bound] SceneObject _node_server_template = null!;
    [Bound] Button _btn_close = null!;

    readonly List<NodeServerGroupItem> _list_server_group_item = [];
    readonly List<NodeServerItem> _list_server_item = [];
    NodeServerGroupItem? _current_group_item;
    Dictionary<int, Response.ApiUserInfo> _dict_id_user = [];

    /// <summary>Called with the server that the player has chosen.</summary>
    public Action<Response.ServerInfo>? OnServerChoose { get; set; }

    static GUserDataServer Server => GUserData.Instance.DServer;

    protected override void Started()
    {
        _btn_close.Clicked.Add(Close);
        _node_server_group_template.Active = false;
        _node_server_template.Active = false;
    }

    public void Open() => Server.ApiServerListGet(Show);
    public void Close() => _node.Vanish();

    void Show(List<GUserDataServer.ServerEntity> groups, Dictionary<int, Response.ApiUserInfo> users)
    {
        _dict_id_user = users;
        _node.Appear();
        for (int i = 0; i < groups.Count; i++)
        {
            if (i == _list_server_group_item.Count)
                _list_server_group_item.Add(new(CopyRow(_node_server_group_template, _scroll_server_group), OnServerGroupClick));
            _list_server_group_item[i].SetData(i, groups[i].ServerName, groups[i].ServerList);
            _list_server_group_item[i].CancelChoose();
        }
        for (int i = groups.Count; i < _list_server_group_item.Count; i++) _list_server_group_item[i].Hide();

        _current_group_item = null;
        if (groups.Count > 0) OnServerGroupClick(0);
        else RefreshServerListView([]);
    }

    void RefreshServerListView(List<Response.ServerInfo> servers)
    {
        for (int i = 0; i < servers.Count; i++)
        {
            if (i == _list_server_item.Count)
                _list_server_item.Add(new(CopyRow(_node_server_template, _scroll_server), OnServerClick));
            var server = servers[i];
            _list_server_item[i].SetData(server, server.id == Server.ServerId, _dict_id_user.GetValueOrDefault(server.id));
        }
        for (int i = servers.Count; i < _list_server_item.Count; i++) _list_server_item[i].Hide();
        _scroll_server.Position = new(0, 1);
    }

    void OnServerGroupClick(int index)
    {
        var clicked = _list_server_group_item[index];
        if (clicked == _current_group_item) return;
        _current_group_item?.CancelChoose();
        _current_group_item = clicked;
        clicked.CheckChoose();
        RefreshServerListView(clicked.ServerList);
    }

    void OnServerClick(Response.ServerInfo server)
    {
        Server.SetServerInfo(server);
        Close();
        OnServerChoose?.Invoke(server);
    }

    static SceneObject CopyRow(SceneObject template, ScrollView scroll) => template.Copy(scroll.Content);

    /// <summary>A row on the left: a group of servers.</summary>
    sealed class NodeServerGroupItem
    {
        readonly SceneObject row, chosen;
        readonly Text name;

        public NodeServerGroupItem(SceneObject row, Action<int> click)
        {
            this.row = row;
            chosen = row.Find("Img_Chosen")!;
            name = row.Find("Text_Group")!.Get<Text>()!;
            row.Get<Button>()!.Clicked.Add(() => click(Index));
        }

        public int Index { get; private set; }
        public List<Response.ServerInfo> ServerList { get; private set; } = [];

        public void SetData(int index, string text, List<Response.ServerInfo> servers)
        {
            (Index, ServerList, name.Content) = (index, servers, text);
            row.Active = true;
        }

        public void CheckChoose() => Mark(true);
        public void CancelChoose() => Mark(false);
        public void Hide() => row.Active = false;

        void Mark(bool isChosen)
        {
            chosen.Active = isChosen;
            name.Outlined = isChosen;
            name.Colour = isChosen ? Colour.White : new(0x8B, 0x4F, 0x33);
        }
    }

    /// <summary>A row on the right: a server, and who the player is there.</summary>
    sealed class NodeServerItem
    {
        readonly SceneObject row, newMark, currentMark, ground, border, avatarMask;
        readonly Text server, user;
        readonly UIImageAdjust avatar;
        Response.ServerInfo? info;

        public NodeServerItem(SceneObject row, Action<Response.ServerInfo> click)
        {
            this.row = row;
            newMark = row.FindDeep("Img_Tip_New")!;
            currentMark = row.FindDeep("Img_Tip_Current")!;
            ground = row.Find("Img_Current")!;
            server = row.FindDeep("Text_Server")!.Get<Text>()!;
            user = row.FindDeep("Text_Name")!.Get<Text>()!;
            border = row.FindDeep("Img_Border")!;
            avatarMask = row.FindDeep("Img_Avatar_Mask")!;
            avatar = avatarMask.Find("Img_Avatar")!.Get<UIImageAdjust>()!;
            row.Get<Button>()!.Clicked.Add(() => click(info!));
        }

        public void SetData(Response.ServerInfo data, bool isCurrentServer, Response.ApiUserInfo? role)
        {
            info = data;
            newMark.Active = data.isNew;
            currentMark.Active = ground.Active = isCurrentServer;
            server.Content = PlayerWords.Translated(data.name);
            user.Content = PlayerWords.Plain(role?.nickname);
            user.Object.Active = user.Content != "";
            int hero = 0;
            bool hasAvatar = role != null && int.TryParse(role.avatarId, NumberStyles.None, CultureInfo.InvariantCulture, out hero);
            border.Active = avatarMask.Active = hasAvatar;
            if (hasAvatar) avatar.UpdateSprite(GSpriteAtlas.Instance.Icon(GConfigData.Instance.DHero.Icon(hero)));
            row.Active = true;
        }

        public void Hide() => row.Active = false;
    }
}
