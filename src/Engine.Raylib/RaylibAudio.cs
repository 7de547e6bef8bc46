using System.Runtime.InteropServices;
using Raylib_cs;
using Rl = Raylib_cs.Raylib;

namespace Mosslight.Engine.Raylib;

/// <summary>
/// The sound card. Without one no call reaches the library, which would end the process.
/// </summary>
public sealed unsafe partial class RaylibAudio : IAudio, IDisposable
{
    /// <summary>How often one clip may sound at the same time; one more takes the place of one of these.</summary>
    const int Voices = 8;

    sealed class Clip
    {
        public required string Ending;
        public required byte[] File;
        public readonly List<Sound> Voices = [];
        public int Next;
    }

    readonly Dictionary<string, Clip> clips = [];
    readonly bool ready;
    Music music;
    void* musicFile;
    float musicVolume = 1;

    public RaylibAudio()
    {
        SilenceAlsa();
        Rl.SetTraceLogLevel(TraceLogLevel.None);   // a machine without sound is no reason to warn
        Rl.InitAudioDevice();
        Rl.SetTraceLogLevel(TraceLogLevel.Error);
        ready = Rl.IsAudioDeviceReady();
        if (ready) Rl.SetAudioStreamBufferSizeDefault(16_384);   // carries the music over a frame of 0.3 s
    }

    /// <summary>Keeps the system's library quiet: without a sound card, it would write forty lines about that to the terminal.</summary>
    static void SilenceAlsa()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { SetErrorHandler(&Ignore); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static void Ignore() { }

    public void Load(string clip, string ending, byte[] file) => clips.TryAdd(clip, new() { Ending = ending, File = file });

    public bool Knows(string clip) => clips.ContainsKey(clip);

    public void Play(string clip, float volume = 1, float pitch = 1)
    {
        if (!ready || !clips.TryGetValue(clip, out var found) || Voice(found) is not { } sound) return;
        Rl.SetSoundVolume(sound, volume);
        Rl.SetSoundPitch(sound, pitch);
        Rl.PlaySound(sound);
    }

    /// <summary>Finds a copy of a clip's sound to play: one that is silent, a new one, or one of those that sound, each in its turn.</summary>
    static Sound? Voice(Clip clip)
    {
        if (clip.Voices.Count == 0)
        {
            var wave = Rl.LoadWaveFromMemory(clip.Ending, clip.File);
            var first = Rl.LoadSoundFromWave(wave);
            Rl.UnloadWave(wave);
            if (!Rl.IsSoundValid(first)) return null;
            clip.Voices.Add(first);
            return first;
        }
        foreach (var voice in clip.Voices)
        {
            if (!Rl.IsSoundPlaying(voice)) return voice;
        }
        if (clip.Voices.Count < Voices)
        {
            clip.Voices.Add(Rl.LoadSoundAlias(clip.Voices[0]));
            return clip.Voices[^1];
        }
        clip.Next = (clip.Next + 1) % Voices;
        return clip.Voices[clip.Next];
    }

    public void PlayMusic(string clip)
    {
        StopMusic();
        if (!ready || !clips.TryGetValue(clip, out var found)) return;
        // The stream goes on reading this memory for as long as it plays.
        musicFile = NativeMemory.Alloc((nuint)found.File.Length);
        found.File.CopyTo(new Span<byte>(musicFile, found.File.Length));
        fixed (byte* ending = System.Text.Encoding.ASCII.GetBytes(found.Ending + '\0'))
            music = Rl.LoadMusicStreamFromMemory((sbyte*)ending, (byte*)musicFile, found.File.Length);
        if (!Rl.IsMusicValid(music))
        {
            FreeMusicFile();
            return;
        }
        Rl.SetMusicVolume(music, musicVolume);
        Rl.PlayMusicStream(music);
    }

    public void StopMusic()
    {
        if (musicFile is null) return;
        Rl.StopMusicStream(music);
        Rl.UnloadMusicStream(music);
        FreeMusicFile();
    }

    void FreeMusicFile()
    {
        NativeMemory.Free(musicFile);
        musicFile = null;
    }

    public float MusicVolume
    {
        get => musicVolume;
        set
        {
            musicVolume = Math.Clamp(value, 0, 1);
            if (musicFile is not null) Rl.SetMusicVolume(music, musicVolume);
        }
    }

    /// <summary>Hands the sound card the next piece of the music. To be called once a frame.</summary>
    public void Update()
    {
        if (musicFile is not null) Rl.UpdateMusicStream(music);
    }

    public void Dispose()
    {
        if (!ready) return;
        StopMusic();
        foreach (var clip in clips.Values)
        {
            for (int i = clip.Voices.Count - 1; i > 0; i--) Rl.UnloadSoundAlias(clip.Voices[i]);
            if (clip.Voices.Count > 0) Rl.UnloadSound(clip.Voices[0]);
        }
        clips.Clear();
        Rl.CloseAudioDevice();
    }
}
