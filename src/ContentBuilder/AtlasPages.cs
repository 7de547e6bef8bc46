using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Paints drawings onto as few pages as they fit on.</summary>
public sealed class AtlasPages
{
    const int Side = 2048, Gap = 2 * Pixels.Rim;

    readonly Pixels[] pages;
    readonly string name;
    readonly IReadOnlyList<(IPicture Picture, float Scale)> drawings;
    readonly Place[] places;

    /// <param name="name">The group's name, for the keys of the pages.</param>
    /// <param name="drawings">The drawings, each with the number of page pixels for one of its own pixels.</param>
    /// <param name="forPuppets">
    /// Drops empty edges, which only matter where a drawing is laid out by its size, and leaves neighbours in the list near
    /// each other, so that few pages are needed for one puppet.
    /// </param>
    public AtlasPages(string name, IReadOnlyList<(IPicture Picture, float Scale)> drawings, bool forPuppets = false)
    {
        this.name = name;
        this.drawings = drawings;
        var pictures = new Pixels[drawings.Count];
        var corners = new (int X, int Y)[drawings.Count];
        Parallel.For(0, drawings.Count, i =>
        {
            pictures[i] = drawings[i].Picture.Paint(drawings[i].Scale);
            // A turned limb whose outline ended at the picture's edge would have a jagged one.
            if (forPuppets) (pictures[i], corners[i].X, corners[i].Y) = pictures[i].Trimmed(edge: 1);
        });

        var packer = new Packer(Side, Gap);
        places = new Place[drawings.Count];
        var order = Enumerable.Range(0, drawings.Count);
        if (!forPuppets) order = order.OrderByDescending(i => pictures[i].Height).ThenByDescending(i => pictures[i].Width);
        foreach (int i in order)
        {
            var (page, x, y) = packer.Place(pictures[i].Width, pictures[i].Height);
            places[i] = new(page, x, y, pictures[i].Width, pictures[i].Height, corners[i].X, corners[i].Y);
        }

        pages = new Pixels[packer.Pages];
        Parallel.For(0, pages.Length, page =>
        {
            var taken = places.Where(p => p.Page == page);
            pages[page] = new(SideFor(taken.Max(p => p.X + p.Width)), SideFor(taken.Max(p => p.Y + p.Height)));
            for (int i = 0; i < places.Length; i++)
                if (places[i].Page == page) pages[page].Put(pictures[i], places[i].X, places[i].Y);
        });
    }

    /// <summary>The shortest side that holds so many pixels and a gap, and whole pixels in the page's smaller copies, too.</summary>
    static int SideFor(int used) => Math.Min(Side, (used + Gap + Pixels.Rim - 1) / Pixels.Rim * Pixels.Rim);

    /// <param name="Left">How many pixels of the painted drawing were dropped at its left edge.</param>
    readonly record struct Place(int Page, int X, int Y, int Width, int Height, int Left, int Top);

    public string KeyOf(int page) => $"pages/{name}_{page}";

    public IEnumerable<BuiltAsset> Textures() => pages.AsParallel().AsOrdered().Select((page, i) =>
        new BuiltAsset(KeyOf(i), AssetKinds.Texture, new TextureFile(page.Width, page.Height, false, page.Data).Write()));

    public int PageOf(int drawing) => places[drawing].Page;

    public SpriteFile SpriteOf(int number, Border border = default)
    {
        var place = places[number];
        var (picture, scale) = drawings[number];
        return new(place.X, place.Y, place.Width, place.Height,
            new Vector2(place.Width, place.Height) / scale, picture.Pivot - new Vector2(place.Left, place.Top) / scale, border);
    }
}
