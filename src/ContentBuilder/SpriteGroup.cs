/*
 * Turns drawings into textures and the sprites that point into them, in one of two ways.
 * SpriteGroup packs its drawings together on atlas pages and yields those before the sprites.
 * RepeatingGroup paints each drawing alone at scale 1 and yields a texture and a sprite for it.
 * Both write sprites through SpriteGroup.Bytes.
 */
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Drawings that share atlas pages.</summary>
public sealed class SpriteGroup(string name, IReadOnlyList<SourceFile> drawings, float scale, NineSlices borders) : ContentGroup(name)
{
    public override IReadOnlyList<SourceFile> Inputs => drawings;
    /// <summary>
    /// The borders do not come from the drawings, so a change to one shows here and not in Inputs.
    /// </summary>
    public override string Settings => $"{scale} {string.Join(' ', drawings.Select(d => borders.Of(ArtFolder.KeyOf(d))).Where(b => !b.IsEmpty))}";

    public override IEnumerable<BuiltAsset> Build()
    {
        var sources = drawings.Select(f => ((IPicture)new Drawing(f.Path, f.Text), scale)).ToList();
        var pages = new AtlasPages(Name, sources);
        foreach (var page in pages.Textures()) yield return page;
        // The sources were made in the order of the drawings, so one index serves both lists and
        // the pages.
        for (int i = 0; i < sources.Count; i++)
        {
            string key = ArtFolder.KeyOf(drawings[i]);
            yield return new(key, AssetKinds.Sprite, Bytes(pages.SpriteOf(i, borders.Of(key))), [pages.KeyOf(pages.PageOf(i))]);
        }
    }

    internal static byte[] Bytes(SpriteFile sprite)
    {
        var stream = new MemoryStream();
        sprite.Write(new BinaryWriter(stream));
        return stream.ToArray();
    }
}

/// <summary>Drawings that repeat on all sides. Each has a texture of its own, because an atlas page cannot repeat.</summary>
public sealed class RepeatingGroup(string name, IReadOnlyList<SourceFile> drawings) : ContentGroup(name)
{
    public override IReadOnlyList<SourceFile> Inputs => drawings;

    /// <summary>
    /// Drawings are painted in parallel, yet AsOrdered yields the assets in the order of the list.
    /// </summary>
    public override IEnumerable<BuiltAsset> Build() => drawings.AsParallel().AsOrdered().SelectMany(file =>
    {
        var drawing = new Drawing(file.Path, file.Text);
        var pixels = drawing.Paint(1);
        string key = ArtFolder.KeyOf(file);
        var sprite = new SpriteFile(0, 0, pixels.Width, pixels.Height, drawing.Size, drawing.Pivot, default);
        // Texture and sprite share one key and differ in kind; the sprite names that key as its
        // page.
        return (BuiltAsset[])
        [
            new(key, AssetKinds.Texture, new TextureFile(pixels.Width, pixels.Height, Repeats: true, pixels.Data).Write()),
            new(key, AssetKinds.Sprite, SpriteGroup.Bytes(sprite), [key]),
        ];
    });
}
