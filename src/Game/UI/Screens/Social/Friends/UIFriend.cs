using Mosslight.Engine;

/// <summary>The player's friends, and a panel that opens over them to find new ones.</summary>
public class UIFriend : UIBase
{
    /// <summary>Seconds after which an open list asks again who is online.</summary>
    const float AsksEvery = 10;

    [Bound] Text _friend_count = null!;
    [Bound] CellPool<UIFriendMainItem> _items = null!;

    /// <summary>Shown when the player has no friends.</summary>
    [Bound] SceneObject _friend_null = null!;
    [Bound] UIFriendManagement _friend_management = null!;

    /// <summary>Shown while somebody who wants to be a friend waits for an answer.</summary>
    [Bound] SceneObject _red_point = null!;

    static GUserDataFriend Friends => GUserData.Instance.DFriend;

    /// <summary>How many friends the player has and may have, such as 12/50.</summary>
    public static string Number => FormattableString.Invariant($"{Friends.AllFriends.Count}/{Friends.MaxFriendNumber}");

    protected override void Started()
    {
        Listen(GEventKey.E_FRIEND_LIST_UPDATE, Changed);
        Listen(GEventKey.E_CHATTING_PRIVATE_PUSH, Changed);
        Listen(GEventKey.E_FRIEND_RED_POIENT, ShowInvitations);
        Every(AskAgain, AsksEvery, AsksEvery);
    }

    public override void Open(object? value)
    {
        base.Open(value);
        _friend_management.Hide();
        Init();
        Friends.UpdateData(null);
        Friends.GetBlackData(null);
        Friends.GetApplication(static () => Post(GEventKey.E_FRIEND_RED_POIENT));
    }

    void AskAgain()
    {
        if (IsSelf && ZRWss.Instance.IsOpen) Friends.UpdateData(null);
    }

    void Changed()
    {
        if (IsSelf) Init();
    }

    void Init()
    {
        _items.Show([.. Friends.AllFriends.Values], static (row, friend) => row.Init(friend));
        _friend_null.Active = Friends.AllFriends.Count == 0;
        _friend_count.Content = GConfigData.Instance.DLanguage.GetStringFormat("friend_number", Number);
        ShowInvitations();
    }

    void ShowInvitations() => _red_point.Active = Friends.FriendInviteCount > 0;
    void BtnFriendManagement() => _friend_management.Enable();
}
