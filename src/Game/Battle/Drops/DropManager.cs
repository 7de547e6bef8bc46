using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Lets loot fall. On the map it finds its way to the player by itself; in most game modes it lies until the mode collects it, and
/// then belongs to the mode's result.
/// </summary>
public class DropManager : ZRSingletonInScene<DropManager>
{
    /// <summary>The event that asks for loot to be dropped, with a <see cref="DropInfo"/>.</summary>
    public static readonly EventKey<DropInfo> DROP_INFO = new(nameof(DROP_INFO));

    /// <summary>The event that sets whether loot picks itself up; it holds for all loot that falls afterwards.</summary>
    public static readonly EventKey<bool> DROP_AUTO_GET = new(nameof(DROP_AUTO_GET));

    /// <summary>The number of the drop that gives no items, but lets a treasure chest appear.</summary>
    const int Treasure = 7;

    /// <param name="Start">Where the loot appears.</param>
    /// <param name="End">Where it lands.</param>
    public readonly record struct DropInfo(int DropID, Vector2 Start, Vector2 End);

    readonly List<DropItem> _no_get_items = [];

    [Bound] Template _prefab_item = null!;
    [Bound] Template _prefab_item_coin = null!;

    bool _is_auto_get = true;

    /// <summary>Called with each item that a game mode has collected.</summary>
    public Action<DataReward>? ActionFlyEnd { get; set; }
    public bool IsEnableDrop { get; set; } = true;

    /// <summary>How many items a game mode has still to collect.</summary>
    public int NoGetItemsNumber => _no_get_items.Count;

    /// <summary>Chooses at random where loot lands, a little in front of the thing that dropped it.</summary>
    public static Vector2 Landing(Vector2 at, Random random) =>
        at + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() * 0.5f - 1);

    protected override void Started()
    {
        Listen<DropInfo>(DROP_INFO, DoDrop);
        Listen<bool>(DROP_AUTO_GET, isAuto => _is_auto_get = isAuto);
    }

    public void DoDrop(DropInfo info)
    {
        if (!IsEnableDrop) return;
        if (info.DropID == Treasure)
        {
            Post(GEventKey.E_DROP_TREASURE, info.Start);
            return;
        }
        foreach (var reward in GConfigData.Instance.DDrop.DoDrop(info.DropID)) AddItem(reward.type, reward.num, info.Start, info.End);
    }

    /// <summary>Drops an item; a box drops what is in it.</summary>
    public void AddItem(int id, int num, Vector2 start, Vector2 end)
    {
        if (GUserData.Instance.DItem.DoBoxItem(id, num, out var contents))
        {
            foreach (var item in contents) AddItem(item.ID, item.Value, start, end);
            return;
        }
        int number = (int)(HallowsManager.VictoryFlag() * num);
        var drop = (id == KnownItem.Coins ? _prefab_item_coin : _prefab_item).Copy<DropItem>(Object);
        drop.InitData(id, number, start, end, _is_auto_get);
        if (!_is_auto_get)
        {
            drop.ActionFlyEnd = ItemFlyEnd;
            _no_get_items.Add(drop);
        }
        Post(GEventKey.E_DROP_ITEM, new DataReward { type = id, num = number });
        GUserData.Instance.DTask.TaskEvent(DataTaskTargetType.Item, -1, id, number);
    }

    /// <summary>Lets all items on the ground fly to a place, where they are collected.</summary>
    public void GetDrops(Vector2 position)
    {
        foreach (var drop in _no_get_items) drop.FlyToTarget(position);
    }

    void ItemFlyEnd(DropItem drop)
    {
        _no_get_items.Remove(drop);
        ActionFlyEnd?.Invoke(new DataReward { type = drop.ItemID, num = drop.Number });
    }
}
