using System.IO.Enumeration;
using System.Text.Json;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>The borders of stretched drawings, by key or by a pattern such as "ui/btn_*". The longest match counts.</summary>
public sealed class NineSlices
{
    /// <param name="Border">Left, top, right and bottom, in pixels of the drawing.</param>
    /// <param name="Padding">Room that a layout should keep inside; for authors of templates.</param>
    sealed record Slice(float[] Border, float Padding);

    readonly KeyValuePair<string, Slice>[] byLength;

    public NineSlices(SourceFile file) =>
        byLength = [.. JsonFile.Read<Dictionary<string, Slice>>(file).OrderByDescending(p => p.Key.Length)];

    public Border Of(string key)
    {
        foreach (var (pattern, slice) in byLength)
            if (FileSystemName.MatchesSimpleExpression(pattern, key, ignoreCase: false))
                return new(slice.Border[0], slice.Border[1], slice.Border[2], slice.Border[3]);
        return default;
    }
}

static class JsonFile
{
    static readonly JsonSerializerOptions options = new()
    {
        PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
    };

    public static T Read<T>(SourceFile file)
    {
        try { return JsonSerializer.Deserialize<T>(file.Text, options)!; }
        catch (JsonException e) { throw new ContentException(file.Path, e.Message); }
    }
}
