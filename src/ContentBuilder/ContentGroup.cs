namespace Mosslight.ContentBuilder;

/// <summary>Assets that are built and stored together: one bundle, built anew when one of its source files changes.</summary>
public abstract class ContentGroup(string name)
{
    /// <summary>The group's name, with which the bundle's name begins.</summary>
    public string Name { get; } = name;

    public abstract IReadOnlyList<SourceFile> Inputs { get; }

    public virtual bool HasAssets => Inputs.Count > 0;

    /// <summary>A text that changes with whatever the built assets depend on besides the source files.</summary>
    public virtual string Settings => "";

    public abstract IEnumerable<BuiltAsset> Build();

    public string InputDigest => Digest.Of(string.Join('\n', Inputs.Select(f => f.Path + ' ' + f.Digest).Append(Settings)));
}

/// <summary>Files that go into the catalogue as they are.</summary>
public sealed class FileGroup(
    string name, IReadOnlyList<SourceFile> files, Func<SourceFile, string> keyOf, Func<SourceFile, string> kindOf) : ContentGroup(name)
{
    public override IReadOnlyList<SourceFile> Inputs => files;

    public override IEnumerable<BuiltAsset> Build() =>
        files.Select(f => new BuiltAsset(keyOf(f), kindOf(f), File.ReadAllBytes(f.FullPath)));
}
