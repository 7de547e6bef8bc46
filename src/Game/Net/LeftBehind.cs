using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Requests that a player has left before the server had answered, or may be torn away from. To the server he has only lost the
/// line: when he is back, they go out again before anything is read, and it knows by their numbers what it has booked. Once he has
/// played elsewhere, old state would come over new; then only what is paid with money still goes out.
/// </summary>
public static class LeftBehind
{
    const string Key = "left_behind", Ended = "";

    /// <param name="Player">An account has one on each game server.</param>
    /// <param name="LogIn">The account's last log-in from here. As long as it counts, nobody has played elsewhere.</param>
    sealed record Letter(long Account, long Player, string LogIn, WsRequest Request)
    {
        public bool IsPaid => Request.action == Action.OrderPurchase;
    }

    static ServerLogin Current => ServerLogin.Instance;

    /// <summary>What lets the player into a fight, and takes a ticket for it: once he has left, there is no fight.</summary>
    public static bool IsInVain(Action action) => action is Action.ArenaChallengeStart or Action.DungeonChallengeStart;

    /// <summary>
    /// They lie with the settings, each in a line of its own: one that can't be read takes no other along, and bars nobody. What is paid
    /// lies there twice, with an empty line between.
    /// </summary>
    static List<Letter> Letters
    {
        get
        {
            string[] lines = [.. ZRPrefsX.GetStringArray(Key).Distinct().Where(static line => line != "")];
            List<Letter> letters = [.. lines.Select(Read).OfType<Letter>()];
            if (letters.Count < lines.Length)
            {
                Store(letters);
                ZRNet.Tip(ZRNet.Text("left_behind_damaged"));
            }
            return letters;
        }
    }

    static Letter? Read(string line)
    {
        try
        {
            return MsgHelper.Deserialize<Letter>(line) is { Request.body: not null } letter ? letter : throw new JsonException("It is empty.");
        }
        catch (JsonException e)
        {
            Log.Error("Something that was left behind is damaged", e);
            return null;
        }
    }

    static bool Store(IEnumerable<Letter> letters)
    {
        string[] lines = [.. letters.SelectMany<Letter, string>(static letter =>
            JsonSerializer.Serialize(letter, MsgHelper.Json) is var line && letter.IsPaid ? [line, "", line] : [line])];
        if (!ZRPrefsX.SetStringArray(Key, lines)) ZRPrefsX.DeleteKey(Key);
        return ZRPrefsX.Save();
    }

    /// <summary>Takes the place of what was kept for this player before.</summary>
    /// <returns>Whether it is safe.</returns>
    public static bool Keep(IEnumerable<byte[]> frames) =>
        Store([.. Letters.Where(static letter => letter.Player != Current.uid),
            .. frames.Select(static frame => new Letter(Current.Account, Current.uid, ZRNet.AccessToken, MsgHelper.Deserialize<WsRequest>(frame)!))]);

    /// <summary>What the current player has earned until now need not be kept any longer.</summary>
    /// <returns>What forgets it, whoever plays by then, and whatever has been kept since.</returns>
    public static System.Action Forgetting()
    {
        HashSet<(long, string?)> earned = [.. Letters.Where(static letter => letter.Player == Current.uid && !letter.IsPaid).Select(NameOf)];
        return () => Store(Letters.Where(letter => !earned.Contains(NameOf(letter))));

        static (long, string?) NameOf(Letter letter) => (letter.Player, letter.Request.sign);
    }

    /// <summary>The player goes on without what the server does not take.</summary>
    public static void GiveUp()
    {
        ZRWss.Instance.Close();
        Forgetting()();
    }

    /// <summary>The player is back: his requests are the first. Nobody waits for what is paid; the goods come by themselves.</summary>
    public static void Send()
    {
        var mine = Letters.FindAll(static letter => letter.Player == Current.uid);
        bool isLate = mine.RemoveAll(static letter => !letter.IsPaid && letter.LogIn != ZRNet.AccessToken) > 0;
        if (isLate) ZRNet.Tip(ZRNet.Text("left_behind_too_late"));
        foreach (var letter in mine)
        {
            byte[] frame = MsgHelper.SerializeData(letter.Request);
            if (letter.IsPaid) ZRWss.Instance.SendLasting(new(Action.OrderPurchase, frame, null, static error => ZRNet.Tip(error.errMsg)));
            else ZRWss.Instance.SendQ(new(letter.Request.action, frame, null, null) { IsLeftBehind = true });
        }
        ZRWss.Instance.Keep();
    }

    /// <summary>
    /// Asks which log-ins from here still count. The next one to the same account ends them, wherever it comes from, so the time to
    /// ask is before it. Only the service itself knows that one has ended: whatever else it answers, busy or odd, the player is asked
    /// whether to go on without what he has left behind.
    /// </summary>
    public static void Check(Action<HashSet<string>> then, Action<ResponseError>? error)
    {
        var open = new Queue<string>(
            Letters.Where(static letter => !letter.IsPaid && letter.LogIn != Ended).Select(static letter => letter.LogIn).Distinct());
        var counting = new HashSet<string>();
        Ask();

        void Ask()
        {
            if (!open.TryDequeue(out string? logIn))
            {
                then(counting);
                return;
            }
            Current.GetPlayersOf(logIn, reply =>
            {
                if (reply.userInfoList is { Count: > 0 }) counting.Add(logIn);
                Ask();
            }, failure =>
            {
                if (failure.errCode == StatusCode.StatusAlreadyLogin || Current.GoesOnWithout)
                {
                    Ask();
                    return;
                }
                error?.Invoke(failure);
                ZREvents.Instance.PostEvent(GEventKey.E_LEFT_BEHIND_STUCK);
            });
        }
    }

    /// <summary>The account has logged in again.</summary>
    /// <param name="counting">The log-ins that counted until then.</param>
    public static void GoOn(HashSet<string> counting) => Store(Letters.ConvertAll(letter =>
        !counting.Contains(letter.LogIn) ? letter with { LogIn = Ended }
        : letter.Account == Current.Account ? letter with { LogIn = ZRNet.AccessToken }
        : letter));
}
