namespace Mosslight.Engine;

/// <summary>
/// All objects by their names, for programs that search again and again: a search through a whole scene takes longer than a frame of
/// play. The index is made with the first search.
/// </summary>
sealed class NameIndex
{
    readonly Scenes scenes;
    readonly Dictionary<string, HashSet<SceneObject>> byName = [];
    readonly List<SceneObject> found = [];

    NameIndex(Scenes scenes)
    {
        this.scenes = scenes;
        foreach (var scene in scenes.Loaded.Append(scenes.Lasting))
            foreach (var root in scene.Roots) AddTree(root);
    }

    public static NameIndex Of(Runtime runtime) => runtime.Names ??= new(runtime.Scenes);

    void AddTree(SceneObject o)
    {
        Add(o);
        for (int i = 0; i < o.ChildCount; i++) AddTree(o.Child(i));
    }

    public void Add(SceneObject o)
    {
        if (!byName.TryGetValue(o.Name, out var same)) byName[o.Name] = same = [];
        same.Add(o);
    }

    public void Remove(SceneObject o)
    {
        if (byName.TryGetValue(o.Name, out var same)) same.Remove(o);
    }

    /// <summary>The active object that has the last of these names and lies, however deep, below objects with the names before it.</summary>
    /// <param name="skip">How many to pass over, from the scene in front to the one behind and in tree order.</param>
    public SceneObject? Find(ReadOnlySpan<string> names, int skip)
    {
        if (!byName.TryGetValue(names[^1], out var same)) return null;
        found.Clear();
        foreach (var o in same)
            if (o.ActiveInTree && IsBelow(o, names[..^1]) && DepthOf(o.Scene) >= 0) found.Add(o);
        if (found.Count > 1) found.Sort(Compare);
        return skip < found.Count ? found[skip] : null;
    }

    static bool IsBelow(SceneObject o, ReadOnlySpan<string> names)
    {
        for (var at = o.Parent; at != null && names.Length > 0; at = at.Parent)
            if (at.Name == names[^1]) names = names[..^1];
        return names.Length == 0;
    }

    /// <summary>
    /// How far behind a scene lies: 0 for the one that outlives scene switches, 1 for the one loaded last, and so on; -1 for one
    /// that is gone.
    /// </summary>
    int DepthOf(Scene scene)
    {
        if (scene == scenes.Lasting) return 0;
        for (int i = scenes.Loaded.Count - 1; i >= 0; i--)
            if (scenes.Loaded[i] == scene) return scenes.Loaded.Count - i;
        return -1;
    }

    int Compare(SceneObject a, SceneObject b)
    {
        if (a == b) return 0;
        if (a.Scene != b.Scene) return DepthOf(a.Scene).CompareTo(DepthOf(b.Scene));
        int levels = Level(a) - Level(b);
        for (int i = levels; i > 0; i--) a = a.Parent!;
        for (int i = levels; i < 0; i++) b = b.Parent!;
        if (a == b) return levels; // whoever is above comes first
        while (a.Parent != b.Parent) (a, b) = (a.Parent!, b.Parent!);
        return a.SiblingIndex.CompareTo(b.SiblingIndex);
    }

    static int Level(SceneObject o) => o.Parent == null ? 0 : Level(o.Parent) + 1;
}
