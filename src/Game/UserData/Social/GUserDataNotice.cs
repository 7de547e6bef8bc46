using System.Text.Json;

/// <summary>What the makers of the game have to tell, and whether this device knows it already.</summary>
public class GUserDataNotice(GUserData root) : GUserDataBase(root)
{
    public bool IsHasNewNotice { get; private set; }

    /// <summary>
    /// Fetches the notices and stores them for the window that shows them. A picture that is on this device keeps its address, even if
    /// its server has moved; one with a new name is a new picture.
    /// </summary>
    public void GetNotice(System.Action? callback) => Tell<Response.ApiNoticeGet>(ServerNotice.Instance.GetNotice, reply =>
    {
        if (!reply.result) return;
        IsHasNewNotice = CheckNewNotice(reply);
        var known = Known();
        foreach (var notice in reply.notice ?? [])
            if (known.Find(old => old.id == notice.id) is { picture: { Length: > 0 } picture } && FileName(picture) == FileName(notice.picture) && ZRPrefsX.HasKey(picture))
                notice.picture = picture;
        ZRPrefsX.SetString(GLocalDataKey.NOTICE, JsonSerializer.Serialize(reply, MsgHelper.Json));
        callback?.Invoke();
    }, GUserData.NetErrorTip);

    static string FileName(string? address) => Path.GetFileName(address?.Split('?')[0]) ?? "";

    public static bool CheckNewNotice(Response.ApiNoticeGet reply)
    {
        var known = Known();
        return reply.notice?.Exists(notice => !known.Exists(old => old.id == notice.id)) ?? false;
    }

    static List<Response.Notice> Known()
    {
        string stored = ZRPrefsX.GetString(GLocalDataKey.NOTICE);
        if (stored == "") return [];
        try
        {
            return MsgHelper.Deserialize<Response.ApiNoticeGet>(stored)?.notice ?? [];
        }
        catch (JsonException)
        {
            return []; // as if nothing was ever read
        }
    }
}
