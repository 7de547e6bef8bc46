using NVorbis;
using SDL;

namespace Mosslight.Engine.Sdl;

/// <summary>A sound effect, which is unpacked when it is first heard.</summary>
sealed class Clip(byte[] file)
{
    /// <summary>How often a clip may sound at the same time; one more takes the place of the oldest.</summary>
    const int MostVoices = 8;

    /// <summary>
    /// The share of its volume that a clip keeps each time it is played once more before its end. Without it, ten quick presses would be louder
    /// than a fight.
    /// </summary>
    const float Beneath = 0.7f;

    readonly Queue<Voice> voices = [];
    readonly Lazy<(int Channels, int Rate, float[] Samples)> sound = new(() => Unpack(file));

    public byte[] File => file;

    static (int, int, float[]) Unpack(byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        float[] samples = new float[reader.TotalSamples * reader.Channels];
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
            foreach (var earlier in voices) earlier.Volume *= Beneath;
            (voice.Volume, voice.Pitch) = (volume, pitch);
            voice.Play(samples);
            voices.Enqueue(voice);
        }
    }
}
