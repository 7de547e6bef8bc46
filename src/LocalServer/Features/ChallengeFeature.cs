using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Keeps the chosen and the highest level of the three daily challenges, and the attempts left today.</summary>
sealed class ChallengeFeature : Feature
{
    const int Kinds = 3, AttemptsADay = 1;

    [Answers(Action.DailyChallengeGet)]
    static Response.DailyChallengeGet Get(Call call) => new() { DailyChallengeDatas = List(call) };

    [Answers(Action.DailyChallengeLevelSet)]
    static void SetLevel(Call call, Request.DailyChallengeLevelSet request) =>
        call.Player.Get<Challenges>().Levels[Known(request.Type)] = Math.Max(1, request.Level);

    [Answers(Action.DailyChallengeMaxLevelSet)]
    static void SetMaxLevel(Call call, Request.DailyChallengeMaxLevelSet request) =>
        call.Player.Get<Challenges>().MaxLevels[Known(request.Type)] = Math.Max(1, request.Level);

    [Answers(Action.DailyChallengeUsed)]
    static void Use(Call call, Request.DailyChallengeUsed request)
    {
        var used = call.Player.Today<UsedChallenges>().Attempts;
        used[Known(request.Type)] = used.GetValueOrDefault(request.Type) + 1;
        call.Count(DataTaskTargetType.Dunegeon, (int)DataTaskDunegeonType.DailyChallenge, request.Type);
    }

    public override void Fill(Response.GameDataGet data, Call call) => data.DailyChallenges = List(call);

    static List<Response.DailyChallenge> List(Call call)
    {
        var challenges = call.Player.Get<Challenges>();
        var used = call.Player.Today<UsedChallenges>().Attempts;
        return [.. Enumerable.Range(1, Kinds).Select(kind => new Response.DailyChallenge
        {
            Type = kind,
            Level = challenges.Levels.GetValueOrDefault(kind, 1),
            MaxLevel = challenges.MaxLevels.GetValueOrDefault(kind, 1),
            Number = Math.Max(0, AttemptsADay - used.GetValueOrDefault(kind)),
        })];
    }

    static int Known(int kind) => kind is >= 1 and <= Kinds ? kind : throw new GameRefusal("data_error");
}

public sealed class Challenges
{
    public Dictionary<int, int> Levels = [];
    public Dictionary<int, int> MaxLevels = [];
}

sealed class UsedChallenges : PeriodRecord
{
    public Dictionary<int, int> Attempts = [];
}
