using Mosslight.Engine;

/// <summary>The gifts of the first seven days as a page among others. It asks the server anew whenever it is opened.</summary>
public class SevenLoginUINode : Component
{
    [Bound] SevenNode _seven_node = null!;

    public void Open()
    {
        _seven_node.UpdateReward();
        GUserData.Instance.DPlayer.SevenLoginData(null);
    }

    public void Enable(bool isShow) => Object.Active = isShow;
}
