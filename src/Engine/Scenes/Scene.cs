namespace Mosslight.Engine;

/// <summary>A loaded scene: the objects that come and go together.</summary>
public sealed class Scene(string name)
{
    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; } = true;

    /// <summary>Whether the scene is still being filled. Until all its objects are there, none can be active.</summary>
    internal bool IsBuilding { get; set; }
    public IReadOnlyList<SceneObject> Roots => RootList;
    internal List<SceneObject> RootList { get; } = [];

    internal void Add(SceneObject root) => RootList.Add(root);

    /// <summary>An object by name or by a path of names, from the roots down.</summary>
    public SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        foreach (var root in RootList)
            if (root.Name == first && (slash < 0 ? root : root.Find(path[(slash + 1)..])) is { } found) return found;
        return null;
    }
}
