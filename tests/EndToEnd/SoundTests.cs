using System.Runtime.InteropServices;
using Mosslight.Engine;
using Mosslight.Engine.Sdl;
using static SDL.SDL3;

namespace EndToEnd;

[Collection(WindowTests.Name)]
public sealed class SoundTests
{
    /// <summary>Opens a sound card that writes what one would hear into a file, as stereo samples of 16 bits.</summary>
    static SdlAudio Recorded(string file)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        return With("disk", static () => new SdlAudio());
    }

    /// <summary>Waits until the file holds so many more seconds: a busy computer writes them more slowly than the clock goes.</summary>
    static void Hear(double seconds, string file)
    {
        long end = new FileInfo(file).Length + (long)(seconds * 44_100) * 2 * sizeof(short);
        Assert.True(SpinWait.SpinUntil(() => new FileInfo(file).Length >= end, TimeSpan.FromSeconds(60)), "Nothing is heard.");
    }

    /// <summary>Does something while the computer has another sound card, or "none".</summary>
    static T With<T>(string card, Func<T> what)
    {
        while (SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO) != 0) SDL_QuitSubSystem(SDL.SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, card);
        try { return what(); }
        finally { SDL_ResetHint(SDL_HINT_AUDIO_DRIVER); }
    }

    [Fact]
    public void Without_a_sound_card_or_with_a_damaged_clip_there_is_silence()
    {
        using var audio = new SdlAudio();
        audio.Load("broken", [1, 2, 3]);
        audio.Play("broken");
        audio.Play("unknown");
        audio.PlayMusic("broken");
        audio.StopMusic();
    }

    [Fact]
    public void Headphones_are_heard_that_are_plugged_in_after_the_start()
    {
        string file = Path.GetTempFileName();
        try
        {
            using (var audio = With("none", static () => new SdlAudio()))
            {
                var sounds = new Sounds(audio, static clip => WindowThread.Content($"sounds/{clip}.ogg"));
                sounds.PlayMusic("Bgm_Main");
                SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
                With("disk", static () => SDL_InitSubSystem(SDL.SDL_InitFlags.SDL_INIT_AUDIO));
                sounds.Step(1);
                Thread.Sleep(500);
            }
            Assert.Contains(MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray(), static sample => sample > 1000);
        }
        finally { File.Delete(file); }
    }

    [Fact]
    public void A_sound_that_is_played_again_and_again_is_hardly_louder_than_once()
    {
        Assert.InRange(Loudness(times: 8) / Loudness(times: 1), 0.9, 2.1);

        static double Loudness(int times)
        {
            string file = Path.GetTempFileName();
            try
            {
                using (var audio = Recorded(file))
                {
                    audio.Load("chime", WindowThread.Content("sounds/clean_fog.ogg"));
                    for (int i = 0; i < times; i++)
                    {
                        audio.Play("chime", pitch: 1 + 0.07f * i); // equal waves might add up, or swallow each other
                        Hear(0.1, file);
                    }
                    Hear(1.7, file);
                }
                short[] heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();
                const int Fifth = 2 * 44_100 / 5; // of a second, wherever it is loudest
                return Enumerable.Range(0, (heard.Length - Fifth) * 20 / Fifth)
                    .Max(step => Math.Sqrt(heard.Skip(step * Fifth / 20).Take(Fifth).Average(static sample => (double)sample * sample)));
            }
            finally { File.Delete(file); }
        }
    }

    [Fact]
    public void Music_goes_on_while_the_game_is_busy()
    {
        string file = Path.GetTempFileName();
        try
        {
            using (var audio = Recorded(file))
            {
                audio.Load("song", WindowThread.Content("sounds/Bgm_Main.ogg"));
                audio.PlayMusic("song");
                Thread.Sleep(4500); // a picture that takes longer than what is unpacked ahead
            }
            short[][] seconds = [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Chunk(2 * 44_100)];
            Assert.True(seconds.Length > 3);
            Assert.All(seconds, second => Assert.Contains(second, sample => sample > 1000));
        }
        finally { File.Delete(file); }
    }

    [Fact]
    public void What_is_muted_plays_on_unheard()
    {
        string file = Path.GetTempFileName();
        try
        {
            using (var audio = Recorded(file))
            {
                audio.Load("song", WindowThread.Content("sounds/Bgm_Main.ogg"));
                audio.PlayMusic("song");
                audio.IsMuted = true;
                Thread.Sleep(1000);
                audio.IsMuted = false;
                Thread.Sleep(1000);
            }
            short[] heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();
            int begun = Array.FindIndex(heard, static sample => sample != 0);
            Assert.InRange(begun, 44_100, heard.Length);
            Assert.Contains(heard[begun..], static sample => sample > 1000);
        }
        finally { File.Delete(file); }
    }
}
