using System.Diagnostics.CodeAnalysis;

/// <summary>The draws of the hero sale: what may be drawn, and how far the player is from a sure hit.</summary>
public class GUserDataActivityHeroSell(GUserData root) : GUserDataBase(root)
{
    readonly Dictionary<int, Response.ActivityDrawConfigData> _activity_draw_config_data = [];
    readonly Dictionary<int, Dictionary<int, Response.ActivityDrawConfig>> _activity_draw_config_data_detail = [];

    /// <summary>The player's counters, by activity. The draw's screen writes them back after each draw.</summary>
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

    /// <summary>What is no longer drawn can still be looked up by item.</summary>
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

    /// <summary>Draws. The caller books what that brings and costs, and keeps the new counters.</summary>
    /// <returns>Whether the draw is on its way.</returns>
    public bool ActivityDrawConduct(
        GUserDataActivity.ActivityIdEnum id, int count, Action<Response.ActivityDrawConduct>? suc, System.Action? fail) =>
        Spend<Response.ActivityDrawConduct>(
            (ok, error) => ServerActivityHeroSell.Instance.ActivityDrawConduct((int)id, count, ok, error),
            reply => suc?.Invoke(reply), isOverlayFirst: true, failed: fail);

    public bool TryGetDrawCardConfig(int id, [NotNullWhen(true)] out Response.ActivityDrawConfigData? config) =>
        _activity_draw_config_data.TryGetValue(id, out config);

    /// <summary>The rows of a draw, by the item that each one gives.</summary>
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
