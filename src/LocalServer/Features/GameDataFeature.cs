using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Hands a client everything about its player, as all features together keep it.</summary>
sealed class GameDataFeature : Feature
{
    [Answers(Action.GameDataGet)]
    static Response.GameDataGet Get(Call call) => call.Features.GameData(call);

    public override void Fill(Response.GameDataGet data, Call call)
    {
        data.maxTs = call.HighestTimestamp;
        var today = call.Player.Today<Visits>();
        data.IsFirstLogin = today.Count++ == 0;
    }
}

sealed class Visits : PeriodRecord
{
    public int Count;
}
