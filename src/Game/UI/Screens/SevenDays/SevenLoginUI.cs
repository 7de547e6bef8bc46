using Mosslight.Engine;

/// <summary>The gifts of the first seven days as a window.</summary>
public class SevenLoginUI : UIBase
{
    [Bound] SevenNode _seven_node = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _seven_node.UpdateReward();
    }
}
