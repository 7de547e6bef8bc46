namespace Mosslight.Engine;

/// <summary>Plays one piece of music and any number of sound effects, by clip name. Clips are loaded the first time they are asked for.</summary>
/// <param name="read">Answers the file of a clip, or null if there is none.</param>
public sealed class Sounds(IAudio audio, Func<string, byte[]?> read)
{
    /// <summary>Seconds that the music takes to fade out, to fade in or change its volume, and to fall silent when the player mutes it.</summary>
    const float FadeOut = 0.5f, FadeIn = 0.3f, Hush = 0.1f;

    readonly HashSet<string> playedNow = []; // in this frame; once more would only be louder, not richer
    readonly HashSet<string> missing = [];
    string? playing; // the clip that the device plays; it is fading out while Music names another
    float presence, loudness = 1;
    bool musicMuted, isEnding;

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
            if (!value && playing == null) BeginMusic();
        }
    }

    /// <summary>How loud the music is to be. A change takes effect gradually.</summary>
    public float MusicVolume { get; set; } = 1;

    /// <summary>Changes the music. Music that plays already goes on; another begins when the one before has faded.</summary>
    public void PlayMusic(string clip)
    {
        if (Music == clip) return;
        Music = clip;
        if (playing == null) BeginMusic();
    }

    public void StopMusic()
    {
        Music = null;
        isEnding = true;
    }

    void BeginMusic()
    {
        EndMusic();
        if (musicMuted || Music is not { } clip || !Ready(clip)) return;
        audio.MusicVolume = 0;
        if (audio.PlayMusic(clip)) playing = clip;
    }

    void EndMusic()
    {
        if (playing != null) audio.StopMusic();
        playing = null;
        presence = 0;
        isEnding = false;
    }

    /// <summary>Fades the music and begins the next piece. To be called once a frame.</summary>
    /// <param name="seconds">Real seconds since the last call.</param>
    public void Step(float seconds)
    {
        playedNow.Clear();
        if (playing == null) BeginMusic(); // headphones may have been plugged in
        if (playing == null) return;
        loudness = Towards(loudness, MusicVolume, seconds / FadeIn);
        if (musicMuted)
        {
            presence -= seconds / Hush;
            if (presence <= 0) EndMusic();
        }
        else if (isEnding || Music != playing)
        {
            presence -= seconds / FadeOut;
            if (presence <= 0) BeginMusic();
        }
        else presence = Towards(presence, 1, seconds / FadeIn);
        audio.MusicVolume = Math.Max(0, presence) * loudness;
    }

    static float Towards(float from, float to, float step) => from + Math.Clamp(to - from, -step, step);

    public void Play(string clip, float volume = 1, float pitch = 1)
    {
        if (SoundMuted || string.IsNullOrEmpty(clip) || !Ready(clip) || !playedNow.Add(clip)) return;
        audio.Play(clip, volume, pitch);
    }

    bool Ready(string clip)
    {
        if (audio.Knows(clip)) return true;
        if (missing.Contains(clip)) return false;
        if (read(clip) is not { } file)
        {
            missing.Add(clip);
            return false;
        }
        audio.Load(clip, file);
        return true;
    }
}
