using MessagePack;
using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>At the press of a button, packs records with the messages' encoder and its compression, and unpacks them again.</summary>
public sealed class TestMessagePack : Component
{
    public enum WSMessageType { Test = 0 }

    [MessagePackObject]
    public sealed class TestMessage
    {
        [Key(0)] public int P1;
        [Key(1)] public float P2;
        [Key(2)] public string P3 = "";
        [Key(3)] public List<TestMessage1> P4 = [];
    }

    [MessagePackObject]
    public sealed class TestMessage1
    {
        [Key(0)] public int P1;
        [Key(1)] public float P2;
    }

    [MessagePackObject]
    public sealed class WSMessage
    {
        [Key(0)] public WSMessageType Type;
        [Key(1)] public byte[] Data = [];
    }

    MessagePackSerializerOptions? _m_o;

    [Bound] Text _text = null!;

    public MessagePackSerializerOptions MessageOptions() =>
        _m_o ??= MessagePackSerializerOptions.Standard.WithCompression(MessagePackCompression.Lz4Block);

    public byte[] Serialize<T>(T record) => MessagePackSerializer.Serialize(record, MessageOptions());
    public T Deserialize<T>(byte[] bytes) => MessagePackSerializer.Deserialize<T>(bytes, MessageOptions());

    void OnClickPack()
    {
        var message = new TestMessage { P1 = 1, P2 = 0.5f, P3 = new('苔', 200), P4 = [new() { P1 = 2, P2 = 1.5f }] };
        byte[] packed = Serialize(new WSMessage { Data = Serialize(message) });
        var back = Deserialize<TestMessage>(Deserialize<WSMessage>(packed).Data);
        _text.Content = $"{packed.Length} bytes, {(back.P3 == message.P3 && back.P4[0].P1 == 2 ? "unharmed" : "harmed")}";
    }
}
