namespace Mosslight.ContentBuilder;

/// <summary>
/// Places rectangles on pages of equal size. It keeps the upper outline of what is taken and puts each rectangle where
/// it lies lowest, like a stack that grows from one edge.
/// </summary>
public sealed class Packer(int side, int gap)
{
    readonly record struct Step(int X, int Y, int Width);

    readonly List<List<Step>> pages = [];

    public int Pages => pages.Count;

    /// <summary>Finds a place for a rectangle. Rectangles keep the gap from each other and from the page's edges.</summary>
    public (int Page, int X, int Y) Place(int width, int height)
    {
        int w = width + gap, h = height + gap;
        if (w + gap > side || h + gap > side) throw new ArgumentException($"{width} x {height} is larger than a page");
        for (int page = 0; ; page++)
        {
            if (page == pages.Count) pages.Add([new(gap, gap, side - gap)]);
            if (TryPlace(pages[page], w, h) is var (x, y)) return (page, x, y);
        }
    }

    (int X, int Y)? TryPlace(List<Step> outline, int w, int h)
    {
        int best = -1, bestTop = int.MaxValue, bestY = 0;
        for (int i = 0; i < outline.Count; i++)
        {
            if (outline[i].X + w > side) break;
            int y = 0, covered = 0;
            for (int j = i; covered < w; j++)
            {
                y = Math.Max(y, outline[j].Y);
                covered += outline[j].Width;
            }
            if (y + h > side || y + h >= bestTop) continue;
            (best, bestTop, bestY) = (i, y + h, y);
        }
        if (best < 0) return null;

        int x = outline[best].X, right = x + w;
        int last = best;
        while (last < outline.Count && outline[last].X + outline[last].Width <= right) last++;
        if (last < outline.Count)
        {
            var cut = outline[last];
            outline[last] = new(right, cut.Y, cut.X + cut.Width - right);
        }
        outline.RemoveRange(best, last - best);
        outline.Insert(best, new(x, bestTop, w));
        return (x, bestY);
    }
}
