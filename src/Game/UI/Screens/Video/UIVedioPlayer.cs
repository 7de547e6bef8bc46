using Mosslight.Engine;

/// <summary>Shows one of the game's short films and pays a reward for it, at its end or when it is left after a while.</summary>
public class UIVedioPlayer : Component
{
    const string AudioKey = "is_video_audio";
    const int SecondsToClose = 15;

    /// <summary>The templates of the films.</summary>
    [Bound] string[] _video_clip_paths = [];
    [Bound] SceneObject _node_bg = null!, _node_screen = null!, _node_time = null!, _node_close = null!;
    [Bound] SceneObject _node_audio_on = null!, _node_audio_off = null!;
    [Bound] Text _text_load = null!, _text_time = null!;

    Film? _player;
    System.Action? _reward;
    bool _is_audio, _is_playing;
    int _time;

    public System.Action? ActionDestroy;

    static GDataLanguage Language => GConfigData.Instance.DLanguage;

    protected override void Created()
    {
        EnableShow(false);
        UpdateAudioNode();
    }

    protected override void Destroyed()
    {
        if (_is_playing) ZRAudio.Instance.SetMute(false);
        ActionDestroy?.Invoke();
    }

    /// <param name="reward">Called once, when the player has seen enough.</param>
    public void Play(System.Action? reward)
    {
        StopRoutines();
        Stop();
        (_reward, _is_playing) = (reward, true);
        _node_time.Active = _node_close.Active = false;
        EnableShow(true);
        Run(LoadClip());
    }

    IEnumerator<Wait> LoadClip()
    {
        ShowLoaded(0);
        Template? film = null;
        GAAAssetUtil.Instance.Prefab(_video_clip_paths[Runtime.Clock.Random.Next(_video_clip_paths.Length)], loaded => film = loaded);
        yield return Wait.Until(() => film != null);
        ShowLoaded(100);
        yield return Wait.Frame;
        _text_load.Object.Active = false;
        ZRAudio.Instance.SetMute(true);
        _player = film!.Copy(_node_screen).Get<Film>()!;
        _player.IsMuted = !_is_audio;
        _player.Ended = DoReward;
        _node_time.Active = true;
        for (_time = SecondsToClose; _time > 0; _time--)
        {
            _text_time.Content = Language.GetStringFormat("ui_gift_in_s", _time);
            yield return Wait.RealSeconds(1);
        }
        _node_time.Active = false;
        _node_close.Active = true;
    }

    void ShowLoaded(int percent)
    {
        _text_load.Object.Active = true;
        _text_load.Content = Language.GetStringFormat("ui_loading", $"{percent}%");
    }

    void OnClickClose() => DoReward();

    /// <summary>Ends the film and pays the reward, only once even if the player presses the close button just when the film is over.</summary>
    void DoReward()
    {
        if (!_is_playing) return;
        StopRoutines();
        Stop();
        EnableShow(false);
        ZRAudio.Instance.SetMute(false);
        _reward?.Invoke();
    }

    void Stop()
    {
        _is_playing = false;
        _player?.Object.Destroy();
        _player = null;
    }

    void OnClickAudio()
    {
        ZRPrefsX.SetBool(AudioKey, !_is_audio);
        UpdateAudioNode();
    }

    void UpdateAudioNode()
    {
        _is_audio = ZRPrefsX.GetBool(AudioKey, true);
        _node_audio_on.Active = _is_audio;
        _node_audio_off.Active = !_is_audio;
        if (_player != null) _player.IsMuted = !_is_audio;
    }

    public void EnableShow(bool isShow) => _node_bg.Active = isShow;
}
