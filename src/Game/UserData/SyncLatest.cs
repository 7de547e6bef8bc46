/// <summary>
/// Reports a record to the server when only its latest state matters. One report is on its way at a time; the next one
/// brings what has changed in between, and what did not arrive.
/// </summary>
/// <param name="send">Reads the record and sends it.</param>
public sealed class SyncLatest<TReply>(GUserData root, Action<Action<TReply>, Action<ResponseError>> send)
{
    bool isChanged, isSending;

    public void Change() => isChanged = true;

    public void Sync()
    {
        if (!isChanged || isSending && !root.IsReportingAll) return;
        (isChanged, isSending) = (false, true);
        var request = new PlayerRequest<TReply>(root, _ => isSending = false, _ => (isChanged, isSending) = (true, false));
        send(request.Succeeded, request.Failed);
    }

    public void Clear() => (isChanged, isSending) = (false, false);
}
