using Mosslight.Engine;

/// <summary>What the start-up scene shows: a bar, a line of text and, when something went wrong, what it was.</summary>
public sealed class InitSceneUI : GameBehaviour
{
    [Bound] Image _image_progress = null!;
    [Bound] Text _text_tip = null!;
    [Bound] Text _text_percent = null!;
    [Bound] SceneObject _node_fault = null!;
    [Bound] Text _text_fault = null!;
    [Bound] Text _text_fault_title = null!;
    [Bound] Text _text_go_on = null!;
    [Bound] Text _text_retry = null!;

    /// <summary>Whether the player has answered what <see cref="ShowFault"/> asked.</summary>
    public bool IsAnswered { get; private set; }

    /// <summary>Whether the player has chosen not to try again.</summary>
    public bool GoesOn { get; private set; }

    public void UpdateProgress(float p)
    {
        _image_progress.Share = p;
        _text_percent.Content = $"{p * 100:F0}%";
    }

    public void UpdateText(string str) => _text_tip.Content = str;

    /// <param name="goOn">The text of the button for what the player can do instead of trying again.</param>
    public void ShowFault(string title, string text, string goOn, string retry)
    {
        IsAnswered = false;
        _text_fault_title.Content = title;
        _text_fault.Content = text;
        _text_go_on.Content = goOn;
        _text_retry.Content = retry;
        _node_fault.Active = true;
    }

    void OnClickRetry() => Answer(goOn: false);
    void OnClickGoOn() => Answer(goOn: true);

    void Answer(bool goOn)
    {
        (IsAnswered, GoesOn) = (true, goOn);
        _node_fault.Active = false;
    }
}
