using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>An asset that is ready to be stored.</summary>
public readonly record struct BuiltAsset(string Key, string Kind, byte[] Data, string[] Needs)
{
    public BuiltAsset(string key, string kind, byte[] data) : this(key, kind, data, []) { }
}

static class BundleWriter
{
    /// <summary>Stores assets in a new bundle and returns a catalogue of this bundle alone.</summary>
    public static Catalogue Write(string folder, string name, IEnumerable<BuiltAsset> assets)
    {
        var stream = new MemoryStream();
        var places = new List<(BuiltAsset Asset, long Offset)>();
        foreach (var asset in assets)
        {
            places.Add((asset, stream.Position));
            stream.Write(asset.Data);
        }
        var data = stream.GetBuffer().AsSpan(0, (int)stream.Length);
        string digest = Digest.Of(data);
        var bundle = new Bundle($"{name}.{digest[..16]}.bundle", data.Length, digest);
        SafeFile.Write(Path.Combine(folder, bundle.Name), data);
        return new([bundle], places.ConvertAll(p =>
            new AssetEntry(p.Asset.Key, p.Asset.Kind, bundle, p.Offset, p.Asset.Data.Length, p.Asset.Needs)));
    }
}
