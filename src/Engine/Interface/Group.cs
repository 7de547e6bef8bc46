namespace Mosslight.Engine;

/// <summary>Fades a branch of the interface, or decides whether it takes taps.</summary>
public sealed class Group : Component, IFades
{
    [Bound] public float Opacity { get; set; } = 1;

    /// <summary>Whether taps end in the branch. If not, they reach what lies behind it.</summary>
    [Bound] public bool Blocks { get; set; } = true;

    /// <summary>Whether what is in the branch can be pressed. If not, it still catches taps.</summary>
    [Bound] public bool Usable { get; set; } = true;
}
