/// <summary>
/// Queues the requests about the first payment: one fetches the entry data, the other claims what
/// belongs to the given day.
/// </summary>
public class ServerFirstPay : ServerFeature<ServerFirstPay>
{
    public void FirstPayEnterDataGet(Action<Response.FirstPayEnterDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.FirstPayEnterDataGet, success, error);

    public void FirstPayReceive(int day, Action<Response.FirstPayReceive>? success, Action<ResponseError>? error) =>
        Queued(Action.FirstPayReceive, new Request.FirstPayReceive { day = day }, success, error);
}
