/// <summary>The requests about the tavern.</summary>
public class ServerPub : ServerFeature<ServerPub>
{
    public void GetPubData(Action<Response.PubDataGet>? success, Action<ResponseError>? error) =>
        Queued(Action.PubDataGet, success, error);

    public void Draw(int mul, Action<Response.PubCardDraw>? success, Action<ResponseError>? error) =>
        Queued(Action.PubCardDraw, new Request.PubCardDraw { Multiple = (uint)mul }, success, error);

    public void Refresh(ZRNetwork.PubRefreshType type, Action<Response.PubCardRefresh>? success, Action<ResponseError>? error) =>
        Queued(Action.PubCardRefresh, new Request.PubCardRefresh { type = (int)type }, success, error);

    public void PubLuckyHeroSelect(int hero, Action<Response.PubLuckyHeroSelect>? success, Action<ResponseError>? error) =>
        Queued(Action.PubLuckyHeroSelect, new Request.PubLuckyHeroSelect { heroId = hero }, success, error);

    public void PubEnterSeniorDraw(Action<Response.PubEnterSeniorDraw>? success, Action<ResponseError>? error) =>
        Queued(Action.PubEnterSeniorDraw, success, error);

    public void PubSeniorDraw(bool isDiamond, int mul, Action<Response.PubSeniorDraw>? success, Action<ResponseError>? error) =>
        Queued(Action.PubSeniorDraw, new Request.PubSeniorDraw { isDiamond = isDiamond, drawTimes = mul }, success, error);

    public void PubSeniorScoreDraw(Action<Response.PubSeniorScoreDraw>? success, Action<ResponseError>? error) =>
        Queued(Action.PubSeniorScoreDraw, success, error);
}
