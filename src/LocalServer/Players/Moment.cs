using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// When something began, in seconds or in days, and how long ago that is while the clock may be wrong. A moment that lies ahead stays
/// as it is, for it may be the present that is wrong. Until the clock has caught up, time counts from the first look.
/// </summary>
[JsonConverter(typeof(Json))]
public sealed class Moment
{
    long at;
    long? again;

    public bool IsSet => at != 0;

    public long Elapsed(long now)
    {
        if (now < at) return now - (again = Math.Min(again ?? now, now)).Value;
        again = null;
        return now - at;
    }

    /// <summary>Counts anew from now. Time that was used up by a clock ahead, or before one went behind, is not counted twice.</summary>
    public void Restart(long now) => (at, again) = (Math.Max(at, now), now < at ? now : null);

    /// <summary>A plain number, with the second one behind it only while there is one.</summary>
    sealed class Json : JsonConverter<Moment>
    {
        public override Moment Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new Moment { at = reader.GetInt64() };
            var both = JsonSerializer.Deserialize<long[]>(ref reader, options)!;
            return new Moment { at = both[0], again = both[1] };
        }

        public override void Write(Utf8JsonWriter writer, Moment value, JsonSerializerOptions options)
        {
            if (value.again is { } again) JsonSerializer.Serialize(writer, (long[])[value.at, again], options);
            else writer.WriteNumberValue(value.at);
        }
    }
}
