using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

namespace Mosslight.Engine;

/// <summary>
/// The files that hold the assets: those shipped with the program and, in a folder of their own, newer ones that were downloaded.
/// A downloaded catalogue replaces the shipped one when all its bundles are there, until an update of the program ships another.
/// </summary>
public sealed class ContentStore : IDisposable
{
    public const string CatalogueFile = "catalogue";

    /// <summary>The file beside a catalogue that holds its SHA-256, so that a small request tells whether the catalogue is new.</summary>
    public const string DigestFile = "catalogue.sha256";

    readonly string shipped;
    readonly string? downloads;
    readonly string shippedDigest;
    readonly Dictionary<string, SafeFileHandle> open = [];

    /// <param name="shipped">The folder with the content that came with the program.</param>
    /// <param name="downloads">A folder that may be written; none where nothing is ever downloaded.</param>
    /// <param name="usesDownloaded">Whether to begin with the newer catalogue that lies in that folder, if there is one.</param>
    /// <exception cref="IOException">The shipped catalogue is missing or damaged.</exception>
    public ContentStore(string shipped, string? downloads = null, bool usesDownloaded = true)
    {
        this.shipped = shipped;
        this.downloads = downloads;
        byte[] data = File.ReadAllBytes(Path.Combine(shipped, CatalogueFile));
        shippedDigest = DigestOf(data);
        Digest = shippedDigest;
        Catalogue = (usesDownloaded ? ReadDownloaded() : null) ?? Catalogue.Read(data);
        OpenAll();
    }

    /// <summary>The folder with the content that came with the program.</summary>
    public string Shipped => shipped;

    public Catalogue Catalogue { get; private set; }

    /// <summary>SHA-256 of the catalogue in use.</summary>
    public string Digest { get; private set; }

    /// <summary>Called with a bundle's name and usual path; answers the path to read it from. For bundles that lie elsewhere.</summary>
    public Func<string, string, string>? Redirect { get; set; }

    string AdoptedFile => Path.Combine(downloads!, $"{shippedDigest[..16]}.{CatalogueFile}");

    public byte[] Read(AssetEntry entry)
    {
        byte[] data = GC.AllocateUninitializedArray<byte>(entry.Length);
        var file = Open(entry.Bundle);
        for (int done = 0; done < data.Length;)
        {
            int read = RandomAccess.Read(file, data.AsSpan(done), entry.Offset + done);
            if (read == 0) throw new InvalidDataException($"The bundle {entry.Bundle.Name} ends too early");
            done += read;
        }
        return data;
    }

    /// <summary>
    /// Whether the bundle's file is here in its full size. The content of downloaded files is checked after the download and at each
    /// start.
    /// </summary>
    public bool Has(Bundle bundle) => IsWhole(PathOf(bundle), bundle);

    /// <summary>Whether the bundle's file is here as it was built. Reads all of it.</summary>
    public bool IsSound(Bundle bundle) => Has(bundle) && IsUnchanged(PathOf(bundle), bundle);

    static bool IsUnchanged(string path, Bundle bundle)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(SHA256.HashData(file)) == bundle.Digest;
    }

    static bool IsWhole(string path, Bundle bundle) => new FileInfo(path) is { Exists: true } file && file.Length == bundle.Size;

    /// <summary>Whether all content is here. What is missing from the program's own folder may be downloaded like anything new.</summary>
    public bool IsComplete => Catalogue.Bundles.All(Has);

    /// <summary>Where a bundle goes when it is downloaded.</summary>
    internal string DownloadPath(Bundle bundle) =>
        Path.Combine(downloads ?? throw new InvalidOperationException("This content has no folder for downloads"), bundle.Name);

    /// <summary>Takes a newer catalogue into use, for now and for the next start.</summary>
    internal void Adopt(Catalogue catalogue, byte[] data)
    {
        if (catalogue.Bundles.FirstOrDefault(b => !Has(b)) is { } missing)
            throw new InvalidOperationException($"The new catalogue still lacks {missing.Name}");
        SafeFile.Write(AdoptedFile, data);
        Catalogue = catalogue;
        Digest = DigestOf(data);
        OpenAll();
    }

    /// <summary>
    /// Deletes downloaded files that the catalogue in use no longer names. Others stay: in a saved game from somebody else, the folder may be a link
    /// to one of the player's own.
    /// </summary>
    internal void DropOldDownloads()
    {
        if (downloads == null || !Directory.Exists(downloads)) return;
        var kept = Catalogue.Bundles.Select(b => b.Name).Append(Path.GetFileName(AdoptedFile)).ToHashSet();
        foreach (string file in (string[])[.. Directory.GetFiles(downloads, "*.bundle*"), .. Directory.GetFiles(downloads, $"*.{CatalogueFile}*")])
        {
            if (kept.Contains(Path.GetFileName(file))) continue;
            try { File.Delete(file); }
            catch (IOException e) { Log.Warning($"An old download stays for now: {e.Message}"); }
        }
    }

    public void Dispose()
    {
        lock (open)
        {
            foreach (var file in open.Values) file.Dispose();
            open.Clear();
        }
    }

    public static string DigestOf(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data));

    Catalogue? ReadDownloaded()
    {
        if (downloads == null || !File.Exists(AdoptedFile)) return null;
        try
        {
            byte[] data = File.ReadAllBytes(AdoptedFile);
            var catalogue = Catalogue.Read(data);
            if (catalogue.Bundles.FirstOrDefault(b => !Has(b) || DropIfSpoilt(b)) is { } missing)
                throw new InvalidDataException($"{missing.Name} is missing or damaged");
            Digest = DigestOf(data);
            return catalogue;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"The downloaded content cannot be used, so the game starts with its own: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Deletes a downloaded file if it has changed on the disk since it was checked, so that the next update fetches it
    /// again. What was shipped can only be put right by installing the game anew.
    /// </summary>
    bool DropIfSpoilt(Bundle bundle)
    {
        string path = DownloadPath(bundle);
        if (PathOf(bundle) != path || IsUnchanged(path, bundle)) return false;
        File.Delete(path);
        return true;
    }

    string PathOf(Bundle bundle)
    {
        string path = Path.Combine(shipped, bundle.Name);
        if (downloads != null && !IsWhole(path, bundle)) path = Path.Combine(downloads, bundle.Name);
        return Redirect?.Invoke(bundle.Name, path) ?? path;
    }

    /// <summary>Opens all bundles that are here. From then on they can be read even if their folder is moved or deleted.</summary>
    void OpenAll()
    {
        foreach (var bundle in Catalogue.Bundles.Where(Has)) Open(bundle);
    }

    SafeFileHandle Open(Bundle bundle)
    {
        lock (open)
        {
            if (open.TryGetValue(bundle.Name, out var file)) return file;
            return open[bundle.Name] = File.OpenHandle(PathOf(bundle), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        }
    }
}
