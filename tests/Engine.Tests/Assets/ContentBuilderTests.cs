using System.Numerics;
using Mosslight.ContentBuilder;
using Mosslight.Engine;

namespace Engine.Tests;

public sealed class ContentBuilderTests : IDisposable
{
    readonly SmallContent content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Drawings_keep_their_measures_and_are_cut_at_their_canvas()
    {
        content.Build();
        using var store = new ContentStore(content.Output);
        var sprite = Read(store, "ui/btn_yes");
        Assert.Equal((new Vector2(20, 10), new Vector2(10, 4), new Border(4, 5, 6, 7)), (sprite.Size, sprite.Pivot, sprite.Border));
        Assert.Equal((40, 20), (sprite.Width, sprite.Height));

        var page = Page(store, "ui/btn_yes");
        Assert.Equal(0xF2, Pixel(page, sprite.X, sprite.Y).R);
        Assert.Equal(0xF2, Pixel(page, sprite.X - Pixels.Rim, sprite.Y).R); // the edge goes on, against seams
        int right = sprite.X + sprite.Width + Pixels.Rim, below = sprite.Y + sprite.Height + Pixels.Rim;
        Assert.Equal(0, Pixel(page, right, sprite.Y + 2).A * Pixel(page, sprite.X, below).A);
        Assert.InRange(page.Width, right, 256); // few drawings take a small page
    }

    [Fact]
    public void Puppets_wear_the_colours_of_their_recipe_and_equal_ones_share_a_picture()
    {
        content.Build();
        using var store = new ContentStore(content.Output);
        var blue = Part(store, "blue");
        Assert.Equal(blue, Part(store, "twin"));
        Assert.NotEqual(blue, Part(store, "hero_7"));
        var page = TextureFile.Read(store.Read(store.Catalogue.Find("pages/heroes_0")[0]));
        var green = Part(store, "hero_7");
        Assert.Equal(Colour.Parse(SmallContent.Green), Pixel(page, green.X + 1, green.Y + 1));
        Assert.Equal(default, Pixel(page, green.X, green.Y)); // an empty edge, or turned limbs would be jagged
        Assert.Equal(new(21, 41), blue.Pivot);
    }

    [Fact]
    public void Heroes_have_their_head_as_an_icon()
    {
        content.Build();
        using var store = new ContentStore(content.Output);
        var icon = Read(store, "icons/heroes/icon_7");
        var page = Page(store, "icons/heroes/icon_7");
        Assert.Equal(new Vector2(128), icon.Size);
        Assert.Equal(Colour.Parse(SmallContent.Green), Pixel(page, icon.X + 8, icon.Y + 120));
        Assert.Equal(0, Pixel(page, icon.X + 4, icon.Y + 64).A);
    }

    [Fact]
    public void Only_what_has_changed_is_built_again()
    {
        var first = content.Build();
        content.Report.GetStringBuilder().Clear();
        Assert.Equal(first.Bundles, content.Build().Bundles);
        Assert.Equal("", content.Report.ToString());

        content.Write("art/ui/btn_yes.svg", SmallContent.Square(SmallContent.Green, 0, 0, 8, 8));
        var second = content.Build();
        Assert.Equal(["ui"], second.Bundles.Except(first.Bundles).Select(b => b.Name.Split('.')[0]));
        Assert.Equal(second.Bundles.Count, Directory.GetFiles(content.Output, "*.bundle").Length);
    }

    [Theory]
    [InlineData("art/puppets/doll/doll.json", "NoMore", "no end event")]
    [InlineData("art/icons/equip/ruby.svg", null, "same name")]
    [InlineData("art/icons/empty.svg", "<svg/>", "viewBox")]
    [InlineData("settings/GConfig.xml", "<a/>", null)]
    public void Wrong_files_are_named(string file, string? text, string? problem)
    {
        content.Write(file, text == "NoMore" ? SmallContent.Rig(text) : text ?? SmallContent.Square(SmallContent.Red, 0, 0, 8, 8));
        var error = Record.Exception(content.Build);
        if (problem == null) Assert.Contains($"{file}: not used", content.Report.ToString());
        else Assert.Contains(problem, error is AggregateException many ? many.Flatten().InnerException!.Message : error!.Message);
    }

    static SpriteFile Read(ContentStore store, string key) => SpriteFile.Read(new(new MemoryStream(
        store.Read(store.Catalogue.Find(key).Single(e => e.Kind == AssetKinds.Sprite)))));

    static TextureFile Page(ContentStore store, string key) => TextureFile.Read(store.Read(store.Catalogue.Find(
        store.Catalogue.Find(key).Single(e => e.Kind == AssetKinds.Sprite).Needs[0]).Single(e => e.Kind == AssetKinds.Texture)));

    static SpriteFile Part(ContentStore store, string recipe) =>
        PuppetPart.Read(store.Read(store.Catalogue.Find($"puppets/{recipe}").Single(e => e.Kind == AssetKinds.Puppet))).Single().Sprite;

    static Colour Pixel(TextureFile page, int x, int y)
    {
        var p = page.Pixels.AsSpan((y * page.Width + x) * 4, 4);
        return new(p[0], p[1], p[2], p[3]);
    }
}
