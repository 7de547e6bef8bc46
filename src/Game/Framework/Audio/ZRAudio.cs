using Mosslight.Engine;

/// <summary>The music and the sounds, and the player's two switches for them.</summary>
public class ZRAudio : ZRSingletonMono<ZRAudio>
{
    /// <summary>In a fight the music leaves room for the blows, and everywhere for what is to be celebrated or mourned.</summary>
    const float FightMusic = 0.7f, UnderJingle = 0.4f, JingleTime = 2.5f;

    /// <summary>Seconds until one sound of a crowd is heard again, and how much two of them differ in pitch.</summary>
    const float Apart = 0.09f, Detuned = 0.04f;

    readonly Dictionary<string, double> heard = [];

    const string MusicKey = "IsMusicOn", SoundKey = "IsSoundOn";

    string? _clip;      // the music that was chosen last, also while it is silent
    bool _is_music_on, _is_sound_on, _is_mute, isUnderJingle;

    public bool IsMusicOn => _is_music_on;
    public bool IsSoundOn => _is_sound_on;
    public bool IsBgmPlaying => _is_music_on && Sounds.Music != null;

    Sounds Sounds => Runtime.Service<Sounds>();

    protected override void Created()
    {
        _is_music_on = ZRPrefsX.GetBool(MusicKey, true);
        _is_sound_on = ZRPrefsX.GetBool(SoundKey, true);
        Apply();
    }

    /// <summary>Silences everything for a while, without a change to the player's switches. The music runs on unheard.</summary>
    public void SetMute(bool isMute)
    {
        _is_mute = isMute;
        Apply();
    }

    public void OnOffMusic(bool isOn)
    {
        _is_music_on = isOn;
        ZRPrefsX.SetBool(MusicKey, isOn);
        Apply();
        if (isOn && _clip != null) Sounds.PlayMusic(_clip);
    }

    /// <summary>Sounds that play already play to their end.</summary>
    public void OnOffSound(bool isOn)
    {
        _is_sound_on = isOn;
        ZRPrefsX.SetBool(SoundKey, isOn);
        Apply();
    }

    /// <summary>Changes the music. Music that plays already goes on, unless it is to begin anew.</summary>
    public void PlayBgm(string clipName, bool isReplace = false)
    {
        if ((isReplace || clipName != _clip) && IsClip(clipName))
        {
            _clip = clipName;
            Sounds.StopMusic();
            Apply();
        }
        if (_clip != null) Sounds.PlayMusic(_clip);     // off, it is only remembered
    }

    public void StopBgm() => Sounds.StopMusic();

    public void PlayEffect(string clip, float volume = 1) => Sounds.Play(clip, volume);

    /// <summary>For what many do at once: equal sounds keep apart, and no two are quite the same.</summary>
    public void PlayVaried(string clip, float volume = 1)
    {
        double now = Runtime.Clock.RealTime;
        if (now - heard.GetValueOrDefault(clip, double.NegativeInfinity) < Apart) return;
        heard[clip] = now;
        Runtime.FindService<Sounds>()?.Play(clip, volume, 1 + Detuned * (Runtime.Clock.Random.NextSingle() * 2 - 1));
    }

    /// <summary>Plays a little tune, under which the music sinks for a moment.</summary>
    public void PlayJingle(string clip)
    {
        PlayEffect(clip);
        if (!_is_sound_on) return;
        isUnderJingle = true;
        Apply();
        CancelLater(EndJingle);
        Later(EndJingle, JingleTime);
    }

    void EndJingle()
    {
        isUnderJingle = false;
        Apply();
    }

    /// <summary>Plays a sound although everything else is silenced: the one who asked for silence speaks.</summary>
    public void PlayEffectOverMute(string clip, float volume = 1)
    {
        Sounds.SoundMuted = false;
        Sounds.Play(clip, volume);
        Apply();
    }

    void Apply()
    {
        Sounds.MusicMuted = !_is_music_on;
        Sounds.SoundMuted = _is_mute || !_is_sound_on;
        Sounds.MusicVolume = _is_mute ? 0 : isUnderJingle ? UnderJingle : _clip == GAudioKey.BGM_FIGHT ? FightMusic : 1;
    }

    bool IsClip(string clip) => Runtime.FindService<Assets>()?.Has<SoundClip>("sounds/" + clip) == true;
}
