using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>The sound card. Without one, everything here is silence.</summary>
public sealed unsafe class SdlAudio : IAudio, IDisposable
{
    readonly Dictionary<string, Clip> clips = [];
    readonly SDL_AudioDeviceID device;
    Music? music;
    float musicVolume = 1;

    public SdlAudio()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        if (SDL_GetCurrentAudioDriver() == "alsa" && !Directory.Exists("/dev/snd")) return;     // it would write to the terminal at length
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    public void Load(string clip, byte[] file) => clips.TryAdd(clip, new(file));

    public bool Knows(string clip) => clips.ContainsKey(clip);

    /// <summary>Plays beside the game, which never waits for a clip to be unpacked. One that is damaged stays silent.</summary>
    public void Play(string clip, float volume = 1, float pitch = 1)
    {
        if (device != 0 && clips.TryGetValue(clip, out var found)) Task.Run(() => found.Play(device, volume, pitch));
    }

    public void PlayMusic(string clip)
    {
        StopMusic();
        if (device == 0 || !clips.TryGetValue(clip, out var found)) return;
        try { music = new(device, found.File) { Volume = musicVolume }; }
        catch (ArgumentException) { }       // a damaged file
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

    public void Dispose()
    {
        StopMusic();
        SDL_CloseAudioDevice(device);
    }
}
