/// <summary>The player can pay the way into a dungeon.</summary>
public class RedDotDungeonBuilding : RedDot
{
    static readonly string[] events = [GEventKey.E_ITEM_GET_TYPE_PROP];

    protected override IEnumerable<string> Events => events;
    protected override bool IsNews() => Config.DDungeon.AllItems().Exists(static item => Player.DItem.IsItemEnough(item, 1));
}
