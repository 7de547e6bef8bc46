using System.Collections.Concurrent;
using MessagePack;

namespace VDKNetWork;

/// <summary>
/// Writes and reads messages whose class is known only at run time. MessagePack's own methods for that take ten milliseconds to prepare each class.
/// </summary>
abstract class MessageCodec
{
    static readonly ConcurrentDictionary<Type, MessageCodec> codecs = new();

    public static MessageCodec Of(Type type) => codecs.GetOrAdd(type,
        static type => (MessageCodec)Activator.CreateInstance(typeof(For<>).MakeGenericType(type))!);

    public abstract byte[] Write(object message, MessagePackSerializerOptions options);

    public abstract object? Read(ReadOnlyMemory<byte> bytes, MessagePackSerializerOptions options);

    sealed class For<T> : MessageCodec
    {
        public override byte[] Write(object message, MessagePackSerializerOptions options) =>
            MessagePackSerializer.Serialize((T)message, options);

        public override object? Read(ReadOnlyMemory<byte> bytes, MessagePackSerializerOptions options) =>
            MessagePackSerializer.Deserialize<T>(bytes, options);
    }
}
