using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// The time at which something began, in seconds or in days, and how long ago that is. While a wrong clock puts it into the future, the time that
/// passes is counted apart, and added when the clock is right again.
/// </summary>
[JsonConverter(typeof(Json))]
public sealed class Moment
{
    long at;

    /// <summary>The clock at the first and at the last call of <see cref="Elapsed"/> while the moment lies ahead.</summary>
    (long First, long Last)? looks;

    public bool IsSet => at != 0;

    public long Elapsed(long now)
    {
        if (now < at)
        {
            long first = Math.Min(looks?.First ?? now, now);
            looks = (first, now);
            return now - first;
        }
        if (looks is { } counted) at -= counted.Last - counted.First;
        looks = null;
        return now - at;
    }

    /// <summary>Counts anew from this time. A moment that lies ahead is kept, so that no time counts twice when the clock goes back.</summary>
    public void Restart(long now) => (at, looks) = (Math.Max(at, now), now < at ? (now, now) : null);

    /// <summary>Writes a moment as a plain number, or as a list with the two times of <see cref="looks"/> while it lies ahead.</summary>
    sealed class Json : JsonConverter<Moment>
    {
        public override Moment Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new Moment { at = reader.GetInt64() };
            long[] all = JsonSerializer.Deserialize<long[]>(ref reader, options)!;
            return new Moment { at = all[0], looks = (all[1], all[^1]) }; // older files hold the first look only
        }

        public override void Write(Utf8JsonWriter writer, Moment value, JsonSerializerOptions options)
        {
            if (value.looks is { } looks) JsonSerializer.Serialize(writer, (long[])[value.at, looks.First, looks.Last], options);
            else writer.WriteNumberValue(value.at);
        }
    }
}
