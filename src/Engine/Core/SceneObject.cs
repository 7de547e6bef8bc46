namespace Mosslight.Engine;

/// <summary>A named place in a scene's tree that carries components.</summary>
public sealed partial class SceneObject
{
    static int lastId;

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;
    int layer;
    internal int RoutineCount;

    /// <summary>The hooks of all components that the object has or has had.</summary>
    internal Hooks Hooks;

    public SceneObject(string name, SceneObject? parent = null, Runtime? runtime = null, bool active = true)
    {
        Runtime = runtime ?? parent?.Runtime ?? Runtime.Current;
        Name = name;
        this.active = active;
        Scene = parent?.Scene ?? Runtime.Scenes.Home;
        if (parent != null)
        {
            parent.children.Add(this);
            Parent = parent;
            if (parent.Rect != null) Rect = new RectPlace(this);
            parent.ChildrenChanged();
        }
        else Scene.Add(this);
        ActiveInTree = active && (parent == null ? !Scene.IsBuilding : parent.ActiveInTree);
    }

    public Runtime Runtime { get; }
    public int Id { get; } = ++lastId;
    public string Name
    {
        get;
        set
        {
            if (field == value) return;
            if (field != null) Runtime.Names?.Remove(this);
            field = value;
            Runtime.Names?.Add(this);
        }
    }
    public string Tag { get; set; } = "";

    /// <summary>A number from 0 to 31, by which physics, cameras and queries choose objects.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31) throw new ArgumentOutOfRangeException(nameof(value), value, "Layers go from 0 to 31");
            if (layer == value) return;
            layer = value;
            Unsettle(); // colliders take the layer over together with the place
        }
    }
    public Scene Scene { get; internal set; }
    public bool IsDestroyed { get; private set; }
    public bool ActiveInTree { get; private set; }
    public SceneObject? Parent { get; private set; }
    public int ChildCount => children.Count;
    public IReadOnlyList<Component> AllComponents => components;
    internal List<Component> Components => components;

    /// <summary>The object's path: the names of all objects from the root down to this one.</summary>
    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    public SceneObject Child(int index) => children[index];

    /// <summary>Whether the object itself is on; it is seen only when all its parents are too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed) return;
            active = value;
            Parent?.ChildrenChanged();
            RefreshActive();
        }
    }

    /// <summary>The place among the parent's children: the order of drawing and of layouts.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.ChildrenChanged();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene.RootList;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        Attach(component);
        Runtime.Lifecycle.Create(component);
        Runtime.Lifecycle.Refresh(component);
        return component;
    }

    /// <summary>Adds a component without calling its hooks yet: its template values come first.</summary>
    internal void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
        Hooks |= component.Hooks;
        if ((component.Hooks & Hooks.ContactStay) != 0)
            foreach (var other in components) if (other is Collider collider) collider.Shape.HearsStay = true;
        if (component is LayoutPart part) (layouts ??= []).Add(part);
        if ((component.Hooks & Hooks.Moved) != 0) (followers ??= []).Add(component);
    }

    /// <summary>Takes one component away at once.</summary>
    public void Remove(Component component)
    {
        if (component.Object != this || component.IsDestroyed) return;
        if (component.IsShown)
        {
            component.Enabled = false;
            if (component.IsDestroyed) return;
        }
        Release(component);
        components.Remove(component);
    }

    void Release(Component component)
    {
        Runtime.Routines.Stop(component, null);
        Runtime.Lifecycle.Destroy(component);
        Runtime.Calls.Cancel(component, null);
        if (component is LayoutPart part) layouts?.Remove(part);
        followers?.Remove(component);
    }

    public T? Get<T>() where T : class
    {
        foreach (var c in components) if (c is T found) return found;
        return null;
    }

    /// <summary>The first component of this type, from this object down in tree order, on inactive objects only if asked.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children) if (child.GetInChildren<T>(inactive) is { } found) return found;
        return null;
    }

    public T? GetInParents<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent) if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Adds all components of this type to a list, from this object down in tree order, those of inactive objects only if asked.</summary>
    public void GetAll<T>(List<T> into, bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInTree) return;
        foreach (var c in components) if (c is T found) into.Add(found);
        foreach (var child in children) child.GetAll(into, inactive);
    }

    /// <summary>A child by name, or deeper by a path of names such as "list/row".</summary>
    public SceneObject? Find(string path)
    {
        int slash = path.IndexOf('/');
        var name = slash < 0 ? path : path.AsSpan(0, slash);
        foreach (var child in children)
            if (name.SequenceEqual(child.Name)) return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    /// <summary>The first object of this name anywhere below, in tree order.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
            else if (child.FindDeep(name) is { } found) return found;
        return null;
    }

    /// <summary>Moves the object below another parent; it keeps its place in the world or, if asked, the place that it had in its parent.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == Parent || IsDestroyed) return;
        for (var o = parent; o != null; o = o.Parent)
            if (o == this) throw new InvalidOperationException($"{Path} cannot hang below itself");
        var (at, turn, size) = (WorldPosition, WorldRotation, WorldScale);
        Siblings.Remove(this);
        Parent?.ChildrenChanged();
        Parent = parent;
        if (parent != null)
        {
            parent.children.Add(this);
            if (parent.Rect != null) AddRect();
            parent.ChildrenChanged();
            MoveTo(parent.Scene);
        }
        else Scene.RootList.Add(this);
        PlaceChanged(true);
        if (keepWorld) (WorldPosition, WorldRotation, WorldScale) = (at, turn, size);
        RefreshActive();
    }

    /// <summary>Makes another object like this one, below the same parent or the given one. An active copy is shown inside the call.</summary>
    public SceneObject Copy(SceneObject? parent = null) => ObjectCopier.Copy(this, parent ?? Parent);

    /// <summary>Lets the object outlive scene switches.</summary>
    public void KeepAcrossScenes()
    {
        if (Parent != null) SetParent(null);
        if (Scene == Runtime.Scenes.Lasting) return;
        Scene.RootList.Remove(this);
        Runtime.Scenes.Lasting.RootList.Add(this);
        MoveTo(Runtime.Scenes.Lasting);
    }

    void MoveTo(Scene scene)
    {
        if (Scene == scene) return;
        Scene = scene;
        foreach (var child in children) child.MoveTo(scene);
    }

    /// <summary>Destroys the object at the end of this frame, or some seconds of play later.</summary>
    public void Destroy(float delay = 0) => Runtime.DestructionQueue.Add(this, delay);

    /// <summary>Destroys the object inside this call.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed) return;
        if (ActiveInTree)
        {
            active = false;
            RefreshActive();
            if (IsDestroyed) return; // one of the hooks has done it
        }
        Siblings.Remove(this);
        Parent?.ChildrenChanged();
        MarkDestroyed();
        Bury();
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        Runtime.Names?.Remove(this);
        foreach (var child in children) child.MarkDestroyed();
    }

    void Bury()
    {
        for (int i = 0; i < children.Count; i++) children[i].Bury();
        for (int i = 0; i < components.Count; i++) Release(components[i]);
    }

    /// <summary>Whether the object will be active when its scene opens.</summary>
    internal bool IsToBeActive => active && (Parent == null || Parent.IsToBeActive);

    /// <summary>Makes the object and all below it active, as far as they are switched on, because their scene opens.</summary>
    internal void Reveal()
    {
        if (active) SpreadActive(true);
    }

    void RefreshActive()
    {
        bool now = active && (Parent == null ? !Scene.IsBuilding : Parent.ActiveInTree);
        if (now == ActiveInTree) return;
        SpreadActive(now);
        if (now) Runtime.Lifecycle.Show(this);
        else Runtime.Lifecycle.Hide(this);
    }

    void SpreadActive(bool now)
    {
        ActiveInTree = now;
        foreach (var child in children)
            if (child.active && child.ActiveInTree != now) child.SpreadActive(now);
    }

    public override string ToString() => Path;
}
