using Mosslight.Engine;

/// <summary>The window with the gifts for the first seven days on which the player comes.</summary>
public class SevenLoginUI : UIBase
{
    [Bound] SevenNode _seven_node = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _seven_node.UpdateReward();
    }
}
