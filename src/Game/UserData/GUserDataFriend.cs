/// <summary>The player's friends, and those who would like to be.</summary>
public class GUserDataFriend(GUserData root) : GUserDataBase(root)
{
    /// <summary>Invitations that wait for an answer.</summary>
    public int FriendInviteCount { get; set; }

    public override void DataClear() => FriendInviteCount = 0;
}
