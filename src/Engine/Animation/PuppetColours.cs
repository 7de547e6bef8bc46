using System.Text;

namespace Mosslight.Engine;

/// <summary>
/// The colours of the puppets' drawings: three tones for each key, such as "hair", and the ramps, other sets of three tones that
/// may replace them.
/// </summary>
public sealed class PuppetColours
{
    public required Dictionary<string, string[]> Keys { get; init; }
    public required Dictionary<string, string[]> Ramps { get; init; }

    public static PuppetColours Read(string json, string file)
    {
        var colours = AnimationJson.Read<PuppetColours>(json, file);
        foreach (var (name, tones) in colours.Keys.Concat(colours.Ramps))
            if (tones.Length != 3 || !tones.All(tone => tone.Length == 7 && Colour.TryParse(tone, out _)))
                throw new FormatException($"{file}: '{name}' needs three colours such as #8BD048");
        return colours;
    }

    /// <summary>Replaces the colours in a drawing's SVG text by those of a recipe.</summary>
    public string Recolour(string svg, PuppetRecipe recipe)
    {
        if (recipe.Colours.Count == 0) return svg;
        var tones = Tones(recipe);

        // In one pass, or a replaced tone that equals another key would be replaced again.
        var text = new StringBuilder(svg.Length);
        int done = 0;
        for (int i = svg.IndexOf('#'); i >= 0 && i + 7 <= svg.Length; i = svg.IndexOf('#', i + 1))
        {
            if (!tones.TryGetValue(svg.Substring(i, 7), out string? tone)) continue;
            text.Append(svg, done, i - done).Append(tone);
            done = i + 7;
        }
        return text.Append(svg, done, svg.Length - done).ToString();
    }

    Dictionary<string, string> Tones(PuppetRecipe recipe)
    {
        var tones = new Dictionary<string, string>();
        foreach (var (key, ramp) in recipe.Colours)
        {
            if (!Keys.TryGetValue(key, out string[]? from) || !Ramps.TryGetValue(ramp, out string[]? to))
                throw new FormatException($"{recipe.Id}: there is no colour key '{key}' or no ramp '{ramp}'");
            for (int i = 0; i < from.Length; i++) tones[from[i]] = to[i];
        }
        return tones;
    }
}
