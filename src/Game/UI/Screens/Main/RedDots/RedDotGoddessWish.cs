using Mosslight.Engine;

/// <summary>Tells that a wish which the player's level allows can be made.</summary>
public class RedDotGoddessWish : RedDot
{
    /// <summary>The IDs of the two items that wishes are paid with.</summary>
    [Bound] int _item_red_ore, _item_ore;

    /// <summary>The levels at which wishes open, lowest first.</summary>
    int[]? _lvs;

    protected override IEnumerable<EventName> Events =>
        [GUserDataItem.ItemEventKey(_item_red_ore), GUserDataItem.ItemEventKey(_item_ore), GEventKey.E_UPDATE_PLAYER_LEVEL];

    protected override bool IsNews()
    {
        var wishes = Config.DGoddessWish;
        _lvs ??= [.. wishes.PlayerLevelIDs.Keys.Order()];
        foreach (int level in _lvs)
        {
            if (level > Player.DPlayer.Level) break;
            if (wishes.PlayerLevelIDs[level].Exists(wishes.IsCanUpgrade)) return true;
        }
        return false;
    }
}
