using System.Collections;
using System.Reflection;
using System.Text;

namespace Contract.Tests;

/// <summary>
/// Encodes messages by the rules of the wire format, without MessagePack: a message is the array of its fields in the order of their declaration.
/// </summary>
static class ReferenceCodec
{
    public static byte[] Encode(object? message)
    {
        var bytes = new List<byte>();
        Write(bytes, message);
        return [.. bytes];
    }

    public static FieldInfo[] FieldsOf(Type type) =>
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(field => field.MetadataToken)];

    static void Write(List<byte> to, object? value)
    {
        switch (value)
        {
            case null: to.Add(0xc0); break;
            case bool flag: to.Add(flag ? (byte)0xc3 : (byte)0xc2); break;
            case double number: to.Add(0xcb); BigEndian(to, BitConverter.DoubleToUInt64Bits(number), 8); break;
            case string text: Header(to, Encoding.UTF8.GetByteCount(text), 0xa0, 31, 0xd9); to.AddRange(Encoding.UTF8.GetBytes(text)); break;
            case byte[] blob: Header(to, blob.Length, 0, -1, 0xc4); to.AddRange(blob); break;
            case IDictionary map:
                Header(to, map.Count, 0x80, 15, 0xdd);
                foreach (DictionaryEntry entry in map) { Write(to, entry.Key); Write(to, entry.Value); }
                break;
            case IList list:
                Header(to, list.Count, 0x90, 15, 0xdb);
                foreach (object? item in list) Write(to, item);
                break;
            case int or long or uint or Enum: Integer(to, Convert.ToInt64(value)); break;
            default:
                var fields = FieldsOf(value.GetType());
                Header(to, fields.Length, 0x90, 15, 0xdb);
                foreach (var field in fields) Write(to, field.GetValue(value));
                break;
        }
    }

    /// <summary>
    /// Writes the length of a text, list or map: a short one within the first byte, others in one, two or four bytes after it. Lists and maps never
    /// use a single one.
    /// </summary>
    static void Header(List<byte> to, int length, int shortForm, int shortMax, int longForm)
    {
        if (length <= shortMax) { to.Add((byte)(shortForm | length)); return; }
        int size = length > 0xffff ? 2 : length > 0xff || longForm >= 0xdb ? 1 : 0;
        to.Add((byte)(longForm + size));
        BigEndian(to, (ulong)length, 1 << size);
    }

    static void Integer(List<byte> to, long value)
    {
        if (value is >= -32 and <= 127) { to.Add((byte)value); return; }
        int size = value >= 0
            ? value <= byte.MaxValue ? 0 : value <= ushort.MaxValue ? 1 : value <= uint.MaxValue ? 2 : 3
            : value >= sbyte.MinValue ? 0 : value >= short.MinValue ? 1 : value >= int.MinValue ? 2 : 3;
        to.Add((byte)((value >= 0 ? 0xcc : 0xd0) + size));
        BigEndian(to, (ulong)value, 1 << size);
    }

    static void BigEndian(List<byte> to, ulong value, int size)
    {
        while (size-- > 0) to.Add((byte)(value >> (8 * size)));
    }
}
