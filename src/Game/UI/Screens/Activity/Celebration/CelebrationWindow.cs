using Mosslight.Engine;

/// <summary>The goals of the first seven days in a window of their own.</summary>
public class CelebrationWindow : UIBase
{
    [Bound] CelebrationUI _celebrationUI = null!;

    public override void Open(object? value)
    {
        base.Open(value);
        _celebrationUI.Open();
    }
}
