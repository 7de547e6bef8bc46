using System.Diagnostics.CodeAnalysis;

/// <summary>The draws of the hero sale: what they can give, and how many draws the player has made towards a guaranteed hero.</summary>
public class GUserDataActivityHeroSell(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, Response.ActivityDrawConfigData> _activity_draw_config_data = [];
    readonly Dictionary<int, Dictionary<int, Response.ActivityDrawConfig>> _activity_draw_config_data_detail = [];

    /// <summary>
    /// How many draws the player has made towards a guaranteed hero, by activity. The screen stores the new numbers after each draw.
    /// </summary>
    public Dictionary<GUserDataActivity.ActivityIdEnum, Response.ActivityDraw> ActivityDraw { get; set; } = [];

    public override void DataLoad()
    {
        ActivityDrawConfigListGet(null);
        ActivityDrawListGet(null);
    }

    public override void DataClear()
    {
        _activity_draw_config_data.Clear();
        _activity_draw_config_data_detail.Clear();
        ActivityDraw.Clear();
    }

    public void ActivityDrawConfigListGet(Action<List<Response.ActivityDrawConfigData>>? callback) =>
        Ask<Response.ActivityDrawConfigListGet>(ServerActivityHeroSell.Instance.ActivityDrawConfigListGet, reply =>
        {
            var configs = reply.list ?? [];
            TakeConfigs(configs);
            callback?.Invoke(configs);
        }, isOverlayFirst: true);

    /// <summary>Stores what the open draws can give. The items of a draw that has ended can still be looked up.</summary>
    public void TakeConfigs(List<Response.ActivityDrawConfigData> configs)
    {
        _activity_draw_config_data.Clear();
        foreach (var config in configs)
        {
            _activity_draw_config_data[config.id] = config;
            var rows = _activity_draw_config_data_detail[config.id] = [];
            foreach (var row in config.list ?? []) rows[row.ItemID] = row;
        }
    }

    public void ActivityDrawListGet(Action<List<Response.ActivityDraw>>? callback) => Ask<Response.ActivityDrawListGet>(
        ServerActivityHeroSell.Instance.ActivityDrawListGet, reply =>
        {
            var draws = reply.list ?? [];
            ActivityDraw.Clear();
            foreach (var draw in draws) ActivityDraw[(GUserDataActivity.ActivityIdEnum)draw.id] = draw;
            callback?.Invoke(draws);
        }, isOverlayFirst: true);

    /// <summary>
    /// Draws <paramref name="count"/> times. The caller grants the gains, takes the price out of the bag and stores the new numbers of draws.
    /// </summary>
    /// <returns>Whether the request for the draw has been sent.</returns>
    public bool ActivityDrawConduct(
        GUserDataActivity.ActivityIdEnum id, int count, Action<Response.ActivityDrawConduct>? suc, System.Action? fail) =>
        Spend<Response.ActivityDrawConduct>(
            (ok, error) => ServerActivityHeroSell.Instance.ActivityDrawConduct((int)id, count, ok, error),
            reply => suc?.Invoke(reply), isOverlayFirst: true, failed: fail);

    public bool TryGetDrawCardConfig(int id, [NotNullWhen(true)] out Response.ActivityDrawConfigData? config) =>
        _activity_draw_config_data.TryGetValue(id, out config);

    /// <summary>Looks up what a draw can give, by item.</summary>
    public bool TryGetDrawCardConfigDetail(int id, [NotNullWhen(true)] out Dictionary<int, Response.ActivityDrawConfig>? rows) =>
        _activity_draw_config_data_detail.TryGetValue(id, out rows);

    public bool TryGetActivityDrawCard(
        GUserDataActivity.ActivityIdEnum id, [NotNullWhen(true)] out Response.ActivityDraw? draw) =>
        ActivityDraw.TryGetValue(id, out draw);

    /// <summary>Whether the draw for the featured hero is open.</summary>
    public bool DrawCardOpen([NotNullWhen(true)] out Response.ActivityDrawConfigData? config)
    {
        config = null;
        return TryGetActivityDrawCard(GUserDataActivity.ActivityIdEnum.UpDrawCard, out var draw)
            && TryGetDrawCardConfig(draw.id, out config) && GUserDataActivity.IsAcitvityActive(config.openAt, config.closeAt);
    }
}
