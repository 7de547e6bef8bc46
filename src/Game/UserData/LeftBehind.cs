using System.Globalization;

/// <summary>
/// What a player has earned without the server knowing of it when the program was closed. It lies with the settings until the
/// next log-in, which brings it to the server before anything is read from there.
/// </summary>
static class LeftBehind
{
    const char Between = ' ';

    static string Key => string.Create(CultureInfo.InvariantCulture, $"left_behind_{ServerLogin.Instance.uid}");

    public static void Keep(IReadOnlyList<byte[]> frames) => Keep(frames, ZRWss.Instance.Reach);

    /// <param name="reach">The highest number that the server can know from here.</param>
    static void Keep(IReadOnlyList<byte[]> frames, long reach)
    {
        string last = reach.ToString(CultureInfo.InvariantCulture);
        ZRPrefsX.SetString(Key, string.Join(Between, [last, .. frames.Select(Convert.ToBase64String)]));
        ZRPrefsX.Save();
    }

    /// <summary>Sends it, if there is any.</summary>
    /// <param name="then">Called when the server knows of everything.</param>
    public static void Deliver(System.Action then, Action<ResponseError> error)
    {
        if (ZRPrefsX.GetString(Key) is not { Length: > 0 } stored)
        {
            then();
            return;
        }
        string[] parts = stored.Split(Between);
        long last = long.Parse(parts[0], CultureInfo.InvariantCulture);
        byte[][] frames = Array.ConvertAll(parts[1..], Convert.FromBase64String);
        ServerUser.Instance.GetLastNumber(reached =>
        {
            if (reached > last)
            {
                // The old state would come over the new one.
                ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, GConfigData.Instance.DLanguage.GetString("left_behind_too_late"));
                Forget();
                return;
            }
            Keep(frames, MsgHelper.Deserialize<WsRequest>(frames[^1])!.timestamp); // for another try, if this one is broken off
            ZRWss.Instance.SendLeftBehind(frames, trouble =>
            {
                if (trouble == null)
                {
                    Forget();
                    return;
                }
                error(trouble);
                GUserData.NetErrorTip(trouble);
            });
        }, error);

        void Forget()
        {
            ZRPrefsX.DeleteKey(Key);
            ZRPrefsX.Save();
            then();
        }
    }
}
