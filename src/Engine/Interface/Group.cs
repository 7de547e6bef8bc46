namespace Mosslight.Engine;

/// <summary>What holds for a whole branch of the interface.</summary>
public sealed class Group : Component, IFades
{
    [Bound] public float Opacity { get; set; } = 1;

    /// <summary>False lets taps through to what lies behind the branch.</summary>
    [Bound] public bool Blocks { get; set; } = true;

    /// <summary>False still catches taps but presses nothing.</summary>
    [Bound] public bool Usable { get; set; } = true;
}
