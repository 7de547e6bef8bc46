/// <summary>Tells that the player has an item that opens a dungeon.</summary>
public class RedDotDungeonBuilding : RedDot
{
    static readonly EventName[] events = [GEventKey.E_ITEM_GET_TYPE_PROP];

    protected override IEnumerable<EventName> Events => events;
    protected override bool IsNews() => Config.DDungeon.AllItems().Exists(static item => Player.DItem.IsItemEnough(item, 1));
}
