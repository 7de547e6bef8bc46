using Mosslight.Engine;

/// <summary>The music and the sounds, and the player's two switches for them.</summary>
public class ZRAudio : ZRSingletonMono<ZRAudio>
{
    /// <summary>
    /// How loud the music is, as a share of 1: in a fight, so that the blows are heard, and while a jingle is played. The last
    /// number is for how many seconds a jingle keeps it low.
    /// </summary>
    const float FightMusic = 0.7f, UnderJingle = 0.4f, JingleTime = 2.5f;

    /// <summary>
    /// For <see cref="PlayVaried"/>: the seconds that must pass before the same sound is played again, and the share by which its pitch may vary.
    /// </summary>
    const float Apart = 0.09f, Detuned = 0.04f;

    readonly Dictionary<string, double> heard = [];

    const string MusicKey = "IsMusicOn", SoundKey = "IsSoundOn";

    string? _clip; // the music that was chosen last, also while it is silent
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

    /// <summary>Silences all music and sounds, or ends the silence, without a change to the player's switches. The music runs on unheard.</summary>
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

    /// <summary>Switches the sounds on or off. Those that play already play to their end.</summary>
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
        if (_clip != null) Sounds.PlayMusic(_clip); // while the music is switched off, it is only remembered
    }

    public void StopBgm() => Sounds.StopMusic();

    public void PlayEffect(string clip, float volume = 1) => Sounds.Play(clip, volume);

    /// <summary>
    /// Plays a sound that many actors may make at once, such as a blow: it is not repeated too soon, and its pitch varies a little.
    /// </summary>
    public void PlayVaried(string clip, float volume = 1)
    {
        double now = Runtime.Clock.RealTime;
        if (now - heard.GetValueOrDefault(clip, double.NegativeInfinity) < Apart) return;
        heard[clip] = now;
        Runtime.FindService<Sounds>()?.Play(clip, volume, 1 + Detuned * (Runtime.Clock.Random.NextSingle() * 2 - 1));
    }

    /// <summary>Plays a short tune, during which the music is softer.</summary>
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

    /// <summary>Plays a sound even if <see cref="SetMute"/> or the player has silenced all. Meant for films, which have their own switch.</summary>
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
