namespace Mosslight.Engine;

/// <summary>
/// One music and any number of one-shots, by clip name. Clips are loaded the first time they are asked for.
/// </summary>
/// <param name="read">Answers the file of a clip with its ending (".ogg"), or null if there is none.</param>
public sealed class Sounds(IAudio audio, Func<string, (string Ending, byte[] File)?> read)
{
    /// <summary>More equal sounds in one frame only get louder, not richer.</summary>
    public const int EqualPerFrame = 3;

    readonly Dictionary<string, int> playedNow = [];
    readonly HashSet<string> missing = [];
    bool musicMuted;

    /// <summary>The music that was asked for last, also while it is muted.</summary>
    public string? Music { get; private set; }

    public bool SoundMuted { get; set; }

    public bool MusicMuted
    {
        get => musicMuted;
        set
        {
            if (musicMuted == value) return;
            musicMuted = value;
            if (value) audio.StopMusic();
            else if (Music is { } clip && Ready(clip)) audio.PlayMusic(clip);
        }
    }

    public float MusicVolume { get => audio.MusicVolume; set => audio.MusicVolume = value; }

    /// <summary>Asking for the music that plays already lets it go on.</summary>
    public void PlayMusic(string clip)
    {
        if (Music == clip) return;
        Music = clip;
        if (musicMuted) return;
        if (Ready(clip)) audio.PlayMusic(clip);
        else audio.StopMusic();
    }

    public void StopMusic()
    {
        Music = null;
        audio.StopMusic();
    }

    public void Play(string clip, float volume = 1, float pitch = 1)
    {
        if (SoundMuted || string.IsNullOrEmpty(clip)) return;
        int played = playedNow.GetValueOrDefault(clip);
        if (played >= EqualPerFrame || !Ready(clip)) return;
        playedNow[clip] = played + 1;
        audio.Play(clip, volume, pitch);
    }

    /// <summary>To be called once a frame.</summary>
    public void BeginFrame() => playedNow.Clear();

    bool Ready(string clip)
    {
        if (audio.Knows(clip)) return true;
        if (missing.Contains(clip)) return false;
        if (read(clip) is not { } found)
        {
            missing.Add(clip);
            return false;
        }
        audio.Load(clip, found.Ending, found.File);
        return true;
    }
}
