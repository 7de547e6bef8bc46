using System.Globalization;
using Mosslight.Engine;

/// <summary>Where the player finds friends, answers invitations and unblocks players.</summary>
public class UIFriendManagement : GameBehaviour
{
    public enum FriendType { Black = 0, Add = 1, Application = 2 }

    [Bound] Text _friend_count = null!;
    [Bound] TextField _input_field = null!;

    /// <summary>The search field and its button.</summary>
    [Bound] SceneObject _node_search = null!;
    [Bound] CellPool<UIFriendManagementItem> _items = null!;
    [Bound] Toggle _btn_add = null!, _btn_black = null!, _btn_application = null!;

    /// <summary>Shown when the list is empty. Where players are sought, it tells how to find one.</summary>
    [Bound] UILanguageTMP _null_friend = null!;
    [Bound] SceneObject _red_dot = null!;

    FriendType _type = FriendType.Add;

    static GUserDataFriend Friends => GUserData.Instance.DFriend;

    protected override void Started()
    {
        Listen(GEventKey.E_FRIEND_LIST_UPDATE, () =>
        {
            ShowCount();
            FetchInvitations(); // a new friend may have sent one
        });
        Listen(GEventKey.E_FRIEND_RED_POIENT, () =>
        {
            ShowNews();
            if (Friends.FriendInviteCount != Friends.FriendInviteList.Count) FetchInvitations();
        });
    }

    /// <summary>Brings the invitations up to date while the player looks at them.</summary>
    void FetchInvitations()
    {
        if (_type == FriendType.Application && Object.ActiveInTree)
            GUserData.Instance.InBackground(() => Friends.GetApplication(() => Pulled(FriendType.Application)));
    }

    public void Enable()
    {
        Object.Appear();
        Choose(_type);
    }

    public void Hide() => Object.Active = false;
    void Close() => Object.Vanish();

    void BtnBlack(bool isOn) => Turn(FriendType.Black, isOn);
    void BtnAdd(bool isOn) => Turn(FriendType.Add, isOn);
    void BtnApplication(bool isOn) => Turn(FriendType.Application, isOn);

    void Turn(FriendType type, bool isOn)
    {
        if (isOn) Choose(type);
    }

    void Choose(FriendType type)
    {
        _type = type;
        _btn_black.SetQuietly(type == FriendType.Black);
        _btn_add.SetQuietly(type == FriendType.Add);
        _btn_application.SetQuietly(type == FriendType.Application);
        _node_search.Active = type == FriendType.Add;
        _null_friend.SetKey(type == FriendType.Add ? "ui_press_a_face_to_add_a_friend" : "ui_nothing_here_yet");
        _null_friend.Refresh();
        ShowCount();
        ShowPlayers();
        PullingData();
    }

    /// <summary>Asks the server for blocked players and invitations. Until it answers, those that are known already are shown.</summary>
    void PullingData()
    {
        Friends.GetBlackData(() => Pulled(FriendType.Black));
        Friends.GetApplication(() => Pulled(FriendType.Application));
    }

    void Pulled(FriendType type)
    {
        if (!this.Alive()) return;
        if (type == _type) ShowPlayers();
        Post(GEventKey.E_FRIEND_RED_POIENT);
    }

    void ShowCount() => _friend_count.Content = UIFriend.Number;
    void ShowNews() => _red_dot.Active = Friends.FriendInviteCount > 0;

    void ShowPlayers()
    {
        ShowNews();
        Show(_type switch
        {
            FriendType.Black => Friends.BlackList.ConvertAll(static player => new UIFriendManagementItem.FriendItem(
                FriendType.Black, player.uid, player.nickname, player.avatar_id, player.level)),
            FriendType.Application => Friends.FriendInviteList.ConvertAll(static player => new UIFriendManagementItem.FriendItem(
                FriendType.Application, player.applicant, player.nickname, player.avatar_id, player.level)
            {
                ID = player.id,
            }),
            _ => [],
        });
    }

    void Show(List<UIFriendManagementItem.FriendItem> players)
    {
        _items.Show(players, (row, player) =>
        {
            row.ActionRefresh = Answered;
            row.Init(player);
        });
        _null_friend.Object.Active = players.Count == 0;
    }

    void Answered()
    {
        if (this.Alive()) Choose(_type);
    }

    void OnEnter(string _) => BtnSearching();

    void BtnSearching()
    {
        string written = _input_field.Value.Replace(" ", "");
        if (written == "") return;
        if (!int.TryParse(written, NumberStyles.None, CultureInfo.InvariantCulture, out int uid))
        {
            PlayerTip.Show("player_not_found"); // no player has such a number
            Show([]);
            return;
        }
        Friends.GetIconMessage(uid, () =>
        {
            if (!this.Alive() || _type != FriendType.Add) return;
            var player = GUserData.Instance.Data.FriendInformationDatas;
            Show([new(FriendType.Add, uid, player.nickname, player.avatar, player.level)]);
            _input_field.Value = "";
        }, () =>
        {
            if (this.Alive() && _type == FriendType.Add) Show([]);
        });
    }
}
