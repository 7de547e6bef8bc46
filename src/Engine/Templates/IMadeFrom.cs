namespace Mosslight.Engine;

/// <summary>
/// A value that templates make around one of their objects. It has a constructor that takes the object or component, and a
/// template sets it by that object's id.
/// </summary>
public interface IMadeFrom
{
    object Source { get; }
}
