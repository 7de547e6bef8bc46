using SDL;
using static SDL.SDL3;

namespace Mosslight.Engine.Sdl;

/// <summary>One of the sounds that the sound card mixes.</summary>
sealed unsafe class Voice : IDisposable
{
    readonly SDL_AudioStream* stream;

    public Voice(SDL_AudioDeviceID device, int channels, int rate)
    {
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = channels, freq = rate };
        stream = SDL_CreateAudioStream(&format, null);
        SDL_BindAudioStream(device, stream);
    }

    public float Volume { get => SDL_GetAudioStreamGain(stream); set => SDL_SetAudioStreamGain(stream, value); }
    public float Pitch { set => SDL_SetAudioStreamFrequencyRatio(stream, value); }

    /// <summary>How many samples are still to be heard.</summary>
    public int Left => SDL_GetAudioStreamQueued(stream) / sizeof(float);

    public void Add(ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
    }

    /// <summary>Lets these samples be heard at once, and nothing after them.</summary>
    public void Play(ReadOnlySpan<float> samples)
    {
        SDL_ClearAudioStream(stream);
        Add(samples);
        SDL_FlushAudioStream(stream);
    }

    public void Dispose() => SDL_DestroyAudioStream(stream);
}
