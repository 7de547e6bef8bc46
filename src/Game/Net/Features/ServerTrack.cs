/// <summary>
/// Tells the server which client has connected, and reports what the player does: tutorial steps, battles, defeats, orders, adverts.
/// </summary>
public class ServerTrack : ServerFeature<ServerTrack>
{
    /// <summary>Introduces the client. The reply says nothing and is not read.</summary>
    public void Hello(string data, System.Action? success, System.Action? failure) =>
        ZRWss.Instance.Send(Action.Hello, new Request.Hello { data = data }, _ => success?.Invoke(), _ => failure?.Invoke());

    /// <param name="properties">A JSON object, or nothing.</param>
    public void Track(Request.TrackType type, string properties) =>
        ZRWss.Instance.Send(Action.TrackUser, new Request.TrackUser { type = type, properties = properties }, null, null);
}
