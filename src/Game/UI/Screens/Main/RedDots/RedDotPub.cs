using Mosslight.Engine;

/// <summary>Tells that the player has enough of an item to spend it in the tavern. The dot is kept up to date even while it is hidden.</summary>
public class RedDotPub : RedDot
{
    [Bound] CheckItem[] _arr_check_item = [];

    public sealed class CheckItem
    {
        [Bound] public int ID;
        [Bound] public int CheckValue;
    }

    protected override IEnumerable<EventName> Events => _arr_check_item.Select(static item => GUserDataItem.ItemEventKey(item.ID));
    protected override bool IsNews() => Array.Exists(_arr_check_item, static item => Player.DItem.IsItemEnough(item.ID, item.CheckValue));

    protected override void Shown() => CheckState();
    protected override void Started()
    {
        foreach (var name in Events) Listen(name, CheckState);
    }

    protected override void Hidden() { }
}
