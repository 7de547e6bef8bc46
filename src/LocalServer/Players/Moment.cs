using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.LocalServer.Players;

/// <summary>
/// When something began, in seconds or in days, and how long ago that is while the clock may be wrong. A moment that lies ahead stays
/// as it is, for it may be the present that is wrong. Until the clock has caught up, time counts from the first look, and what has been
/// counted so stays counted when it has.
/// </summary>
[JsonConverter(typeof(Json))]
public sealed class Moment
{
    long at;

    /// <summary>The first and the last look while the moment lies ahead.</summary>
    (long First, long Last)? looks;

    public bool IsSet => at != 0;

    public long Elapsed(long now)
    {
        if (now < at)
        {
            var first = Math.Min(looks?.First ?? now, now);
            looks = (first, now);
            return now - first;
        }
        if (looks is { } counted) at -= counted.Last - counted.First;
        looks = null;
        return now - at;
    }

    /// <summary>Counts anew from now. Time that was used up by a clock ahead, or before one went behind, is not counted twice.</summary>
    public void Restart(long now) => (at, looks) = (Math.Max(at, now), now < at ? (now, now) : null);

    /// <summary>A plain number, with the looks behind it only while there are any.</summary>
    sealed class Json : JsonConverter<Moment>
    {
        public override Moment Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new Moment { at = reader.GetInt64() };
            var all = JsonSerializer.Deserialize<long[]>(ref reader, options)!;
            return new Moment { at = all[0], looks = (all[1], all[^1]) }; // older files hold the first look only
        }

        public override void Write(Utf8JsonWriter writer, Moment value, JsonSerializerOptions options)
        {
            if (value.looks is { } looks) JsonSerializer.Serialize(writer, (long[])[value.at, looks.First, looks.Last], options);
            else writer.WriteNumberValue(value.at);
        }
    }
}
