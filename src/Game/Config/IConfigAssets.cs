using Mosslight.Engine;

/// <summary>Finds the pictures and templates that rows of the tables name.</summary>
public interface IConfigAssets
{
    /// <summary>
    /// Calls <paramref name="action"/> with the template of this name as soon as it is loaded; never calls it if there is no such template.
    /// </summary>
    void Prefab(string name, Action<Template?> action);

    /// <summary>The icon of this name; null while the icons are not loaded, and for an unknown name.</summary>
    Sprite? Icon(string name);
}
