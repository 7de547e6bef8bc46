using System.Collections;
using static System.Globalization.CultureInfo;

namespace Server.Tests;

/// <summary>A part of a message in words, without what is 0 or empty: one of its fields, or a record in one of its lists.</summary>
/// <param name="Name">What stays the same when the value changes: the field, and of a record its first field, which is its ID.</param>
readonly record struct MessageRow(string Name, string Text)
{
    const long Year = 366 * 24 * 60 * 60;

    /// <param name="now">The time, from which the moments in the message are counted.</param>
    public static List<MessageRow> Of(object message, DateTimeOffset now)
    {
        var rows = new List<MessageRow>();
        Add("", message);
        return rows;

        void Add(string path, object record)
        {
            foreach (var field in record.GetType().GetFields())
            {
                string name = path + field.Name;
                object? value = field.GetValue(record);
                if (field.Name == nameof(Response.GameDataGet.maxTs) || value == null) continue;
                if (IsRecord(value)) Add(name + ".", value);
                else if (value is IList { Count: > 0 } list && IsRecord(list[0]!))
                    foreach (string? text in list.Cast<object>().Select(entry => $"{name}: {Tell(entry)}")) rows.Add(new(text.Split(',')[0], text));
                else if (Tell(value) is { Length: > 0 } text) rows.Add(new(name, $"{name}: {text}"));
            }
        }

        string Tell(object value) => value switch
        {
            "" or false or 0 or 0L or 0f or 0d or 0u => "",
            string text => $"\"{text}\"",
            true => "yes",
            int or long when Convert.ToInt64(value, InvariantCulture) - now.ToUnixTimeSeconds() is > -Year and < Year and var left =>
                $"in {TimeSpan.FromSeconds(left):c}",
            IFormattable number => number.ToString(null, InvariantCulture),
            IDictionary pairs => string.Join(", ", pairs.Keys.Cast<object>().Select(key => $"{key} = {Tell(pairs[key]!)}")),
            IList list => string.Join(' ', list.Cast<object>().Select(entry => IsRecord(entry) ? $"[{Tell(entry)}]" : $"{entry}")),
            _ => string.Join(", ", value.GetType().GetFields().Select(field => (field.Name, Value: Tell(field.GetValue(value) ?? "")))
                .Where(field => field.Value.Length > 0).Select(field => $"{field.Name} {field.Value}")),
        };
    }

    /// <summary>The rows that are new, and the names of those that have gone.</summary>
    public static IEnumerable<string> Changes(List<MessageRow> before, List<MessageRow> now) =>
        now.Except(before).Select(row => row.Text)
            .Concat(before.Select(row => row.Name).Except(now.Select(row => row.Name)).Select(name => "gone: " + name));

    static bool IsRecord(object value) => value is not (string or ValueType or IEnumerable);
}
