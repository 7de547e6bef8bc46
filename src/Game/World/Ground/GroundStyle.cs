using System.Text.Json;
using Mosslight.Engine;

/// <summary>One line along the edge of an area: its full width in drawing pixels, half of it on either side.</summary>
public readonly record struct EdgeStroke(Colour Colour, float Width);

/// <summary>How the edges of ground areas are painted: strokes under the area, and strokes on it that stay inside.</summary>
public sealed class GroundStyle
{
    readonly Dictionary<string, Colour> around = [];
    readonly Dictionary<string, (JsonElement Under, JsonElement Inside)> edges = [];
    readonly HashSet<string> closed = [];

    public static GroundStyle Read(string json)
    {
        var style = new GroundStyle();
        foreach (var member in JsonDocument.Parse(json).RootElement.EnumerateObject())
            if (member.Name == "grounds")
                foreach (var ground in member.Value.EnumerateObject()) style.around[ground.Name] = Colour.Parse(ground.Value.GetString()!);
            else
            {
                style.edges[member.Name] = (member.Value.GetProperty("under"), member.Value.GetProperty("inside"));
                if (member.Value.TryGetProperty("walk", out var walk) && !walk.GetBoolean()) style.closed.Add(member.Name);
            }
        return style;
    }

    /// <summary>Whether a kind of ground can be walked on. Water, for instance, cannot.</summary>
    public bool CanWalkOn(string kind) => !closed.Contains(kind);

    /// <summary>The strokes along the edge of one kind of area. Some take the dark tone of the ground around the area.</summary>
    public (EdgeStroke[] Under, EdgeStroke[] Inside) EdgesOf(string kind, string ground)
    {
        if (!edges.TryGetValue(kind, out var found)) throw new FormatException($"No edge is known for the ground '{kind}'");
        return (Strokes(found.Under, ground), Strokes(found.Inside, ground));
    }

    EdgeStroke[] Strokes(JsonElement list, string ground) => [.. list.EnumerateArray().Select(stroke =>
    {
        string colour = stroke[0].GetString()!;
        var tone = colour == "around" ? around.GetValueOrDefault(ground, Colour.Parse("#6DB83E")) : Colour.Parse(colour);
        return new EdgeStroke(tone.WithAlpha(stroke[2].GetSingle()), stroke[1].GetSingle());
    })];
}
