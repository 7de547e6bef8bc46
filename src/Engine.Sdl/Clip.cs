using NVorbis;
using SDL;

namespace Mosslight.Engine.Sdl;

/// <summary>A sound effect, which is unpacked when it is first heard.</summary>
sealed class Clip(byte[] file)
{
    /// <summary>How often a clip may sound at the same time; one more takes the place of the oldest.</summary>
    const int MostVoices = 8;

    readonly Queue<Voice> voices = [];
    readonly Lazy<(int Channels, int Rate, float[] Samples)> sound = new(() => Unpack(file));

    public byte[] File => file;

    static (int, int, float[]) Unpack(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        var samples = new float[reader.TotalSamples * reader.Channels];
        for (int at = 0, count; (count = reader.ReadSamples(samples, at, samples.Length - at)) > 0;) at += count;
        return (reader.Channels, reader.SampleRate, samples);
    }

    public void Play(SDL_AudioDeviceID device, float volume, float pitch)
    {
        lock (voices)
        {
            var (channels, rate, samples) = sound.Value;
            bool hasFree = voices.TryPeek(out var voice) && (voice.Left == 0 || voices.Count == MostVoices);
            voice = hasFree ? voices.Dequeue() : new(device, channels, rate);
            (voice.Volume, voice.Pitch) = (volume, pitch);
            voice.Play(samples);
            voices.Enqueue(voice);
        }
    }
}
