namespace Mosslight.Engine;

public static class ContentFormat
{
    /// <summary>To be counted up when pictures, puppets or the catalogue are written differently: all content is then built anew.</summary>
    public const int Version = 1;
}
