using System.Text;

namespace Mosslight.Engine;

/// <summary>A file that holds many assets. Its name changes with its content, so two bundles never share one.</summary>
/// <param name="Digest">SHA-256 of the whole file, in lower-case hex.</param>
public sealed record Bundle(string Name, long Size, string Digest);

/// <summary>Where an asset lies and what it is.</summary>
/// <param name="Kind">What the builder made of the source file: "sprite", "texture", "text" and so on.</param>
/// <param name="Needs">Keys of the assets that this one is made of, such as a sprite's atlas page.</param>
public sealed record AssetEntry(string Key, string Kind, Bundle Bundle, long Offset, int Length, string[] Needs)
{
    /// <summary>The key without its folders.</summary>
    public string Name => Key[(Key.LastIndexOf('/') + 1)..];
}

/// <summary>
/// The list of all assets. An asset is found by its key and by its labels, which are the folders of its key:
/// "icons" and "icons/gems" both find "icons/gems/gem_blue_1".
/// </summary>
public sealed class Catalogue
{
    const string Mark = "MOSSCAT2";

    readonly Dictionary<string, List<AssetEntry>> byKey = [];

    public Catalogue(IReadOnlyList<Bundle> bundles, IReadOnlyList<AssetEntry> entries)
    {
        Bundles = bundles;
        Entries = entries;
        foreach (var entry in entries)
        {
            AddUnder(entry.Key, entry);
            for (int slash = entry.Key.IndexOf('/'); slash > 0; slash = entry.Key.IndexOf('/', slash + 1))
                AddUnder(entry.Key[..slash], entry);
        }
    }

    public IReadOnlyList<Bundle> Bundles { get; }
    public IReadOnlyList<AssetEntry> Entries { get; }

    /// <summary>Every key and label.</summary>
    public IReadOnlyCollection<string> Keys => byKey.Keys;

    /// <summary>All assets with this key or label; none when nothing is known by it.</summary>
    public IReadOnlyList<AssetEntry> Find(string keyOrLabel) => byKey.TryGetValue(keyOrLabel, out var found) ? found : [];

    /// <summary>The bundles that hold the assets of these keys and labels, and all that those need.</summary>
    public HashSet<Bundle> BundlesOf(IEnumerable<string> keys)
    {
        var bundles = new HashSet<Bundle>();
        var seen = new HashSet<string>();
        var open = new Stack<string>(keys);
        while (open.TryPop(out string? key))
        {
            if (!seen.Add(key)) continue;
            foreach (var entry in Find(key))
            {
                bundles.Add(entry.Bundle);
                foreach (string need in entry.Needs) open.Push(need);
            }
        }
        return bundles;
    }

    public byte[] Write()
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Encoding.ASCII.GetBytes(Mark));

        writer.Write(Bundles.Count);
        var bundleNumbers = new Dictionary<Bundle, int>();
        foreach (var bundle in Bundles)
        {
            bundleNumbers.Add(bundle, bundleNumbers.Count);
            writer.Write(bundle.Name);
            writer.Write(bundle.Size);
            writer.Write(bundle.Digest);
        }

        // Kinds and needs repeat thousands of times, so each is written once and then named by its number.
        var words = Entries.SelectMany(e => e.Needs.Append(e.Kind)).Distinct().Order(StringComparer.Ordinal).ToList();
        var wordNumbers = words.Select((word, i) => (word, i)).ToDictionary(p => p.word, p => p.i);
        writer.Write(words.Count);
        foreach (string word in words) writer.Write(word);

        writer.Write(Entries.Count);
        foreach (var entry in Entries)
        {
            writer.Write(entry.Key);
            writer.Write7BitEncodedInt(wordNumbers[entry.Kind]);
            writer.Write7BitEncodedInt(bundleNumbers[entry.Bundle]);
            writer.Write7BitEncodedInt64(entry.Offset);
            writer.Write7BitEncodedInt(entry.Length);
            writer.Write7BitEncodedInt(entry.Needs.Length);
            foreach (string need in entry.Needs) writer.Write7BitEncodedInt(wordNumbers[need]);
        }
        writer.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The data are no catalogue, or a damaged one.</exception>
    public static Catalogue Read(byte[] data)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(data));
            if (Encoding.ASCII.GetString(reader.ReadBytes(Mark.Length)) != Mark)
                throw new InvalidDataException("This is no asset catalogue of this version");

            var bundles = new Bundle[Count(reader.ReadInt32(), data)];
            for (int i = 0; i < bundles.Length; i++)
                bundles[i] = Checked(new(reader.ReadString(), reader.ReadInt64(), reader.ReadString()));

            string[] words = new string[Count(reader.ReadInt32(), data)];
            for (int i = 0; i < words.Length; i++) words[i] = reader.ReadString();

            var entries = new AssetEntry[Count(reader.ReadInt32(), data)];
            for (int i = 0; i < entries.Length; i++)
            {
                string key = reader.ReadString(), kind = words[reader.Read7BitEncodedInt()];
                var bundle = bundles[reader.Read7BitEncodedInt()];
                long offset = reader.Read7BitEncodedInt64();
                int length = reader.Read7BitEncodedInt();
                if (offset < 0 || length < 0 || offset > bundle.Size - length)
                    throw new InvalidDataException($"'{key}' lies outside its bundle");
                int needs = reader.Read7BitEncodedInt();
                entries[i] = new(key, kind, bundle, offset, length, needs == 0 ? [] : new string[Count(needs, data)]);
                for (int n = 0; n < needs; n++) entries[i].Needs[n] = words[reader.Read7BitEncodedInt()];
            }
            return new(bundles, entries);
        }
        catch (Exception e) when (e is EndOfStreamException or IndexOutOfRangeException or FormatException or DecoderFallbackException)
        {
            throw new InvalidDataException("The asset catalogue is damaged", e);
        }
    }

    void AddUnder(string keyOrLabel, AssetEntry entry)
    {
        if (!byKey.TryGetValue(keyOrLabel, out var entries)) byKey.Add(keyOrLabel, entries = []);
        entries.Add(entry);
    }

    static int Count(int count, byte[] data) =>
        count >= 0 && count <= data.Length ? count : throw new InvalidDataException("The asset catalogue is damaged");

    /// <summary>
    /// Refuses a bundle with a strange name or size: a catalogue may come from a server, and a bundle's name becomes a file name
    /// here.
    /// </summary>
    static Bundle Checked(Bundle bundle)
    {
        bool nameIsPlain = bundle.Name.Length is > 0 and < 100 && bundle.Name[0] != '.' && bundle.Name.EndsWith(".bundle") &&
            bundle.Name.All(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_' or '.');
        if (!nameIsPlain || bundle.Size < 0 || bundle.Digest.Length != 64)
            throw new InvalidDataException($"The asset catalogue names a strange bundle: '{bundle.Name}'");
        return bundle;
    }
}
