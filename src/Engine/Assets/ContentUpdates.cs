namespace Mosslight.Engine;

/// <summary>
/// Brings the assets up to date from a web address that offers newer ones: check, update the catalogue, download
/// what it needs. The catalogue in use stays until the last bundle of the new one is there and proven by its digest.
/// </summary>
/// <param name="address">Null in a game that never downloads anything.</param>
public sealed class ContentUpdates(Assets assets, MainQueue queue, string? address)
{
    /// <summary>The catalogue's name for <see cref="UpdateCatalogues"/>; there is only one.</summary>
    public const string CatalogueId = "content";

    readonly ContentDownload download = new(address);
    (Catalogue Catalogue, byte[] Data)? next;

    ContentStore Store => assets.Store;

    /// <summary>The ids of the catalogues that are newer at the address than here.</summary>
    public ContentWork<IReadOnlyList<string>> CheckCatalogues() => new(queue, async (_, stop) =>
        address == null || await download.CatalogueDigest(stop) == Store.Digest ? [] : [CatalogueId]);

    /// <summary>Fetches the newest catalogues, whose keys can be given to <see cref="Download"/>.</summary>
    public ContentWork<IReadOnlyList<Catalogue>> UpdateCatalogues(IEnumerable<string> ids)
    {
        if (address == null || !ids.Contains(CatalogueId)) return new(queue, (_, _) => Task.FromResult<IReadOnlyList<Catalogue>>([]));
        byte[] data = [];
        return new(queue, async (_, stop) =>
        {
            data = await download.Catalogue(stop);
            return [Catalogue.Read(data)];
        }, found =>
        {
            next = (found[0], data);
            AdoptWhenComplete();
        });
    }

    /// <summary>How many bytes are still to be downloaded for these keys and labels.</summary>
    public ContentWork<long> DownloadSize(IEnumerable<string> keys)
    {
        var missing = Missing(keys);
        return new(queue, (_, _) => Task.FromResult(missing.Sum(m => m.Bundle.Size - ContentDownload.PartSize(m.Path))));
    }

    /// <summary>Downloads all bundles that these keys and labels need, going on where an earlier download broke off.</summary>
    public ContentWork<bool> Download(IEnumerable<string> keys)
    {
        var missing = Missing(keys);
        return new(queue, async (work, stop) =>
        {
            work.Expect(missing.Sum(m => m.Bundle.Size - ContentDownload.PartSize(m.Path)));
            foreach (var (bundle, path) in missing) await download.Bundle(bundle, path, work.Add, stop);
            return true;
        }, _ => AdoptWhenComplete());
    }

    List<(Bundle Bundle, string Path)> Missing(IEnumerable<string> keys) =>
        [.. (next?.Catalogue ?? Store.Catalogue).BundlesOf(keys).Where(b => !Store.Has(b)).Select(b => (b, Store.DownloadPath(b)))];

    void AdoptWhenComplete()
    {
        if (next is not var (catalogue, data) || !catalogue.Bundles.All(Store.Has)) return;
        next = null;
        if (ContentStore.DigestOf(data) == Store.Digest) return;
        Store.Adopt(catalogue, data);
        Store.DropOldDownloads();
        assets.CatalogueChanged();
        Log.Info("The content is up to date");
    }
}
