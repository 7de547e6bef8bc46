namespace Mosslight.Engine;

/// <summary>The sound device. Without one, everything here is silence and no error.</summary>
public interface IAudio
{
    /// <summary>Gives the device the Ogg file of a clip.</summary>
    void Load(string clip, byte[] file);

    bool Knows(string clip);

    /// <summary>Plays a clip once, over whatever sounds already. Pitch 1 is as recorded.</summary>
    void Play(string clip, float volume = 1, float pitch = 1);

    /// <summary>Plays a clip round and round in place of the music before it. False as long as there is no device that could.</summary>
    bool PlayMusic(string clip);

    void StopMusic();

    float MusicVolume { get; set; }
}
