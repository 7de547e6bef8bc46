/// <summary>
/// The tavern: a board of cards, and the senior draw. Its state is the server's; what is drawn is granted by the caller, who shows
/// the cards.
/// </summary>
public class GUserDataPub(GUserData root) : GUserDataBase(root)
{
    /// <summary>One drawn card as the draw screens show it.</summary>
    public class PubSeniorDrawCard
    {
        public Response.Item _item = new();
        public bool _isFragments;
        public bool _isNew;
    }

    public override void NewDay()
    {
        Data.Pub.PubAdsUpdateNumber = GConfigData.Instance.DParameter.Data.PubUpdateAdsNumber;
        PubSeniorDrawInfo(static _ => Post(GEventKey.E_PUB_REFRESH_DRAW_CARD));
    }

    /// <summary>Fetches the board. To be called after each refresh and each draw.</summary>
    /// <param name="result">Is told whether it worked.</param>
    public void UpdateData(Action<bool>? result) => Ask<Response.PubDataGet>(ServerPub.Instance.GetPubData, reply =>
    {
        Data.Pub = reply.data ?? new();
        result?.Invoke(true);
    }, isOverlayFirst: true, failed: () => result?.Invoke(false));

    /// <returns>Whether the server is being asked for new cards.</returns>
    public bool RefreshCard(ZRNetwork.PubRefreshType type, Action<bool>? result) =>
        Spend<Response.PubCardRefresh>((ok, error) => ServerPub.Instance.Refresh(type, ok, error),
            reply => result?.Invoke(reply.result), isOverlayFirst: true, failed: () => result?.Invoke(false));

    public void DrawCard(int multiple, Action<Response.PubCardDraw>? suc, System.Action? fail)
    {
        Spend<Response.PubCardDraw>((ok, error) => ServerPub.Instance.Draw(multiple, ok, error),
            reply => suc?.Invoke(reply), isOverlayFirst: true, failed: fail);
    }

    /// <summary>Chooses the hero whom the cards shall bring in the end.</summary>
    public void SelectLuckyHero(int hero, System.Action? suc) => Ask<Response.PubLuckyHeroSelect>(
        (ok, error) => ServerPub.Instance.PubLuckyHeroSelect(hero, ok, error), reply =>
        {
            if (!reply.result)
            {
                Tip("data_error");
                return;
            }
            Data.Pub.LuckyHero = hero;
            Post(GEventKey.E_WISH_HEROS);
            suc?.Invoke();
        });

    /// <summary>Fetches how the senior draw stands.</summary>
    public void PubSeniorDrawInfo(Action<bool>? result) => Ask<Response.PubEnterSeniorDraw>(
        ServerPub.Instance.PubEnterSeniorDraw, reply =>
        {
            Data.PubSeniorDrawData = reply;
            result?.Invoke(true);
        }, isOverlayFirst: true, failed: () => result?.Invoke(false));

    /// <returns>Whether the draw is on its way.</returns>
    public bool PubSeniorDraw(bool is_diamond, int draw_times, Action<Response.PubSeniorDraw>? suc, System.Action? fail) =>
        Spend<Response.PubSeniorDraw>((ok, error) => ServerPub.Instance.PubSeniorDraw(is_diamond, draw_times, ok, error),
            reply => suc?.Invoke(reply), isOverlayFirst: true, failed: fail);

    /// <summary>Draws for the points that earlier draws have brought.</summary>
    public void PubSeniorScoreDraw(Action<Response.PubSeniorScoreDraw>? suc) => Spend<Response.PubSeniorScoreDraw>(
        ServerPub.Instance.PubSeniorScoreDraw, reply => suc?.Invoke(reply), isOverlayFirst: true);
}
