using System.Collections;

namespace Contract.Tests;

/// <summary>Makes messages with random values, many of them just at the size where the wire format changes.</summary>
sealed class RandomMessages(int seed)
{
    static readonly long[] borders =
        [0, 1, 127, 128, 255, 256, 65535, 65536, int.MaxValue, uint.MaxValue, 1L << 32, long.MaxValue,
         -1, -32, -33, -128, -129, -32768, -32769, int.MinValue, int.MinValue - 1L, long.MinValue];
    static readonly int[] lengths = [0, 1, 2, 3, 15, 16, 31, 32, 255, 256];

    readonly Random random = new(seed);

    public object Make(Type type, int depth = 0)
    {
        object message = Activator.CreateInstance(type)!;
        foreach (var field in ReferenceCodec.FieldsOf(type)) field.SetValue(message, Value(field.FieldType, depth + 1));
        return message;
    }

    object? Value(Type type, int depth)
    {
        if (type == typeof(int) || type.IsEnum) return Integer(int.MinValue, int.MaxValue, type);
        if (type == typeof(uint)) return Integer(0, uint.MaxValue, type);
        if (type == typeof(long)) return Integer(long.MinValue, long.MaxValue, type);
        if (type == typeof(bool)) return random.Next(2) == 0;
        if (type == typeof(double)) return BitConverter.Int64BitsToDouble(random.NextInt64());
        if (random.Next(5) == 0) return null;
        if (type == typeof(string)) return new string(random.Next(2) == 0 ? 'a' : '苔', lengths[random.Next(lengths.Length)]);
        if (!type.IsGenericType) return Make(type, depth);

        object collection = Activator.CreateInstance(type)!;
        int count = depth > 1 ? random.Next(3) : lengths[random.Next(6)];
        var item = type.GetGenericArguments()[^1];
        for (int i = 0; i < count; i++)
            if (collection is IDictionary map) map.Add(i * 100, Value(item, depth + 1));
            else ((IList)collection).Add(Value(item, depth + 1));
        return collection;
    }

    object Integer(long min, long max, Type type)
    {
        long value;
        do value = borders[random.Next(borders.Length)]; while (value < min || value > max);
        return type.IsEnum ? Enum.ToObject(type, value) : Convert.ChangeType(value, type);
    }
}
