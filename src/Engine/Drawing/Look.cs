namespace Mosslight.Engine;

public enum Blend : byte
{
    Normal,
    /// <summary>Adds light: glows, sparks.</summary>
    Add,
    /// <summary>Darkens: shadows over a picture. Costs a batch of its own.</summary>
    Multiply,
}

/// <summary>How a picture's colours are changed on the way to the screen. The default changes nothing.</summary>
/// <param name="Fill">Covers the picture's own colours; its alpha is the strength (a hit flash is white at 0.8).</param>
/// <param name="Grey">0 keeps the colours, 1 takes them all away.</param>
public readonly record struct Look(Colour Fill = default, float Grey = 0, Blend Blend = Blend.Normal)
{
    public static readonly Look Plain = default;
    public static readonly Look Greyed = new(default, 1);
    public static readonly Look Glow = new(default, 0, Blend.Add);
}
