using System.Globalization;
using System.Numerics;

namespace Mosslight.Engine;

/// <summary>Reads attribute texts as the types that components use.</summary>
public static class TemplateValues
{
    static readonly Dictionary<Type, Func<string, object>> readers = new()
    {
        [typeof(string)] = s => s,
        [typeof(bool)] = s => bool.Parse(s),
        [typeof(int)] = s => int.Parse(s, CultureInfo.InvariantCulture),
        [typeof(long)] = s => long.Parse(s, CultureInfo.InvariantCulture),
        [typeof(float)] = s => Number(s),
        [typeof(double)] = s => double.Parse(s, CultureInfo.InvariantCulture),
        [typeof(Vector2)] = s => { float[] n = Numbers(s, 2); return new Vector2(n[0], n[1]); },
        [typeof(Rect)] = s => { float[] n = Numbers(s, 4); return new Rect(n[0], n[1], n[2], n[3]); },
        [typeof(Border)] = s => { float[] n = Numbers(s, 4); return new Border(n[0], n[1], n[2], n[3]); },
        [typeof(Colour)] = s => Colour.Parse(s),
    };

    /// <summary>Lets templates set values of one more type.</summary>
    public static void Register<T>(Func<string, T> reader) where T : notnull => readers[typeof(T)] = s => reader(s);

    internal static bool CanRead(Type type) => readers.ContainsKey(type) || type.IsEnum;

    /// <summary>
    /// Reads a text as a value of this type. Throws a <see cref="FormatException"/> with a text for the author where it does not
    /// fit.
    /// </summary>
    internal static object Read(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum)
            return Enum.TryParse(type, text.Replace(' ', ','), true, out object? value) && !char.IsDigit(text.FirstOrDefault())
                ? value : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        if (!readers.TryGetValue(type, out var reader)) throw new FormatException($"templates cannot write a {type.Name}");
        try { return reader(text); }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new FormatException($"'{text}' is no {type.Name}" + (e.Message.Contains('\'') ? $": {e.Message}" : ""));
        }
    }

    public static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static float[] Numbers(string text, int count)
    {
        string[] parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count) throw new FormatException($"'{text}' needs {count} numbers");
        return Array.ConvertAll(parts, Number);
    }
}
