using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Letters with gifts. Other features send them with <see cref="Send"/>.</summary>
sealed class MailFeature : Feature
{
    const int Unread = 1, Read = 2, Received = 3, Deleted = 4;
    const int Kept = 100;

    /// <summary>How many different gifts a letter has room for.</summary>
    const int GiftsInLetter = 5;
    const long Lifetime = 30 * GameClock.SecondsADay;

    /// <summary>
    /// Puts a letter into a player's box and tells the client. The texts may name others of the language table, as <c>{LANG:key}</c>.
    /// </summary>
    public static void Send(Call call, Player player, string title, string content, params List<Response.Item> gifts)
    {
        var letter = Put(call, player.Get<MailBox>(), title, content, gifts);
        call.Push(player.Id, Action.MailReceive, new Response.MailReceive { list = [Sent(call, letter)] });
    }

    /// <summary>
    /// Sends what the player has not claimed before a day, week or month was over. It is added to a letter of the same title from which the gifts have
    /// not been taken yet, so that nobody finds another letter every morning.
    /// </summary>
    /// <param name="text">The name of the letters' title in the language table; that of their text ends in "_text".</param>
    public static void SendLeftovers(Call call, string text, IEnumerable<Response.Item> gifts)
    {
        string title = $"{{LANG:{text}}}";
        foreach (var gift in gifts)
        {
            var waiting = call.Player.Get<MailBox>().Letters.FindAll(letter => letter.Title == title && letter.Type != Received);
            var same = waiting.SelectMany(letter => letter.RewardNodes).FirstOrDefault(item => item.ID == gift.ID);
            if (same != null) same.Value += gift.Value;
            else if (waiting.Find(letter => letter.RewardNodes.Count < GiftsInLetter) is { } letter) letter.RewardNodes.Add(Copy(gift));
            else Send(call, call.Player, title, $"{{LANG:{text}_text}}", [Copy(gift)]);
            foreach (var kept in waiting) kept.Time = call.Clock.Seconds;
        }

        static Response.Item Copy(Response.Item gift) => new() { ID = gift.ID, Value = gift.Value };
    }

    static Response.Email Put(Call call, MailBox box, string title, string content, List<Response.Item> gifts)
    {
        var letter = new Response.Email
        {
            ID = ++box.LastId, Title = title, Content = content, RewardNodes = gifts, Type = Unread, Time = call.Clock.Seconds,
        };
        box.Letters.Insert(0, letter);
        // A full box loses its oldest letter of those that have expired, or are read and hold no more gifts.
        int oldest = box.Letters.FindLastIndex(letter => IsDone(letter) || Left(call, letter) <= 0);
        if (box.Letters.Count > Kept && oldest >= 0) box.Letters.RemoveAt(oldest);
        return letter;
    }

    [Answers(Action.EmailGet)]
    static Response.EmailGet Get(Call call)
    {
        // Letters that have expired while the player was away wait for him once more if they still hold gifts.
        foreach (var letter in call.Player.Get<MailBox>().Letters.Where(letter => letter.RewardNodes.Count > 0 && !IsDone(letter) && Left(call, letter) <= 0))
            letter.Time = call.Clock.Seconds;
        return new() { list = Box(call) };
    }

    [Answers(Action.EmailStatusSet)]
    static Response.EmailStatusSet SetState(Call call, Request.EmailStatusSet request)
    {
        var letter = Letters(call).Find(letter => letter.ID == request.id) ?? throw new GameRefusal("data_error");
        var gifts = new List<Response.Item>();
        switch (request.state)
        {
            case Read when letter.Type == Unread: letter.Type = Read; break;
            case Received: gifts = Open(call, letter); break;
            case Deleted:
                letter.Type = Deleted;
                call.Player.Get<MailBox>().Letters.Remove(letter);
                break;
        }
        return new Response.EmailStatusSet { result = true, data = Sent(call, letter), items = gifts };
    }

    [Answers(Action.EmailAllReceive)]
    static Response.EmailAllReceive OpenAll(Call call)
    {
        return new Response.EmailAllReceive
        {
            result = true,
            items = [.. Letters(call).SelectMany(letter => Open(call, letter))],
            list = Box(call),
        };
    }

    [Answers(Action.EmailAllDelete)]
    static Response.EmailAllDelete DeleteDone(Call call)
    {
        call.Player.Get<MailBox>().Letters.RemoveAll(IsDone);
        return new Response.EmailAllDelete { result = true, list = Box(call) };
    }

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var box = call.Player.Get<MailBox>();
        foreach (var letter in call.Content.Letters)
            if (box.Known.Add(letter.ID)) Put(call, box, letter.Title, letter.Content, letter.RewardNodes ?? []);
        data.Emails = Get(call).list;
    }

    /// <summary>The letters whose time is not over. The others stay in the box, for the clock may be wrong.</summary>
    static List<Response.Email> Letters(Call call) => call.Player.Get<MailBox>().Letters.FindAll(letter => Left(call, letter) > 0);

    /// <summary>The player's letters in the form in which they are sent to the client.</summary>
    static List<Response.Email> Box(Call call) => Letters(call).ConvertAll(letter => Sent(call, letter));

    /// <summary>
    /// A letter in the form in which it is sent to the client: with the seconds until it expires in place of the time at which it came.
    /// </summary>
    static Response.Email Sent(Call call, Response.Email letter) => new()
    {
        ID = letter.ID, Title = letter.Title, Content = letter.Content, RewardNodes = letter.RewardNodes, Type = letter.Type,
        Time = Left(call, letter),
    };

    static long Left(Call call, Response.Email letter) => letter.Time + Lifetime - call.Clock.Seconds;

    static bool IsDone(Response.Email letter) => letter.Type == Received || letter.Type == Read && letter.RewardNodes.Count == 0;

    static List<Response.Item> Open(Call call, Response.Email letter)
    {
        if (letter.Type == Received) return [];
        letter.Type = Received;
        return call.Ledger.Give(letter.RewardNodes).Lines();
    }
}

sealed class MailBox
{
    public int LastId;
    public List<Response.Email> Letters = [];

    /// <summary>The IDs of the letters to all players that this player has received, including those that he has deleted.</summary>
    public HashSet<int> Known = [];
}
