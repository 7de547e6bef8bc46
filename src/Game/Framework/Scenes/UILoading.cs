using System.Globalization;
using Mosslight.Engine;

/// <summary>
/// The screen of the loading scene. Its clip "in" closes over the old scene and "out" opens on the new one; their events lead the
/// scene manager on.
/// </summary>
public sealed class UILoading : GameBehaviour
{
    [Bound] ClipPlayer _animator = null!;
    [Bound] Text _text_progress = null!;
    [Bound] Image _image_progress = null!;

    protected override void Started()
    {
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
        if (key == "in_end") GSceneManager.Instance.LoadingInEnd();
        else if (key == "out_end") GSceneManager.Instance.LoadingOutEnd();
    }

    void OnProgress(float p)
    {
        _text_progress.Content = string.Create(CultureInfo.InvariantCulture, $"{p * 100:F2}%");
        _image_progress.Share = p;
    }

    void PlayOut()
    {
        _animator.Play("out");
        GGameGloble.Instance.RefreshTimeScaleView();
    }
}
