/// <summary>The requests of the activity in which the hero of the month can be drawn.</summary>
public class ServerActivityHeroSell : ServerFeature<ServerActivityHeroSell>
{
    public void ActivityDrawConfigListGet(Action<Response.ActivityDrawConfigListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityDrawConfigListGet, success, error);

    public void ActivityDrawListGet(Action<Response.ActivityDrawListGet>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityDrawListGet, success, error);

    public void ActivityDrawConduct(
        int id, int count, Action<Response.ActivityDrawConduct>? success, Action<ResponseError>? error) =>
        Queued(Action.ActivityDrawConduct, new Request.ActivityDrawConduct { id = id, count = count }, success, error);
}
