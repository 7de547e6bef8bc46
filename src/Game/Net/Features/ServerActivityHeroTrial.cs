/// <summary>The requests of the activity in which a team deals as much damage as it can to a hero who cannot fall.</summary>
public class ServerActivityHeroTrial : ServerFeature<ServerActivityHeroTrial>
{
    public void ActivityHeroTrialConfigListGet(
        Action<Response.ActivityHeroTrialConfigListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroTrialConfigListGet, success, error);

    /// <summary>
    /// Takes the ID of the activity, whereas the rank and challenge requests take that of a trial.
    /// Both travel in a field called id, so a mix-up compiles.
    /// </summary>
    public void ActivityHeroTrialEnterDataGet(
        int activityId, Action<Response.ActivityHeroTrialEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroTrialEnterDataGet,
            new Request.ActivityHeroTrialEnterDataGet { id = activityId }, success, error);

    public void ActivityHeroTrialRankListGet(
        int trialId, Action<Response.ActivityHeroTrialRankListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroTrialRankListGet, new Request.ActivityHeroTrialRankListGet { id = trialId }, success, error);

    /// <summary>
    /// Queued like the completion, so that a start called first also has its turn first.
    /// </summary>
    public void ActivityHeroTrialChallengeStart(
        int trialId, Action<Response.ActivityHeroTrialChallengeStart>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroTrialChallengeStart,
            new Request.ActivityHeroTrialChallengeStart { id = trialId }, success, error);

    /// <summary>
    /// The trial ID must be given again, since nothing is remembered from the start. The damage is
    /// a long, so a total above 2,147,483,647, the limit of int, can be passed.
    /// </summary>
    public void ActivityHeroTrialChallengeCompleted(
        int trialId, long damage, Action<Response.ActivityHeroTrialChallengeCompleted>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityHeroTrialChallengeCompleted,
            new Request.ActivityHeroTrialChallengeCompleted { id = trialId, damage = damage }, success, error);
}
