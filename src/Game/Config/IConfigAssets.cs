using Mosslight.Engine;

/// <summary>The loaded pictures and templates that rows name.</summary>
public interface IConfigAssets
{
    /// <summary>Hands over the template once it is loaded; never calls back when there is none.</summary>
    void Prefab(string name, Action<Template?> action);

    /// <summary>Null while the icons are not loaded, and for an unknown name.</summary>
    Sprite? Icon(string name);
}
