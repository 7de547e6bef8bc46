using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Half-length pictures of people, far larger than their parts in the atlas. One texture each: few are shown at once.</summary>
public sealed class PortraitGroup(string name, PuppetBook book, IReadOnlyList<PuppetRecipe> recipes) : ContentGroup(name)
{
    const float Zoom = 3, Belt = 58, Highest = 360, HalfWidth = 220;

    public override IReadOnlyList<SourceFile> Inputs => book.Inputs;
    public override string Settings => string.Join(' ', recipes.Select(r => r.Id));

    public override IEnumerable<BuiltAsset> Build() => recipes.AsParallel().AsOrdered().SelectMany(recipe =>
    {
        var puppet = new PosedPuppet(book, recipe, new(-HalfWidth, Belt, HalfWidth * 2, Highest - Belt));
        var (pixels, left, top) = puppet.Paint(Zoom).Trimmed();
        string key = $"portraits/{recipe.Id}";
        var sprite = new SpriteFile(0, 0, pixels.Width, pixels.Height, new(pixels.Width, pixels.Height),
            new Vector2(puppet.Pivot.X, puppet.Size.Y) * Zoom - new Vector2(left, top), default);
        return (BuiltAsset[])
        [
            new(key, AssetKinds.Texture, new TextureFile(pixels.Width, pixels.Height, false, pixels.Data).Write()),
            new(key, AssetKinds.Sprite, SpriteGroup.Bytes(sprite), [key]),
        ];
    });
}

/// <summary>
/// The heads of heroes as icons: "icon_1" for "hero_1", and with the broken frame of fragments "icon_3001" for the fragments out
/// of which the player gets this hero.
/// </summary>
public sealed class HeadGroup(string name, PuppetBook book, IReadOnlyList<PuppetRecipe> recipes, SourceFile frame) : ContentGroup(name)
{
    const int Side = 128, Inside = 116, FirstFragment = 3000;

    public override IReadOnlyList<SourceFile> Inputs => [.. book.Inputs, frame];
    public override string Settings => string.Join(' ', recipes.Select(r => r.Id));

    public static IEnumerable<string> KeysOf(PuppetRecipe recipe)
    {
        int hero = int.Parse(recipe.Id[(recipe.Id.IndexOf('_') + 1)..]);
        return [$"icons/heroes/icon_{hero}", $"icons/heroes/icon_{FirstFragment + hero}"];
    }

    public override IEnumerable<BuiltAsset> Build()
    {
        var drawing = new Drawing(frame.Path, frame.Text);
        var heads = recipes.AsParallel().AsOrdered().SelectMany(recipe =>
        {
            var head = new Head(book, recipe);
            return ((IPicture, float)[])[(head, 1), (new Fragment(head, drawing), 1)];
        });
        var pages = new AtlasPages(Name, [.. heads]);
        foreach (var page in pages.Textures()) yield return page;
        int number = 0;
        foreach (string key in recipes.SelectMany(KeysOf))
        {
            yield return new(key, AssetKinds.Sprite, SpriteGroup.Bytes(pages.SpriteOf(number)), [pages.KeyOf(pages.PageOf(number))]);
            number++;
        }
    }

    /// <summary>The head of a hero, centred by its outline and as large as an icon may be.</summary>
    sealed class Head(PuppetBook book, PuppetRecipe recipe) : IPicture
    {
        public Vector2 Size => new(Side);
        public Vector2 Pivot => Size / 2;

        public Pixels Paint(float scale)
        {
            var all = new Rect(-200, 0, 400, 400);
            var (outline, left, top) = new PosedPuppet(book, recipe, all, headOnly: true).Paint(1).Trimmed();
            float side = Math.Max(outline.Width, outline.Height) * (float)Side / Inside;
            var centre = new Vector2(all.X + left + outline.Width / 2f, all.Y + all.Height - top - outline.Height / 2f);
            var area = new Rect(centre.X - side / 2, centre.Y - side / 2, side, side);
            return new PosedPuppet(book, recipe, area, headOnly: true).Paint(Side / side * scale)
                .Cut(0, 0, (int)(Side * scale), (int)(Side * scale));
        }
    }

    sealed class Fragment(Head head, Drawing frame) : IPicture
    {
        const float HeadSize = 0.75f;

        public Vector2 Size => head.Size;
        public Vector2 Pivot => head.Pivot;

        public Pixels Paint(float scale)
        {
            var pixels = new Pixels((int)(Size.X * scale), (int)(Size.Y * scale));
            var small = head.Paint(scale * HeadSize);
            pixels.Put(small, (pixels.Width - small.Width) / 2, (pixels.Height - small.Height) / 2);
            pixels.Draw(canvas =>
            {
                canvas.Scale(scale);
                frame.PaintOn(canvas);
            });
            return pixels;
        }
    }
}
