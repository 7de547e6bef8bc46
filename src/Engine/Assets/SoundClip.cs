namespace Mosslight.Engine;

/// <summary>A loaded sound, and the name by which <see cref="IAudio"/> plays it.</summary>
public sealed record SoundClip(string Name);

sealed class SoundLoader(IAudio? audio) : AssetLoader<SoundClip, byte[]>
{
    public override bool Reads(string kind) => kind == AssetKinds.Sound;
    protected override byte[] Decode(AssetEntry entry, byte[] data) => data;

    protected override SoundClip Finish(AssetEntry entry, byte[] file, object[] needs)
    {
        audio?.Load(entry.Name, EndingOf(file), file);
        return new(entry.Name);
    }

    static string EndingOf(ReadOnlySpan<byte> file) =>
        file.StartsWith("OggS"u8) ? ".ogg" :
        file.StartsWith("RIFF"u8) ? ".wav" :
        file.StartsWith("ID3"u8) || file is [0xFF, >= 0xE0, ..] ? ".mp3" :
        throw new InvalidDataException("neither ogg, wav nor mp3");
}
