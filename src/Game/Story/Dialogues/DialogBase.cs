using Mosslight.Engine;

/// <summary>A view that speaks a dialogue over the scene, line by line. A new dialogue takes the place of a running one.</summary>
public abstract class DialogBase : GameBehaviour
{
    readonly DialogLines _lines = new();
    System.Action? _action;
    bool isSpeaking;

    /// <summary>Holds everything that the player sees of the view.</summary>
    [Bound] protected SceneObject _bg = null!;

    /// <summary>Shows the view and pauses the fights around the team, or hides it and lets them go on.</summary>
    public virtual void Enable(bool flag)
    {
        isSpeaking = flag;
        if (flag)
        {
            _bg.Active = true;
            Speech.Begin(this);
        }
        else Speech.End(this);
    }

    /// <summary>
    /// Hides the view after the last line, but only at the end of the frame: it must not flicker if another dialogue follows at once.
    /// </summary>
    protected override void LateStep()
    {
        if (!isSpeaking) _bg.Active = false;
    }

    /// <param name="action">Called once, when the last line has been read.</param>
    protected void Begin(int id, System.Action? action)
    {
        _action = action;
        Show(_lines.Start(id));
    }

    protected void OnClick()
    {
        if (_lines.Current != null) Show(_lines.Next());
    }

    protected bool IsSpoken(DataStoryItem line) => _lines.Current == line;

    protected abstract void ShowLine(DataStoryItem line);

    /// <summary>Runs the action that was given for the end of the dialogue. It may begin the next dialogue.</summary>
    protected virtual void Ended(System.Action? action) => action?.Invoke();

    void Show(bool goesOn)
    {
        if (goesOn)
        {
            Enable(true);
            ShowLine(_lines.Current!);
            return;
        }
        var action = _action;
        _action = null;
        Enable(false);
        Ended(action);
    }
}
