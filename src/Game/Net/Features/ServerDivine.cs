/// <summary>The requests to draw relics by divination.</summary>
public class ServerDivine : ServerFeature<ServerDivine>
{
    /// <summary>
    /// Has nothing to say beyond its action, so Queued fills in the shared empty body.
    /// </summary>
    public void HallowsDivinationEnterGet(Action<Response.HallowsDivinationEnterGet>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsDivinationEnterGet, success, error);

    /// <summary>
    /// Ordinary and senior divination are separate actions with their own replies, so the kind is
    /// chosen by the method called, not by num.
    /// </summary>
    public void HallowsOrdinaryDivination(
        int num, Action<Response.HallowsOrdinaryDivination>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsOrdinaryDivination, new Request.HallowsOrdinaryDivination { num = num }, success, error);

    public void HallowsSeniorDivination(
        int num, Action<Response.HallowsSeniorDivination>? success, Action<ResponseError>? error) =>
        Queued(Action.HallowsSeniorDivination, new Request.HallowsSeniorDivination { num = num }, success, error);
}
