using Mosslight.Engine;

namespace Engine.Tests;

public sealed class AssetsTests : IDisposable
{
    readonly SmallContent content = new();
    readonly MainQueue queue = new();
    readonly NoGraphics graphics = new();
    readonly Mosslight.Engine.Assets assets;

    public AssetsTests()
    {
        content.Build();
        assets = new(new(content.Output), queue, graphics);
    }

    public void Dispose()
    {
        assets.Dispose();
        content.Dispose();
    }

    [Fact]
    public void The_union_of_keys_and_labels_arrives_one_by_one_and_then_as_a_whole()
    {
        var told = new List<string>();
        var handle = assets.RequestAll<Sprite>(["icons/gems", "ui/btn_yes", "icons/gems/ruby"], a => told.Add(a.Name), _ => told.Add("all"));
        Assert.Equal((LoadStatus.Loading, 0L), (handle.Status, handle.LoadedBytes));
        Assert.Empty(told); // never inside the call
        DrainUntil(() => handle.IsDone);
        Assert.Equal(["all", "btn_yes", "ruby"], told.Order());
        Assert.Equal((LoadStatus.Succeeded, "all"), (handle.Status, told[^1]));
        Assert.Equal(handle.TotalBytes, handle.LoadedBytes);
        Assert.Single(graphics.Textures); // both lie on one page
        Assert.Same(handle.Results.Single(r => r.Name == "ruby").Value, assets.Load<Sprite>("icons/gems/ruby"));
    }

    [Fact]
    public void An_asset_can_be_waited_for_on_the_spot()
    {
        int called = 0;
        var handle = assets.Request<string>("templates/Panel", _ => called++);
        handle.Complete();
        Assert.Equal(("<object/>", 1), (handle.Result, called));
        Thread.Sleep(20);
        queue.Drain();
        Assert.Equal(1, called);
    }

    [Fact]
    public void Every_kind_can_be_loaded()
    {
        Assert.Equal(["icon_3007", "icon_7", "ruby"], assets.Load<SpriteAtlas>("IconSprites").Sprites.Keys.Order());
        Assert.True(assets.Load<Texture>("ui/tile_floor").Repeats);
        Assert.Equal("doll", assets.Load<RigFile>("puppets/doll").Name);
        var recipe = assets.Load<PuppetRecipe>("puppets/hero_7");
        Assert.Equal(new(42, 42), new PuppetParts(assets).Find("doll", "body", recipe)!.Size);
        Assert.Equal("{}"u8, assets.Load<byte[]>("settings/GConfig"));
    }

    [Fact]
    public void A_missing_picture_shows_and_anything_else_is_an_error()
    {
        var errors = new List<string>();
        void Note(LogEntry entry) { if (entry.Message.Contains("nowhere")) errors.Add(entry.Message); }
        Log.Written += Note;
        Assert.Equal(64, assets.Load<Sprite>("ui/nowhere").Page.Width);
        assets.Load<Sprite>("ui/nowhere");
        Assert.Single(errors);
        Assert.Throws<AssetException>(() => assets.Load<string>("templates/nowhere"));
        var handle = assets.RequestAll<string>(["templates/nowhere", "templates/Panel"]);
        handle.Complete();
        Log.Written -= Note;
        Assert.Equal((LoadStatus.Failed, 1), (handle.Status, handle.Results.Count));
    }

    [Fact]
    public void A_damaged_page_shows_and_the_rest_goes_on()
    {
        var entry = assets.Store.Catalogue.Find("pages/ui_0")[0];
        string file = Path.Combine(content.Output, entry.Bundle.Name);
        byte[] data = File.ReadAllBytes(file);
        data.AsSpan((int)entry.Offset, entry.Length).Fill(0xEE);
        File.WriteAllBytes(file, data);
        var button = assets.Load<Sprite>("ui/btn_yes");
        Assert.Equal((64, new System.Numerics.Vector2(20, 10)), (button.Page.Width, button.Size));
        Assert.Equal(16, assets.Load<Sprite>("ui/tile_floor").Page.Width);
    }

    [Fact]
    public void What_nobody_holds_is_freed_on_request()
    {
        var button = assets.Request<Sprite>("ui/btn_yes");
        var icon = assets.Request<Sprite>("icons/gems/ruby");
        button.Complete();
        icon.Complete();
        button.Release();
        Assert.Equal(1, assets.ReleaseUnused());
        Assert.Single(graphics.Textures); // the icon still needs the page
        icon.Release();
        Assert.Equal(2, assets.ReleaseUnused());
        Assert.Empty(graphics.Textures);

        int called = 0;
        var dropped = assets.Request<Sprite>("ui/btn_yes", _ => called++);
        dropped.Release();
        Thread.Sleep(20);
        queue.Drain();
        Assert.Equal(0, called);
    }

    void DrainUntil(Func<bool> done)
    {
        var end = DateTime.UtcNow.AddMinutes(1); // the machine may be busy
        while (!done() && DateTime.UtcNow < end)
        {
            Thread.Sleep(2);
            queue.Drain();
        }
        Assert.True(done());
    }
}
