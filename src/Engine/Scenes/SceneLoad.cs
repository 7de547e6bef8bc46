namespace Mosslight.Engine;

/// <summary>A scene on its way: wait for it in a routine, or hold it back with <see cref="Activate"/>.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string key, bool additive) => (Key, Additive) = (key, additive);

    public string Key { get; }
    internal bool Additive { get; }
    internal SceneBuild? Build { get; set; }

    /// <summary>The share of the scene that is built, 0 to 1.</summary>
    public float Progress => Build?.Progress ?? 0;

    /// <summary>Whether the scene opens as soon as it is ready. If not, it is held back until this is set to true.</summary>
    public bool Activate { get; set; } = true;
    public bool IsDone { get; internal set; }

    /// <summary>The loaded scene, or nothing when it could not be loaded; <see cref="Failure"/> then says why.</summary>
    public Scene? Scene { get; internal set; }
    public string? Failure { get; internal set; }
}
