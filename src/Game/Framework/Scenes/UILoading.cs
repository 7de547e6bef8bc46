using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The loading screen. Its clip "in" covers the old scene and its clip "out" uncovers the new one; at the end of each it
/// tells <see cref="GSceneManager"/> to go on.
/// </summary>
public sealed class UILoading : GameBehaviour
{
    /// <summary>How many hints there are. The last one tells the keys.</summary>
    const int Hints = 7;

    /// <summary>Seconds in which a hint can be read. Most loadings are over sooner, so it is shown again until they add up to this.</summary>
    const float HintTakes = 6;

    /// <summary>The settings key of the seconds for which hints have been seen on this device.</summary>
    const string HintsSeen = "loading_hints_seen";

    [Bound] ClipPlayer _animator = null!;
    [Bound] Text _text_progress = null!;
    [Bound] Image _image_progress = null!;
    [Bound] Text _text_place = null!;
    [Bound] Text _text_hint = null!;

    /// <summary>When the hint could be read in full, in seconds since the game's start.</summary>
    double hintSince;

    protected override void Started()
    {
        ShowPlace(GSceneManager.Instance.NextScene);
        GSceneManager.Instance.NextLoadingAction = PlayOut;
        GSceneManager.Instance.OnPercentComplete = OnProgress;
        OnProgress(0);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (!GSceneManager.Exists) return;
        GSceneManager.Instance.NextLoadingAction = null;
        GSceneManager.Instance.OnPercentComplete = null;
    }

    void AnimationEvent(string key)
    {
        if (key == "in_end")
        {
            hintSince = Runtime.Clock.RealTime;
            GSceneManager.Instance.LoadingInEnd();
        }
        else if (key == "out_end") GSceneManager.Instance.LoadingOutEnd();
    }

    void OnProgress(float p)
    {
        _text_progress.Content = string.Create(CultureInfo.InvariantCulture, $"{p * 100:F2}%");
        _image_progress.Share = p;
    }

    /// <summary>
    /// Shows the name of the place that is entered, and a hint. Who has never walked reads how to. On the way to the very first log-in
    /// there are no texts yet.
    /// </summary>
    void ShowPlace(string scene)
    {
        var language = GConfigData.Instance.DLanguage;
        _text_place.Content = Known(Place(scene));
        int hint = ZRJoyStick.HasWalked ? (int)(ZRPrefsX.GetFloat(HintsSeen) / HintTakes) % Hints + 1 : Hints;
        _text_hint.Content = Known("loading_hint_" + hint);
        _text_hint.Object.Parent!.Active = _text_hint.Content != "";

        string Known(string key) => language.GetString(key) is var text && text != key ? text : "";
    }

    /// <summary>
    /// The language key of the place that is entered. The towers share a scene, and the world is entered where the team has left
    /// it.
    /// </summary>
    static string Place(string scene)
    {
        if (!GUserData.Exists) return "scene_" + scene;
        var player = GUserData.Instance;
        return scene switch
        {
            GSceneManager.SceneDungeonTower when player.CurrentDungeonName is { } tower => tower,
            GSceneManager.SceneMain when player is { IsHasPlayerPosition: true, CurrentMapID: > 0 } => GConfigData.Instance.DMap.Info(player.CurrentMapID).Name,
            _ => "scene_" + scene,
        };
    }

    void PlayOut()
    {
        float seen = (float)(Runtime.Clock.RealTime - hintSince);
        if (ZRJoyStick.HasWalked) ZRPrefsX.SetFloat(HintsSeen, ZRPrefsX.GetFloat(HintsSeen) + seen);
        _animator.Play("out");
        GGameGloble.Instance.RefreshTimeScaleView();
    }
}
