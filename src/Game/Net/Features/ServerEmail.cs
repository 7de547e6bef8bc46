/// <summary>
/// Queues the requests for the player's mail and raises OnMail when the server pushes mail.
/// EmailState names a single mail; the other requests name none.
/// </summary>
public class ServerEmail : ServerFeature<ServerEmail>
{
    public event EventHandler<Response.MailReceive>? OnMail;

    /// <summary>
    /// Without a listener the push is dropped, not kept for later.
    /// </summary>
    public ServerEmail() => Raises(Action.MailReceive, () => OnMail);

    public void EmailData(Action<Response.EmailGet>? success, Action<ResponseError>? error) =>
        Queued(Action.EmailGet, success, error);

    public void EmailClear(Action<Response.EmailAllDelete>? success, Action<ResponseError>? error) =>
        Queued(Action.EmailAllDelete, success, error);

    public void EmailGetAll(Action<Response.EmailAllReceive>? success, Action<ResponseError>? error) =>
        Queued(Action.EmailAllReceive, success, error);

    /// <summary>
    /// The state is sent as its number, so the values of the enum are part of the protocol.
    /// </summary>
    public void EmailState(
        int id, UserData.EmailType state, Action<Response.EmailStatusSet>? success, Action<ResponseError>? error) =>
        Queued(Action.EmailStatusSet, new Request.EmailStatusSet { id = id, state = (int)state }, success, error);
}
