/// <summary>
/// Queues the requests for alchemy: one fetches the data, the other asks for the synthesis with the
/// given ID.
/// </summary>
public class ServerAlchemy : ServerFeature<ServerAlchemy>
{
    public void AlchemyDataGet(Action<Response.AlchemyDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.AlchemyDataGet, success, error);

    public void AlchemySynthesis(int id, Action<Response.AlchemySynthesis>? success, Action<ResponseError>? error) =>
        Queued(Action.AlchemySynthesis, new Request.AlchemySynthesis { id = id }, success, error);
}
