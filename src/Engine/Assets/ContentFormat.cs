namespace Mosslight.Engine;

public static class ContentFormat
{
    /// <summary>
    /// The version of the format in which pictures, puppets and the catalogue are stored. Raise it when that changes: all content
    /// is then built anew.
    /// </summary>
    public const int Version = 1;
}
