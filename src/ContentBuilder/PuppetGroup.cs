/*
 * Builds the atlas pages for a set of puppets and, for each recipe, the list that says where its
 * parts lie on them. Build first gathers the distinct pictures of all recipes, since the pages can
 * be laid out only when every picture is known. It then yields the textures, followed by one
 * puppet asset per recipe.
 */
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>The drawings of all puppets of a recipe file, each in its recipe's colours. Equal pictures are stored once.</summary>
public sealed class PuppetGroup(string name, float scale, PuppetBook book, IReadOnlyList<PuppetRecipe> recipes) : ContentGroup(name)
{
    /// <summary>The factor by which the world scales puppets. They are stored at least as large as they are shown there.</summary>
    const float WorldScale = 0.8f;

    public override IReadOnlyList<SourceFile> Inputs => book.Inputs;
    public override string Settings => $"{scale} {string.Join(' ', recipes.Select(r => r.Id))}";

    public override IEnumerable<BuiltAsset> Build()
    {
        var drawings = new List<(IPicture, float)>();
        var known = new Dictionary<(string Text, float Scale), int>();
        var puppets = new List<(PuppetRecipe Recipe, List<(PartName Name, int Drawing)> Parts)>();
        foreach (var recipe in recipes)
        {
            // With a group scale of 0.5, a recipe of scale 1 gets 0.8 and one of scale 0.5 stays
            // at 0.5.
            float resolution = Math.Max(scale, recipe.Scale * WorldScale);
            var parts = new List<(PartName, int)>();
            // A fixed ordinal order keeps the numbering of the drawings independent of the order
            // in which PartsOf yields them.
            foreach (var part in book.PartsOf(recipe).OrderBy(p => p.Folder, StringComparer.Ordinal).ThenBy(p => p.Part, StringComparer.Ordinal))
            {
                var file = book.DrawingOf(part, recipe);
                string text = book.Colours.Recolour(file.Text, recipe);
                if (!known.TryGetValue((text, resolution), out int number))
                {
                    // The count before the addition is the index of the new drawing, by which the
                    // pages are asked later.
                    known.Add((text, resolution), number = drawings.Count);
                    drawings.Add((new Drawing(file.Path, text), resolution));
                }
                parts.Add((part, number));
            }
            puppets.Add((recipe, parts));
        }

        var pages = new AtlasPages(Name, drawings, forPuppets: true);
        foreach (var page in pages.Textures()) yield return page;
        foreach (var (recipe, parts) in puppets)
        {
            // Parts refer to pages by position in this list, not by atlas number: parts on pages
            // 5, 2 and 5 give the list 2, 5 and the positions 1, 0 and 1. The keys below must keep
            // the same order.
            var needs = parts.Select(p => pages.PageOf(p.Drawing)).Distinct().Order().ToList();
            var stored = parts.ConvertAll(p => new PuppetPart(p.Name, needs.IndexOf(pages.PageOf(p.Drawing)),
                pages.SpriteOf(p.Drawing)));
            yield return new($"puppets/{recipe.Id}", AssetKinds.Puppet, PuppetPart.Write(stored), [.. needs.Select(pages.KeyOf)]);
        }
    }
}
