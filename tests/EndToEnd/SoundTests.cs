using System.Runtime.InteropServices;
using Mosslight.Engine.Sdl;
using static SDL.SDL3;

namespace EndToEnd;

[Collection(WindowTests.Name)]
public sealed class SoundTests
{
    /// <summary>Opens a sound card that writes what one would hear into a file, as stereo samples of 16 bits.</summary>
    static SdlAudio Recorded(string file)
    {
        while (SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO) != 0) SDL_QuitSubSystem(SDL.SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        try { return new(); }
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
    public void Music_goes_on_while_the_game_is_busy()
    {
        string file = Path.GetTempFileName();
        try
        {
            using (var audio = Recorded(file))
            {
                audio.Load("song", WindowThread.Content("sounds/Bgm_Main.ogg"));
                audio.PlayMusic("song");
                Thread.Sleep(4500);     // a picture that takes longer than what is unpacked ahead
            }
            short[][] seconds = [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Chunk(2 * 44_100)];
            Assert.True(seconds.Length > 3);
            Assert.All(seconds, second => Assert.Contains(second, sample => sample > 1000));
        }
        finally { File.Delete(file); }
    }
}
