/// <summary>
/// Settings that ship with the game: one file for each class, named like it. They are loaded once at the start, before
/// anything asks for them.
/// </summary>
public abstract class ZRSingletonAsset<T> where T : ZRSingletonAsset<T>
{
    static T? _instance;

    /// <summary>The loaded settings. Null only when the file holds settings of another class; an error when it was not loaded.</summary>
    public static T Instance
    {
        get
        {
            if (_instance != null) return _instance;
            _instance = SettingsAssets.Find(typeof(T).Name) as T;
            Singletons.OnReset(() => _instance = null);
            return _instance!;
        }
    }
}

/// <summary>The loaded settings, by class name. Whoever loads them at the start adds them here.</summary>
public static class SettingsAssets
{
    static readonly Dictionary<string, object> assets = [];
    static readonly Dictionary<string, Action<object>> adjustments = [];

    public static void Add(object settings)
    {
        string name = settings.GetType().Name;
        if (adjustments.TryGetValue(name, out var adjust)) adjust(settings);
        assets[name] = settings;
    }

    /// <summary>
    /// Registers a change that the program makes to settings whenever they are loaded, for values that it knows better than their file.
    /// </summary>
    public static void Adjust<T>(Action<T> change) where T : ZRSingletonAsset<T>
    {
        if (!adjustments.ContainsKey(typeof(T).Name)) Singletons.OnReset(() => adjustments.Remove(typeof(T).Name));
        adjustments[typeof(T).Name] = adjustments.GetValueOrDefault(typeof(T).Name) + (settings => change((T)settings));
    }

    public static object Find(string name) =>
        assets.TryGetValue(name, out object? found) ? found : throw new KeyNotFoundException($"The settings {name} are not loaded");
}
