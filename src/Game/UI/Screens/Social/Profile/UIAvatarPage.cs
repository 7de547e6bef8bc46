using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// A player's page: his team, his equipment, and the buttons to befriend, to write to or to block him. Opened with an
/// <see cref="AvatarPage"/>.
/// </summary>
public class UIAvatarPage : UIBase
{
    /// <summary>How many cards the team's row has room for; more of them are drawn smaller.</summary>
    const float TeamRoom = 5;

    /// <param name="UID">Whose page it is.</param>
    public record struct AvatarPage(long UID, bool IsOneself);

    [Bound] UIImageAdjust _icon = null!;
    [Bound] Text _nickname = null!, _nick_uid = null!, _nick_level = null!;
    [Bound] CellPool<UIHeroInfo> _team_items = null!;
    [Bound] SceneObject _team_content = null!;

    /// <summary>The places for equipment. On the screen those with a piece come first.</summary>
    [Bound] UIAvatarEquipNone[] _ui_equips = [];

    [Bound] SceneObject _friend = null!, _btn_add_friend = null!, _btn_private_chat = null!, _btn_del_friend = null!;
    [Bound] SceneObject _btn_black_friend = null!, _btn_remove_black_friend = null!;

    /// <summary>The window's height for another player, and for the player's own page, which needs no buttons; 0 where it never changes.</summary>
    [Bound] float _height, _height_oneself;

    AvatarPage avatar;

    /// <summary>Whose page it is.</summary>
    protected long UID => avatar.UID;

    static GUserDataFriend Friends => GUserData.Instance.DFriend;

    /// <summary>Opens a player's page above what is open now.</summary>
    public static void Show(long uid) => UIManager.Instance.OpenUI(
        UIManager.UIName.AvatarPage, new AvatarPage(uid, uid == GUserData.Instance.DPlayer.UserID), UIManager.UIOpenMode.Add);

    public override void Open(object? value)
    {
        base.Open(value);
        avatar = value is AvatarPage page ? page : new(GUserData.Instance.DPlayer.UserID, true);
        if (_height > 0) _node!.Rect!.Height = avatar.IsOneself ? _height_oneself : _height;
        Clear();
        Ask();
    }

    void Ask()
    {
        var asked = avatar;
        Friends.GetIconMessage(avatar.UID, () =>
        {
            if (this.Alive() && asked == avatar) Init(GUserData.Instance.Data.FriendInformationDatas);
        });
    }

    /// <summary>Empties the page until the server answers.</summary>
    void Clear()
    {
        _icon.EnableShow(false);
        _nickname.Content = _nick_uid.Content = _nick_level.Content = "";
        _team_items.Show(0);
        foreach (var place in _ui_equips) place.Clear();
        foreach (var button in (ReadOnlySpan<SceneObject>)
            [_friend, _btn_add_friend, _btn_private_chat, _btn_del_friend, _btn_black_friend, _btn_remove_black_friend])
            button.Active = false;
    }

    void Init(Response.UserInfoGet player)
    {
        _icon.ShowFace(player.avatar);
        _nickname.Content = PlayerWords.Plain(player.nickname);
        _nick_uid.Content = "ID " + avatar.UID.ToString(CultureInfo.InvariantCulture);
        _nick_level.Content = PlayerWords.Level(player.level);

        var heroes = (player.team?.Team ?? []).FindAll(static hero => GConfigData.Instance.DHero.TryGetInfo(hero, out _));
        _team_items.Show(heroes, (card, hero) => card.UpdateInfo((UserData.TeamType)player.team!.Type, hero));
        _team_content.Scale = new(MathF.Min(1, TeamRoom / Math.Max(1, heroes.Count)));

        foreach (var piece in player.equips ?? [])
            if (GConfigData.Instance.DEquip.TryGetInfo(piece.id, out var row))
                Array.Find(_ui_equips, place => place.Type == row.Position)?.Init(UserData.Equip.FromNet(piece));
        SortPlaces();
        RefreshBtn(player.isFriend);
    }

    void SortPlaces()
    {
        int next = 0;
        foreach (bool isWorn in (ReadOnlySpan<bool>)[true, false])
            foreach (var place in _ui_equips)
                if (place.IsDisplay == isWorn) place.Object.SiblingIndex = next++;
    }

    void RefreshBtn(bool isFriend)
    {
        bool isOther = !avatar.IsOneself, isBlocked = Friends.BlockBlacklistMessages(avatar.UID);
        _btn_add_friend.Active = isOther && !isFriend;
        _friend.Active = _btn_private_chat.Active = _btn_del_friend.Active = isOther && isFriend;
        _btn_black_friend.Active = isOther && !isBlocked;
        _btn_remove_black_friend.Active = isOther && isBlocked;
    }

    void OnClickAddingFriends() => Friends.GetAddingFriends(avatar.UID, isDone =>
    {
        if (!isDone) return;
        PlayerTip.Show("apply_success");
        if (this.Alive()) _btn_add_friend.Active = false; // once is enough
        RefreshFriends();
    }, Ask); // they may be friends by now

    void OnClickDelFriend() => Friends.RemoveFriend(avatar.UID, isDone =>
    {
        if (!isDone) return;
        RefreshFriends();
        Leave("delete_success");
    });

    void OnClickMasking() => Friends.JoinBlacklist(avatar.UID, isDone => BlockingChanged(isDone, "block_success"));
    void OnClickRemoveBlock() => Friends.RemoveBlacklist(avatar.UID, isDone => BlockingChanged(isDone, "friend_block_remove"));

    void BlockingChanged(bool isDone, string tip)
    {
        if (!isDone) return;
        Friends.GetBlackData(null);
        RefreshFriends(); // who is blocked is no friend any more
        Leave(tip);
    }

    static void RefreshFriends() => Friends.UpdateData(static () => Post(GEventKey.E_FRIEND_RED_POIENT));

    void Leave(string tip)
    {
        PlayerTip.Show(tip);
        if (this.Alive() && IsSelf) Close();
    }

    void OnClickPrivateChat()
    {
        Close();
        UIChatting.TalkTo(avatar.UID);
    }
}
