using Mosslight.Engine;

/// <summary>A short film: a template whose clip "film" moves everything in it, and whose events make its sounds.</summary>
public sealed class Film : Component
{
    [Bound] ClipPlayer _clips = null!;

    public bool IsMuted { get; set; }
    public System.Action? Ended;

    protected override void Created() => _clips.Completed += _ => Ended?.Invoke();

    /// <summary>Plays a sound. Called by the events of the film's clip.</summary>
    void Sound(string clip)
    {
        if (!IsMuted) ZRAudio.Instance.PlayEffectOverMute(clip);
    }
}
