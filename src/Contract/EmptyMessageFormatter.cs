using MessagePack;
using MessagePack.Formatters;

namespace VDKNetWork;

/// <summary>
/// Reads and writes messages without fields. MessagePack's own formatter insists on an array; a peer may send anything as an empty message.
/// </summary>
public sealed class EmptyMessageFormatter<T> : IMessagePackFormatter<T?> where T : class, new()
{
    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value == null) writer.WriteNil();
        else writer.WriteArrayHeader(0);
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil()) return null;
        reader.Skip();
        return new T();
    }
}
