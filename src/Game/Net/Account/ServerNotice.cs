/// <summary>
/// Posts to the notice path with a null body and hands both callbacks on unchanged.
/// </summary>
public class ServerNotice : ServerApi<ServerNotice>
{
    public void GetNotice(Action<Response.ApiNoticeGet>? success, Action<ResponseError>? error) =>
        Post("/kvrt/api/notice", null, success, error);
}
