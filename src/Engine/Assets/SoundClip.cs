namespace Mosslight.Engine;

/// <summary>A loaded sound, and the name by which <see cref="IAudio"/> plays it.</summary>
public sealed record SoundClip(string Name);

sealed class SoundLoader(IAudio? audio) : AssetLoader<SoundClip, byte[]>
{
    public override bool Reads(string kind) => kind == AssetKinds.Sound;
    protected override byte[] Decode(AssetEntry entry, byte[] data) => data;

    protected override SoundClip Finish(AssetEntry entry, byte[] file, object[] needs)
    {
        audio?.Load(entry.Name, file);
        return new(entry.Name);
    }
}
