using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>The sound card. Without one, everything here is silence.</summary>
public sealed unsafe class SdlAudio : IAudio, IDisposable
{
    readonly Dictionary<string, Clip> clips = [];
    SDL_AudioDeviceID? device; // null as long as there is no sound card, 0 if it can't be opened
    Music? music;
    float musicVolume = 1;
    bool isMuted;

    public SdlAudio()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        if (SDL_GetCurrentAudioDriver() == "alsa" && !Directory.Exists("/dev/snd")) device = 0; // it would write to the terminal at length
    }

    /// <summary>
    /// Opens the sound card as soon as there is one: headphones may be plugged in after the start. From then on SDL itself goes from one
    /// card to another.
    /// </summary>
    SDL_AudioDeviceID Device
    {
        get
        {
            SDL_AudioSpec format;
            if (device == null && SDL_GetAudioDeviceFormat(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null))
                device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
            return device ?? 0;
        }
    }

    public void Load(string clip, byte[] file) => clips.TryAdd(clip, new(file));

    public bool Knows(string clip) => clips.ContainsKey(clip);

    /// <summary>Plays beside the game, which never waits for a clip to be unpacked. One that is damaged stays silent.</summary>
    public void Play(string clip, float volume = 1, float pitch = 1)
    {
        if (Device is not 0 and var card && clips.TryGetValue(clip, out var found)) Task.Run(() => found.Play(card, volume, pitch));
    }

    public bool PlayMusic(string clip)
    {
        StopMusic();
        if (Device == 0) return false;
        if (!clips.TryGetValue(clip, out var found)) return true;
        try { music = new(Device, found.File) { Volume = musicVolume }; }
        catch (ArgumentException) { } // a damaged file
        return true;
    }

    public void StopMusic()
    {
        music?.Dispose();
        music = null;
    }

    public float MusicVolume
    {
        get => musicVolume;
        set
        {
            musicVolume = Math.Clamp(value, 0, 1);
            if (music != null) music.Volume = musicVolume;
        }
    }

    /// <summary>Whether everything plays on without being heard.</summary>
    public bool IsMuted
    {
        set
        {
            if (value != isMuted) SDL_SetAudioDeviceGain(Device, value ? 0 : 1);
            isMuted = value;
        }
    }

    public void Dispose()
    {
        StopMusic();
        SDL_CloseAudioDevice(device ?? 0);
    }
}
