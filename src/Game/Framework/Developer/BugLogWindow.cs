using Mosslight.Engine;

/// <summary>The window in which <see cref="ZRBugLog"/> shows its errors. It is dragged by its title.</summary>
public sealed class BugLogWindow : Component, IDraggable
{
    IReadOnlyList<string> entries = [];
    bool stale;

    [Bound] SceneObject _window = null!;
    [Bound] Text _text = null!;

    public void Show(IReadOnlyList<string> entries) => (this.entries, stale) = (entries, true);

    protected override void LateStep()
    {
        if (!stale) return;
        stale = false;
        _text.Content = string.Join("\n", entries);
    }

    void OnClickClear() => ZRBugLog.Instance.Clear();
    void OnClickCopy() => Runtime.Service<IWindow>().Clipboard = string.Join("\n", entries);
    void OnClickClose() => Object.Active = false;

    public void DragStarted(Pointer pointer) { }
    public void Dragged(Pointer pointer) => _window.Position += pointer.Delta / Object.Scale;
    public void DragEnded(Pointer pointer) { }
}
