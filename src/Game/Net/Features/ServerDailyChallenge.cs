/// <summary>
/// Queues the requests of the daily challenge. The two setters take a body made by the caller,
/// while UseNumber builds its own from the challenge type.
/// </summary>
public class ServerDailyChallenge : ServerFeature<ServerDailyChallenge>
{
    public void GetData(Action<Response.DailyChallengeGet>? success, Action<ResponseError>? error) =>
        Queued(Action.DailyChallengeGet, success, error);

    /// <summary>
    /// The level and the highest level are separate requests with separate bodies; sending one does
    /// not send the other.
    /// </summary>
    public void SetLevel(
        Request.DailyChallengeLevelSet item, Action<Response.DailyChallengeLevelSet>? success, Action<ResponseError>? error) =>
        Queued(Action.DailyChallengeLevelSet, item, success, error);

    public void SetMaxLevel(
        Request.DailyChallengeMaxLevelSet item,
        Action<Response.DailyChallengeMaxLevelSet>? success, Action<ResponseError>? error) =>
        Queued(Action.DailyChallengeMaxLevelSet, item, success, error);

    /// <summary>Spends one of the day's attempts.</summary>
    public void UseNumber(
        DataDailyChallengeType type, Action<Response.DailyChallengeUsed>? success, Action<ResponseError>? error) =>
        Queued(Action.DailyChallengeUsed, new Request.DailyChallengeUsed { Type = (int)type }, success, error);
}
