/// <summary>Friends, invitations and the blacklist.</summary>
public class GUserDataFriend(GUserData root) : GUserDataBase(root);
