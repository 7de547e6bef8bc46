namespace Mosslight.Engine;

/// <summary>A component whose looks clips can colour and, through the colour's alpha, fade.</summary>
public interface ITinted
{
    Colour Colour { get; set; }
}

/// <summary>A component that fades its object and everything below. Clips prefer it to <see cref="ITinted"/>.</summary>
public interface IFades
{
    float Opacity { get; set; }
}
