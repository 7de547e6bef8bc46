using System.Buffers.Binary;
using System.Text;
using MessagePack;

namespace Mosslight.SelfPlay;

/// <summary>
/// What travels in one piece: a message of the game connection, or some bytes of anything else. A parcel without bytes ends the connection.
/// </summary>
/// <param name="Action">What the message is about; null for anything else, a ping for example.</param>
readonly record struct Parcel(byte[] Bytes, Action? Action = null);

/// <summary>Cuts the bytes of one direction of a connection into parcels.</summary>
sealed class Packer
{
    const int Binary = 2;

    byte[] rest = [];
    bool isGame;

    /// <summary>The parcels that these bytes complete. Both sides send every message in one frame, and open the web socket in one piece.</summary>
    public IEnumerable<Parcel> Pack(byte[] bytes)
    {
        if (!isGame)
        {
            int greeting = Greeting(bytes);
            isGame = greeting > 0;
            yield return new(isGame ? bytes[..greeting] : bytes);
            if (!isGame) yield break;
            bytes = bytes[greeting..];
        }
        for (rest = [.. rest, .. bytes]; Frame(rest) is var (begin, end) && end <= rest.Length; rest = rest[end..])
            yield return new(rest[..end], ActionOf(rest, begin, end));
    }

    /// <summary>The length of the HTTP text that opens a web socket; 0 for other calls.</summary>
    static int Greeting(byte[] bytes)
    {
        string text = Encoding.Latin1.GetString(bytes);
        int end = text.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
        return text.IndexOf("Upgrade: websocket", StringComparison.OrdinalIgnoreCase) is >= 0 and var word && word < end ? end : 0;
    }

    /// <summary>Where the content of the first frame begins and ends.</summary>
    static (int Begin, int End) Frame(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < 2) return (0, int.MaxValue);
        int length = bytes[1] & 127, begin = length switch { 127 => 10, 126 => 4, _ => 2 };
        if (bytes.Length < begin) return (0, int.MaxValue);
        int content = length switch
        {
            127 => (int)BinaryPrimitives.ReadInt64BigEndian(bytes[2..]),
            126 => BinaryPrimitives.ReadUInt16BigEndian(bytes[2..]),
            _ => length,
        };
        if (IsMasked(bytes)) begin += 4;
        return (begin, begin + content);
    }

    /// <summary>The action of the message in a frame: requests and replies alike are arrays that begin with it. Null for other frames.</summary>
    static Action? ActionOf(ReadOnlySpan<byte> frame, int begin, int end)
    {
        if ((frame[0] & 15) != Binary || begin == end) return null;
        byte[] content = frame[begin..end].ToArray();
        if (IsMasked(frame))
            for (int i = 0; i < content.Length; i++) content[i] ^= frame[begin - 4 + i % 4];
        var reader = new MessagePackReader(content);
        return reader.NextMessagePackType == MessagePackType.Array && reader.ReadArrayHeader() > 0 ? (Action)reader.ReadInt32() : null;
    }

    static bool IsMasked(ReadOnlySpan<byte> frame) => frame[1] > 127;
}
