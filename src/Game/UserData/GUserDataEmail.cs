/// <summary>The player's mail.</summary>
public class GUserDataEmail(GUserData root) : GUserDataBase(root)
{
    /// <summary>Whether a mail is unread, or still holds what was sent with it.</summary>
    public bool IsCanGet() => Data.EmailInfos.Exists(static mail =>
        mail.Type == UserData.EmailType.Unread || mail is { Type: UserData.EmailType.Readalready, RewardNodes.Count: > 0 });
}
