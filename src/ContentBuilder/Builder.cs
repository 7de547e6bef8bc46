using System.Diagnostics;
using System.Text;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <summary>Builds the asset catalogue out of the content folder, and only what has changed since the last time.</summary>
public sealed class Builder(string content, string output, TextWriter report)
{
    /// <summary>Changes with the builder itself, so that all is built anew: a changed one may make something else of the same files.</summary>
    static readonly string version = $"{typeof(Builder).Module.ModuleVersionId:N} {ContentFormat.Version}";

    /// <summary>Where the builder tells what it does. Groups are built side by side, and each writes to it.</summary>
    readonly TextWriter report = TextWriter.Synchronized(report);

    string Memory => Path.Combine(output, "memory");

    /// <exception cref="ContentException">A source file is wrong. The last good catalogue stays.</exception>
    public Catalogue Run()
    {
        var clock = Stopwatch.StartNew();
        Directory.CreateDirectory(Memory);
        using var turn = WaitForTurn();
        var files = new SourceFiles(content, Path.Combine(Memory, "files"));
        string cataloguePath = Path.Combine(output, ContentStore.CatalogueFile), whole = Path.Combine(Memory, "whole");
        string state = Digest.Of(string.Join('\n', files.All.Select(f => f.Path + ' ' + f.Digest).Append(version)));
        if (File.Exists(whole) && File.ReadAllText(whole) == state && File.Exists(cataloguePath))
        {
            var last = Catalogue.Read(File.ReadAllBytes(cataloguePath));
            if (last.Bundles.All(IsThere)) return last;
        }

        var groups = GroupsOf(files).Where(g => g.HasAssets).ToList();
        var parts = new Catalogue[groups.Count];
        Parallel.For(0, groups.Count, i => parts[i] = Build(groups[i]));
        var catalogue = new Catalogue([.. parts.SelectMany(p => p.Bundles)], [.. parts.SelectMany(p => p.Entries)]);
        Check(catalogue);

        SafeFile.Write(cataloguePath, catalogue.Write());
        File.WriteAllText(Path.Combine(output, ContentStore.DigestFile), Digest.Of(File.ReadAllBytes(cataloguePath)));
        DropOldBundles(catalogue);
        files.Remember();
        SafeFile.Write(whole, Encoding.UTF8.GetBytes(state));
        report.WriteLine($"{catalogue.Entries.Count} assets in {catalogue.Bundles.Count} bundles, {clock.Elapsed.TotalSeconds:F1} s");
        return catalogue;
    }

    List<ContentGroup> GroupsOf(SourceFiles files)
    {
        var art = new ArtFolder(files);
        var groups = new List<ContentGroup>(art.Groups);
        var unknown = new List<SourceFile>(art.Unused);
        foreach (var folder in files.All.GroupBy(f => f.Path.Split('/')[0]).Where(f => f.Key is not ("art" or PlainFiles.ServerFolder)))
        {
            var known = folder.Where(f => PlainFiles.KindOf(f) != null).ToList();
            unknown.AddRange(folder.Except(known));
            if (known.Count > 0) groups.Add(new FileGroup(folder.Key, known, f => f.Key, f => PlainFiles.KindOf(f)!));
        }
        foreach (var file in unknown) report.WriteLine($"{file.Path}: not used, the builder does not know what it is");
        return groups;
    }

    Catalogue Build(ContentGroup group)
    {
        string digest = Digest.Of(group.InputDigest + version);
        string remembered = Path.Combine(Memory, group.Name + ".group");
        if (File.Exists(remembered))
        {
            byte[] data = File.ReadAllBytes(remembered);
            if (data.Length > digest.Length && Encoding.ASCII.GetString(data, 0, digest.Length) == digest)
            {
                var last = Catalogue.Read(data[digest.Length..]);
                if (last.Bundles.All(IsThere)) return last;
            }
        }
        var built = BundleWriter.Write(output, group.Name, group.Build());
        SafeFile.Write(remembered, [.. Encoding.ASCII.GetBytes(digest), .. built.Write()]);
        report.WriteLine($"built {group.Name}: {built.Entries.Count} assets, {built.Bundles[0].Size / 1024} KB");
        return built;
    }

    /// <summary>Waits until no other builder is at work: the game and the tests may both be started, and so build, at the same time.</summary>
    FileStream WaitForTurn()
    {
        for (int tries = 0; ; tries++)
            try { return new(Path.Combine(Memory, "turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (tries < 600) { Thread.Sleep(100); }
    }

    static void Check(Catalogue catalogue)
    {
        var seen = new HashSet<(string, string)>();
        foreach (var entry in catalogue.Entries)
            if (!seen.Add((entry.Key, entry.Kind))) throw new ContentException(entry.Key, $"two assets of kind '{entry.Kind}' have this key");
        var templates = new Dictionary<string, string>();
        foreach (var entry in catalogue.Entries)
            if (entry.Kind is AssetKinds.Template or AssetKinds.Scene && !templates.TryAdd(entry.Name, entry.Key))
                throw new ContentException(entry.Key, $"{templates[entry.Name]} has this name already, and templates are found by name");
        foreach (var entry in catalogue.Entries)
            foreach (string need in entry.Needs)
                if (catalogue.Find(need).Count == 0) throw new ContentException(entry.Key, $"needs '{need}', which is missing");
    }

    bool IsThere(Bundle bundle)
    {
        var file = new FileInfo(Path.Combine(output, bundle.Name));
        return file.Exists && file.Length == bundle.Size;
    }

    void DropOldBundles(Catalogue catalogue)
    {
        var kept = catalogue.Bundles.Select(b => b.Name).ToHashSet();
        foreach (string file in Directory.GetFiles(output, "*.bundle"))
            if (!kept.Contains(Path.GetFileName(file))) File.Delete(file);
    }
}

/// <summary>Decides as what kind of asset a file outside the art folder is stored.</summary>
static class PlainFiles
{
    /// <summary>The folder of the local server, which reads its files itself: none of them becomes an asset.</summary>
    public const string ServerFolder = "server";

    public static string? KindOf(SourceFile file) => (file.Path.Split('/')[0], file.Ending) switch
    {
        ("templates", ".xml") => AssetKinds.Template,
        ("scenes", ".xml") => AssetKinds.Scene,
        ("fonts", ".ttf" or ".otf") => AssetKinds.Font,
        ("sounds", ".ogg") => AssetKinds.Sound,
        ("sounds" or "settings" or "tables" or "clips", ".json") => AssetKinds.Text,
        _ => null,
    };
}
