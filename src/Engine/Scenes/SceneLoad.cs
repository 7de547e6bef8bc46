namespace Mosslight.Engine;

/// <summary>A scene on its way: wait for it in a routine, or hold it back with <see cref="Activate"/>.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string key, bool additive) => (Key, Additive) = (key, additive);

    public string Key { get; }
    internal bool Additive { get; }
    internal IWaitable? Preparation { get; set; }
    internal SceneBuild? Build { get; set; }

    /// <summary>How far the scene is: 0 while what it needs is still loading, then the share of it that is built, and 1 when it has opened.</summary>
    public float Progress => Build?.Progress ?? 0;

    /// <summary>Whether the scene opens as soon as it is ready. If not, it is held back until this is set to true.</summary>
    public bool Activate { get; set; } = true;
    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene, or nothing when it could not be loaded; <see cref="Failure"/> then says why.</summary>
    public Scene? Scene { get; internal set; }
    public string? Failure { get; internal set; }
}
