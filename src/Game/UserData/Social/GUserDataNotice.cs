using System.Text.Json;

/// <summary>The notices from the makers of the game, and whether there is one that this device has not had yet.</summary>
public class GUserDataNotice(GUserData root) : GUserDataBase(root)
{
    public bool IsHasNewNotice { get; private set; }

    /// <summary>
    /// Fetches the notices and stores them for the window that shows them. A picture that is already on this device keeps its
    /// old address, even if the notice names another server for the same file.
    /// </summary>
    public void GetNotice(System.Action? callback) => Tell<Response.ApiNoticeGet>(ServerNotice.Instance.GetNotice, reply =>
    {
        if (!reply.result) return;
        IsHasNewNotice = CheckNewNotice(reply);
        ZRPrefsX.SetString(GLocalDataKey.NOTICES_SEEN, string.Join(',', Seen().Union(Ids(reply.notice))));
        var known = Known();
        foreach (var notice in reply.notice ?? [])
            if (known.Find(old => old.id == notice.id) is { picture: { Length: > 0 } picture } && FileName(picture) == FileName(notice.picture) && ZRPrefsX.HasKey(picture))
                notice.picture = picture;
        ZRPrefsX.SetString(GLocalDataKey.NOTICE, JsonSerializer.Serialize(reply, MsgHelper.Json));
        callback?.Invoke();
    }, GUserData.NetErrorTip);

    static string FileName(string? address) => Path.GetFileName(address?.Split('?')[0]) ?? "";

    public static bool CheckNewNotice(Response.ApiNoticeGet reply) => Ids(reply.notice).Except(Seen()).Any();

    /// <summary>The ids of all notices that this device has ever had: one that was taken down and comes back is no news.</summary>
    static IEnumerable<string> Seen() =>
        ZRPrefsX.GetString(GLocalDataKey.NOTICES_SEEN).Split(',', StringSplitOptions.RemoveEmptyEntries).Union(Ids(Known()));

    static IEnumerable<string> Ids(List<Response.Notice>? notices) => (notices ?? []).Select(static notice => $"{notice.id}");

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
