using NVorbis;
using SDL;

namespace Mosslight.Engine.Sdl;

/// <summary>Music that goes round and round. It is unpacked on the way, a few seconds before it is heard, however busy the game is.</summary>
sealed class Music : IDisposable
{
    const int SecondsAhead = 3;

    readonly VorbisReader file;
    readonly Voice voice;
    readonly float[] second;
    readonly Timer timer;
    bool isOver;

    public Music(SDL_AudioDeviceID device, byte[] file)
    {
        this.file = new(new MemoryStream(file));
        voice = new(device, this.file.Channels, this.file.SampleRate);
        second = new float[this.file.SampleRate * this.file.Channels];
        timer = new(_ => Feed(), null, 0, 500);
    }

    public float Volume { set => voice.Volume = value; }

    void Feed()
    {
        lock (voice)
        {
            try
            {
                while (!isOver && voice.Left < second.Length * SecondsAhead)
                {
                    int count = file.ReadSamples(second, 0, second.Length);
                    if (count == 0) file.SeekTo(0);
                    voice.Add(second.AsSpan(0, count));
                }
            }
            catch (Exception) { isOver = true; } // a damaged file falls silent; thrown on, this would end the program
        }
    }

    public void Dispose()
    {
        lock (voice) isOver = true;
        timer.Dispose();
        voice.Dispose();
    }
}
