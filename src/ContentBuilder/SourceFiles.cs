using System.Globalization;
using Mosslight.Engine;

namespace Mosslight.ContentBuilder;

/// <param name="Path">The file's path from the content folder on, with forward slashes.</param>
/// <param name="Digest">SHA-256 of the content.</param>
public sealed record SourceFile(string Path, string FullPath, string Digest)
{
    /// <summary>The path without its ending.</summary>
    public string Key => Path[..^System.IO.Path.GetExtension(Path).Length];
    public string Ending => System.IO.Path.GetExtension(Path);
    public string Text => File.ReadAllText(FullPath);
}

/// <summary>
/// All files of the content folder with their digests. A file is read again only when its size or date has changed
/// since the last build.
/// </summary>
public sealed class SourceFiles
{
    readonly string memory;
    readonly string[] lines;
    readonly Dictionary<string, SourceFile> byPath = [];

    public SourceFiles(string root, string memoryFile)
    {
        memory = memoryFile;
        var known = File.Exists(memoryFile)
            ? File.ReadLines(memoryFile).Select(line => line.Split('\t')).ToDictionary(parts => parts[0] + '\t' + parts[1], parts => parts[2])
            : [];

        var found = new DirectoryInfo(root).EnumerateFiles("*", SearchOption.AllDirectories)
            .Select(f => (Info: f, Path: Path.GetRelativePath(root, f.FullName).Replace('\\', '/')))
            .Where(f => !f.Path.Split('/').Any(part => part.StartsWith('.')))
            .OrderBy(f => f.Path, StringComparer.Ordinal).ToArray();
        lines = new string[found.Length];
        var files = new SourceFile[found.Length];
        Parallel.For(0, found.Length, i =>
        {
            var (info, path) = found[i];
            string stamp = $"{path}\t{info.Length} {info.LastWriteTimeUtc.Ticks.ToString(CultureInfo.InvariantCulture)}";
            if (!known.TryGetValue(stamp, out string? digest)) digest = Digest.Of(File.ReadAllBytes(info.FullName));
            files[i] = new(path, info.FullName, digest);
            lines[i] = $"{stamp}\t{digest}";
        });
        All = files;
        foreach (var file in files) byPath.Add(file.Path, file);
    }

    public IReadOnlyList<SourceFile> All { get; }

    public SourceFile? Find(string path) => byPath.GetValueOrDefault(path);
    public SourceFile Get(string path) => Find(path) ?? throw new ContentException(path, "is missing");

    public void Remember() => SafeFile.Write(memory, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines)));
}

/// <summary>Something is wrong in a file of the content.</summary>
public sealed class ContentException(string file, string problem) : Exception($"{file}: {problem}");
