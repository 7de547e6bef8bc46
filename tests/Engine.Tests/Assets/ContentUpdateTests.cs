using Mosslight.Engine;

namespace Engine.Tests;

/// <summary>
/// Tests an update of the content: the program was shipped with one version, and a server offers a newer one with a changed settings file.
/// </summary>
public sealed class ContentUpdateTests : IDisposable
{
    readonly SmallContent content = new();
    readonly MainQueue queue = new();
    readonly string shipped;
    readonly ContentServer server;
    Mosslight.Engine.Assets assets;

    public ContentUpdateTests()
    {
        content.Build();
        shipped = content.Ship();
        content.Write("settings/GConfig.json", NewSettings);
        content.Build();
        server = new(content.Output);
        assets = new(new(shipped, content.Downloads), queue);
    }

    static string NewSettings => $$"""{"news": "{{new string('x', 5000)}}"}""";
    string Settings => assets.Load<string>("settings/GConfig");

    public void Dispose()
    {
        assets.Dispose();
        server.Dispose();
        content.Dispose();
    }

    [Fact]
    public void New_content_is_found_downloaded_and_used_and_still_there_after_a_restart()
    {
        Assert.Equal("{}", Settings);
        var updates = new ContentUpdates(assets, queue, server.Address);
        var found = Done(updates.CheckCatalogues()).Result!;
        var keys = Done(updates.UpdateCatalogues(found)).Result!.SelectMany(c => c.Keys).ToList();
        long size = Done(updates.DownloadSize(keys)).Result;
        Assert.Equal(NewSettings.Length, size);
        Assert.Equal("{}", Settings); // the old catalogue works on

        var download = Done(updates.Download(keys));
        Assert.Equal((size, size), (download.LoadedBytes, download.TotalBytes));
        Assert.Equal(NewSettings, Settings);
        Assert.Empty(Done(updates.CheckCatalogues()).Result!);
        Assert.Equal(0, Done(updates.DownloadSize(keys)).Result);

        Restart();
        Assert.Equal(NewSettings, Settings);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(0)]
    public void What_is_damaged_after_its_download_is_fetched_again(int length)
    {
        Update();
        string bundle = Directory.GetFiles(content.Downloads, "*.bundle").Single();
        File.WriteAllBytes(bundle, new byte[length == 0 ? new FileInfo(bundle).Length : length]);
        Restart();
        Assert.Equal("{}", Settings);
        Assert.Equal(LoadStatus.Succeeded, Update().Status);
        Assert.Equal(NewSettings, Settings);
    }

    [Fact]
    public void Update_leaves_the_players_own_files_alone()
    {
        string own = Path.Combine(content.Downloads, "own.txt");
        Directory.CreateDirectory(content.Downloads);
        File.WriteAllText(own, "my own");
        if (!OperatingSystem.IsWindows()) // there, only administrators make links
            foreach (string bundle in Directory.GetFiles(content.Output, "*.bundle"))
                File.CreateSymbolicLink(Path.Combine(content.Downloads, Path.GetFileName(bundle) + ".part"), own);
        Assert.Equal(LoadStatus.Succeeded, Update().Status);
        Assert.Equal(NewSettings, Settings);
        Assert.Equal("my own", File.ReadAllText(own));
    }

    [Fact]
    public void Damage_to_what_was_shipped_shows_even_if_the_length_is_right()
    {
        var bundle = assets.Store.Catalogue.BundlesOf(["settings/GConfig"]).Single();
        Assert.True(assets.Store.IsSound(bundle));
        File.WriteAllBytes(Path.Combine(shipped, bundle.Name), new byte[bundle.Size]);
        Assert.False(assets.Store.IsSound(bundle));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_download_goes_on_where_it_broke_off(bool serverKnowsRanges)
    {
        server.KnowsRanges = serverKnowsRanges;
        server.BreakAfter = 1000;
        var first = Update();
        Assert.Equal(LoadStatus.Failed, first.Status);
        Assert.Equal("{}", Settings);

        (server.BreakAfter, server.Refusals) = (null, 1);
        lock (server.Asked) server.Asked.Clear();
        Restart();
        Assert.Equal(LoadStatus.Succeeded, Update().Status);
        Assert.Equal(2, server.Asked.Count(a => a.Contains(" bytes="))); // a refusal loses nothing of what is there
        Assert.Equal(NewSettings, Settings);
    }

    [Fact]
    public void A_damaged_bundle_is_never_used()
    {
        server.Damages = true;
        Assert.Equal(LoadStatus.Failed, Update().Status);
        Assert.Empty(Directory.GetFiles(content.Downloads));
        Assert.Equal("{}", Settings);
        server.Damages = false;
        Assert.Equal(LoadStatus.Succeeded, Update().Status);
    }

    [Fact]
    public void Without_a_server_the_check_fails_and_without_an_address_nothing_is_new()
    {
        server.Dispose();
        Assert.Equal(LoadStatus.Failed, Done(new ContentUpdates(assets, queue, server.Address).CheckCatalogues()).Status);
        Assert.Empty(Done(new ContentUpdates(assets, queue, null).CheckCatalogues()).Result!);
        Assert.Throws<ArgumentException>(() => new ContentUpdates(assets, queue, "file:///etc"));
    }

    [Theory]
    [InlineData("../../.bashrc.bundle")]
    [InlineData("a/b.bundle")]
    [InlineData("catalogue")]
    public void A_catalogue_cannot_name_files_elsewhere(string bundle)
    {
        byte[] data = new Catalogue([new(bundle, 1, new('0', 64))], []).Write();
        Assert.Throws<InvalidDataException>(() => Catalogue.Read(data));
    }

    ContentWork<bool> Update()
    {
        var updates = new ContentUpdates(assets, queue, server.Address);
        return Done(updates.Download(Done(updates.UpdateCatalogues([ContentUpdates.CatalogueId])).Result!.SelectMany(c => c.Keys)));
    }

    void Restart()
    {
        assets.Dispose();
        assets = new(new(shipped, content.Downloads), queue);
    }

    static ContentWork<T> Done<T>(ContentWork<T> work)
    {
        work.Complete();
        return work;
    }
}
