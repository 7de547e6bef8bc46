/// <summary>
/// The tavern, where heroes are drawn: from a board of cards, or in the senior draw. The server keeps its state. The caller
/// shows the drawn cards and grants what is on them.
/// </summary>
public class GUserDataPub(GUserData root) : GUserDataBase(root)
{
    /// <summary>One drawn card as the draw screens show it.</summary>
    public class PubSeniorDrawCard
    {
        public Response.Item _item = new();
        public bool _isFragments;
        public bool _isNew;

        /// <summary>Whether this is a hero whom the player did not have before.</summary>
        public bool IsNewHero => _isNew && GConfigData.Instance.DItem.Info(_item.ID).Type == DItemType.Hero;

        /// <summary>Whether a hero was drawn whom the player already had: these fragments came in his place.</summary>
        public bool IsOwnedHero => _isFragments && _item.Value == GConfigData.Instance.DParameter.FragmentsForHero;
    }

    public override void NewDay()
    {
        Data.Pub.PubAdsUpdateNumber = GConfigData.Instance.DParameter.Data.PubUpdateAdsNumber;
        PubSeniorDrawInfo(static _ => Post(GEventKey.E_PUB_REFRESH_DRAW_CARD));
    }

    /// <summary>Fetches the board of cards. To be called after each refresh and each draw.</summary>
    /// <param name="result">Called with whether the board could be fetched.</param>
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

    /// <summary>Chooses the hero whom the player gets for certain after enough draws.</summary>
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

    /// <summary>Fetches the state of the tavern's senior draw: whether a free draw is left, and the points that earlier draws have brought.</summary>
    public void PubSeniorDrawInfo(Action<bool>? result) => Ask<Response.PubEnterSeniorDraw>(
        ServerPub.Instance.PubEnterSeniorDraw, reply =>
        {
            Data.PubSeniorDrawData = reply;
            result?.Invoke(true);
        }, isOverlayFirst: true, failed: () => result?.Invoke(false));

    /// <returns>Whether the request for the draw has been sent.</returns>
    public bool PubSeniorDraw(bool is_diamond, int draw_times, Action<Response.PubSeniorDraw>? suc, System.Action? fail) =>
        Spend<Response.PubSeniorDraw>((ok, error) => ServerPub.Instance.PubSeniorDraw(is_diamond, draw_times, ok, error),
            reply => suc?.Invoke(reply), isOverlayFirst: true, failed: fail);

    /// <summary>Makes a senior draw that is paid with the points from earlier draws.</summary>
    public void PubSeniorScoreDraw(Action<Response.PubSeniorScoreDraw>? suc) => Spend<Response.PubSeniorScoreDraw>(
        ServerPub.Instance.PubSeniorScoreDraw, reply => suc?.Invoke(reply), isOverlayFirst: true);
}
