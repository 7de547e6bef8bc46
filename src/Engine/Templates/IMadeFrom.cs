namespace Mosslight.Engine;

/// <summary>
/// A value that templates make from one of their objects, such as a pool of its copies. It has a constructor that takes the
/// object or component, and a template sets it by that object's id.
/// </summary>
public interface IMadeFrom
{
    object Source { get; }
}
