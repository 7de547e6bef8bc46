using System.Numerics;

namespace Mosslight.Engine;

/// <summary>A drawn glyph on an atlas page. Offset is where its lower left corner lies from the writing point, y up, in pixels.</summary>
public readonly record struct AtlasGlyph(Texture? Page, int PageNumber, Vector2 UvMin, Vector2 UvMax, Vector2 Offset, Vector2 Size);

/// <summary>
/// Pictures of the glyphs that texts need, drawn the first time they are asked for. They are white, so that a tint gives them
/// any colour. When all pages are full, the one that went unused for longest starts again empty.
/// </summary>
public sealed class GlyphAtlas(IGraphics graphics, IGlyphs glyphs, int pageSize = 2048, int pageLimit = 3)
{
    /// <summary>A glyph with its measures in quarters of a pixel.</summary>
    readonly record struct Key(Glyph Glyph, short Pixels, short Outline, short Shift);

    sealed class Page(Texture texture)
    {
        public readonly Texture Texture = texture;
        public readonly List<Key> Keys = [];
        public int X, Y, RowHeight;
        public long LastUsed;
    }

    /// <summary>Pixels left free between glyphs, so that neighbours do not shine in when one is drawn slightly larger or smaller.</summary>
    const int Gap = 1;

    readonly Dictionary<Key, AtlasGlyph> known = [];
    readonly List<Page> pages = [];
    byte[] scratch = new byte[4096];
    long frame;

    public int PageCount => pages.Count;
    public int GlyphCount => known.Count;

    /// <summary>Tells that earlier frames' draw lists are done with, so that their pages may be reused.</summary>
    public void BeginFrame() => frame++;

    /// <summary>Forgets everything; for the change of scenes, between two frames.</summary>
    public void Clear()
    {
        foreach (var page in pages) graphics.Free(page.Texture);
        pages.Clear();
        known.Clear();
    }

    /// <summary>
    /// A glyph so many pixels high, grown by an outline of so many pixels, and shifted to the right by a part of a pixel. All three
    /// are rounded to quarters.
    /// </summary>
    public AtlasGlyph Get(Glyph glyph, float pixels, float outline, float shift = 0)
    {
        var key = new Key(glyph, Quarters(pixels), Quarters(outline), Quarters(shift));
        if (!known.TryGetValue(key, out var found)) known[key] = found = Draw(key);
        if (found.Page is not null) pages[found.PageNumber].LastUsed = frame;
        return found;
    }

    static short Quarters(float pixels) => (short)MathF.Round(pixels * 4);

    AtlasGlyph Draw(Key key)
    {
        var picture = glyphs.Draw(key.Glyph, key.Pixels / 4f, key.Outline / 4f, key.Shift / 4f);
        int width = picture.Width, height = picture.Height;
        if (width == 0 || height == 0 || width + Gap > pageSize || height + Gap > pageSize) return default;

        int number = PageFor(width + Gap, height + Gap);
        var page = pages[number];
        if (scratch.Length < width * height * 2) scratch = new byte[width * height * 2];
        for (int i = 0; i < width * height; i++) scratch[i * 2] = scratch[i * 2 + 1] = picture.Coverage[i];
        graphics.Upload(page.Texture, page.X, page.Y, width, height, scratch.AsSpan(0, width * height * 2));

        var corner = new Vector2(page.X, page.Y) / pageSize;
        page.X += width + Gap;
        page.RowHeight = Math.Max(page.RowHeight, height + Gap);
        page.Keys.Add(key);
        return new(page.Texture, number, corner, corner + new Vector2(width, height) / pageSize,
            new(picture.Left, picture.Top - height), new(width, height));
    }

    /// <summary>Finds a page with room for a glyph. If there is none, it adds one or, at the limit, empties the one unused for longest.</summary>
    int PageFor(int width, int height)
    {
        for (int i = pages.Count - 1; i >= 0; i--)
        {
            if (MakeRoom(pages[i], width, height)) return i;
        }
        int oldest = 0;
        for (int i = 1; i < pages.Count; i++)
        {
            if (pages[i].LastUsed < pages[oldest].LastUsed) oldest = i;
        }
        // What this frame has drawn already must stay, even if that takes a page more.
        if (pages.Count >= pageLimit && pages[oldest].LastUsed < frame)
        {
            var page = pages[oldest];
            foreach (var key in page.Keys) known.Remove(key);
            page.Keys.Clear();
            page.X = page.Y = page.RowHeight = 0;
            graphics.Upload(page.Texture, new byte[pageSize * pageSize * 2]);
            return oldest;
        }
        var texture = new Texture(pageSize, pageSize, PixelFormat.GrayAlpha);
        graphics.Upload(texture, new byte[pageSize * pageSize * 2]);
        pages.Add(new(texture));
        return pages.Count - 1;
    }

    bool MakeRoom(Page page, int width, int height)
    {
        if (page.X + width <= pageSize && page.Y + height <= pageSize) return true;
        if (page.Y + page.RowHeight + height > pageSize) return false;
        page.Y += page.RowHeight;
        page.X = page.RowHeight = 0;
        return true;
    }
}
