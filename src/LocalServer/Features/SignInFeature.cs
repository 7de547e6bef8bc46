using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>The gifts of the first seven days, one for each day on which the player comes.</summary>
sealed class SignInFeature : Feature
{
    const int Days = 7;
    const int Claimed = 1, Claimable = 2, Later = 3;

    [Answers(Action.ActivitySignIn7DayDataGet)]
    static Response.ActivitySignIn7DayDataGet Get(Call call) => new() { result = true, Items = States(call) };

    [Answers(Action.ActivitySignIn7DaySign)]
    static Response.ActivitySignIn7DaySign Sign(Call call)
    {
        if (States(call).Find(day => day.State == Claimable) is not { } today) throw new GameRefusal("no_reward_2");
        var book = call.Player.Get<SignInBook>();
        book.Claimed = today.Day;
        book.Days.Add(call.Clock.Day);
        var gifts = call.Tables.Find<DataSevenLoginItem>(row => row.Day == today.Day)?.Reward ?? [];
        return new Response.ActivitySignIn7DaySign
        {
            result = true,
            list = call.Ledger.Give(gifts.Items()).Lines(),
            Items = States(call),
        };
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.SignIn7Day = States(call);

    static List<Response.SignInData> States(Call call)
    {
        var book = call.Player.Get<SignInBook>();
        int next = book.Days.Contains(call.Clock.Day) ? 0 : book.Claimed + 1;
        return [.. Enumerable.Range(1, Days).Select(day => new Response.SignInData
        {
            Day = day, State = day <= book.Claimed ? Claimed : day == next ? Claimable : Later,
        })];
    }
}

sealed class SignInBook
{
    public int Claimed;
    public HashSet<int> Days = [];

    /// <summary>The last day on which the player took a gift, in days since 1970. Older player files hold only this one day.</summary>
    public int LastDay { set => Days.Add(value); }
}
