using System.Text.Json;
using Mosslight.Engine;

/// <summary>
/// Requests that had no answer when the player left or the program crashed. They are stored, and sent again at his next log-in before his
/// data is fetched. The server knows by their numbers which it has booked already. If the player has logged in on another device since,
/// they would overwrite newer progress, and only paid orders are sent.
/// </summary>
public static class LeftBehind
{
    const string Key = "left_behind", Ended = "";

    /// <param name="Player">The player's id. An account has one on each game server.</param>
    /// <param name="LogIn">The token of the account's last log-in on this device. While it is valid, nobody has logged in elsewhere.</param>
    /// <param name="StateOf">See <see cref="WssNet.StateOf"/>.</param>
    sealed record Letter(long Account, long Player, string LogIn, WsRequest Request, int? StateOf = null)
    {
        public bool IsPaid => Request.action == Action.OrderPurchase;
    }

    static ServerLogin Current => ServerLogin.Instance;

    /// <summary>Whether an action only lets the player into a fight, for a ticket: once he has left, there is no fight.</summary>
    public static bool IsInVain(Action action) => action is Action.ArenaChallengeStart or Action.DungeonChallengeStart;

    /// <summary>
    /// The requests of all players, as they lie in the settings: each in a line of its own, so that a damaged one spoils no other. Paid
    /// orders lie there twice, with an empty line between.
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

    /// <summary>Stores the current player's unanswered requests, in place of those that were stored for him before.</summary>
    /// <param name="failing">The actions at which the server fails. What is stored of them stays until it is reported again.</param>
    /// <returns>Whether they could be stored.</returns>
    internal static bool Keep(WssNet[] requests, ICollection<Action> failing)
    {
        var stored = Letters;
        Letter[] waiting = [.. requests.Select(static net =>
            new Letter(Current.Account, Current.uid, ZRNet.AccessToken, MsgHelper.Deserialize<WsRequest>(net.Body)!, net.StateOf))];
        // What was stored beside a failed request was made before it failed, and so does not repeat it.
        var repeated = waiting.ExceptBy(stored.Select(NameOf), NameOf).Select(KindOf).ToHashSet();
        return Store([.. stored.Where(Stays), .. waiting]);

        bool Stays(Letter letter) => letter.Player != Current.uid || failing.Contains(letter.Request.action) && !repeated.Contains(KindOf(letter));
        static (Action, int?) KindOf(Letter letter) => (letter.Request.action, letter.StateOf);
    }

    static (long, string?) NameOf(Letter letter) => (letter.Player, letter.Request.sign);

    /// <summary>Lists the current player's stored requests, except for paid orders, to delete them later.</summary>
    /// <returns>The action that deletes them, but nothing that has been stored since.</returns>
    public static System.Action Forgetting()
    {
        HashSet<(long, string?)> earned = [.. Letters.Where(static letter => letter.Player == Current.uid && !letter.IsPaid).Select(NameOf)];
        return () => Store(Letters.Where(letter => !earned.Contains(NameOf(letter))));
    }

    /// <summary>Closes the connection and deletes the current player's stored requests, except for paid orders.</summary>
    public static void GiveUp()
    {
        ZRWss.Instance.Close();
        Forgetting()();
    }

    /// <summary>Sends the current player's stored requests, before any new ones.</summary>
    public static void Send()
    {
        var mine = Letters.FindAll(static letter => letter.Player == Current.uid);
        bool isLate = mine.RemoveAll(static letter => !letter.IsPaid && letter.LogIn != ZRNet.AccessToken) > 0;
        if (isLate) ZRNet.Tip(ZRNet.Text("left_behind_too_late"));
        foreach (var letter in mine)
        {
            byte[] frame = MsgHelper.SerializeData(letter.Request);
            if (letter.IsPaid) ZRWss.Instance.SendLasting(new(Action.OrderPurchase, frame, null, static error => ZRNet.Tip(error.errMsg)));
            else ZRWss.Instance.SendQ(new(letter.Request.action, frame, null, null) { IsLeftBehind = true, StateOf = letter.StateOf });
        }
        ZRWss.Instance.Keep();
    }

    /// <summary>
    /// Asks the account service which log-ins of the stored requests are still valid. This must come before the next log-in, which ends the
    /// earlier ones of the same account. Without a clear answer, the player is asked whether to log in without the stored requests.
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
                bool isSilent = failure is { errCode: StatusCode.StatusNotFound, detail: not null }; // then nobody can log in either
                if (failure.errCode == StatusCode.StatusAlreadyLogin || Current.AcceptsLoss && !isSilent)
                {
                    Ask();
                    return;
                }
                error?.Invoke(failure);
                if (!isSilent) ZREvents.Instance.PostEvent(GEventKey.E_LEFT_BEHIND_STUCK);
            });
        }
    }

    /// <summary>Moves the account's stored requests to its new log-in, if their old one was valid until then.</summary>
    /// <param name="counting">The tokens of the log-ins that were valid until then.</param>
    public static void GoOn(HashSet<string> counting) => Store(Letters.ConvertAll(letter =>
        !counting.Contains(letter.LogIn) ? letter with { LogIn = Ended }
        : letter.Account == Current.Account ? letter with { LogIn = ZRNet.AccessToken }
        : letter));
}
