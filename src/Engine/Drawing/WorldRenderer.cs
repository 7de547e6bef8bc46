using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Draws the world: for each camera everything it sees, from back to front. One belongs to each runtime and
/// comes into being when it is first needed.
/// </summary>
public sealed class WorldRenderer(Runtime runtime)
{
    /// <summary>The place of a renderer in the order of drawing. Those inside a group sort by the group first, then among themselves.</summary>
    struct Entry : IComparable<Entry>
    {
        public ulong Outer, Inner;
        public int Group;
        public long Id;
        public IRenderer Renderer;

        public readonly int CompareTo(Entry other)
        {
            int by = Outer.CompareTo(other.Outer);
            if (by == 0) by = Group.CompareTo(other.Group);
            if (by == 0) by = Inner.CompareTo(other.Inner);
            return by != 0 ? by : Id.CompareTo(other.Id);
        }
    }

    readonly List<IRenderer> renderers = [];
    readonly Dictionary<IRenderer, int> places = [];
    Entry[] seen = new Entry[256];

    public static WorldRenderer Of(Runtime runtime) => runtime.FindService<WorldRenderer>() ?? runtime.Use(new WorldRenderer(runtime));

    public void Add(IRenderer renderer)
    {
        if (places.TryAdd(renderer, renderers.Count)) renderers.Add(renderer);
    }

    public void Remove(IRenderer renderer)
    {
        if (!places.Remove(renderer, out int place)) return;
        var last = renderers[^1];
        renderers.RemoveAt(renderers.Count - 1);
        if (last == renderer) return;
        renderers[place] = last;
        places[last] = place;
    }

    /// <summary>Draws what all cameras see, one after another, and leaves the list's view as it was.</summary>
    /// <param name="share">How much of its last step everything has gone.</param>
    public void Draw(DrawList list, float share = 1)
    {
        if (runtime.FindService<Cameras>() is not { } cameras) return;
        var before = list.View;
        for (int i = 0; i < cameras.All.Count; i++) Draw(list, cameras.All[i], share);
        list.View = before;
    }

    void Draw(DrawList list, Camera camera, float share)
    {
        var view = camera.View;
        if (share < 1) view = view with { Centre = view.Centre - camera.Object.Ahead(share) };
        list.View = view.Matrix;
        list.Grey = camera.Grey;
        list.Box(view.Bounds, Matrix3x2.Identity, camera.Background);
        Draw(list, view.Bounds, camera.Layers, share: share);
        list.Grey = 0;
    }

    /// <summary>Draws what lies in a part of the world, placed by the list's <see cref="DrawList.View"/>.</summary>
    /// <param name="layers">The object layers to draw, one bit each.</param>
    /// <param name="hasSigns">Whether to draw the canvases that stand in the world, too.</param>
    public void Draw(DrawList list, Rect bounds, int layers, bool hasSigns = true, float share = 1)
    {
        int count = 0;
        foreach (var renderer in renderers)
        {
            if ((layers >> renderer.Object.Layer & 1) == 0 || !hasSigns && renderer is Canvas || !renderer.Touches(bounds)) continue;
            if (count == seen.Length) Array.Resize(ref seen, count * 2);
            seen[count++] = Sorted(renderer);
        }
        Array.Sort(seen, 0, count);
        var view = list.View;
        for (int i = 0; i < count; i++)
        {
            if (share < 1) list.View = Matrix3x2.CreateTranslation(-seen[i].Renderer.Object.Ahead(share)) * view;
            try { seen[i].Renderer.Draw(list); }
            catch (Exception e) { DrawFaults.Tell(seen[i].Renderer, e); }
        }
        list.View = view;
        Array.Clear(seen, 0, count); // keeps nothing destroyed in memory
    }

    static Entry Sorted(IRenderer renderer)
    {
        ulong own = Key(renderer.SortingLayer, renderer.SortingOrder, renderer.GroundY);
        var at = renderer.Object;
        // Renderers that sort alike keep the order of their objects and components, so that nothing flickers.
        long id = (long)at.Id << 8 | (byte)(renderer is Component component ? at.Components.IndexOf(component) : 0);
        if (GroupOf(at) is not { } group) return new() { Outer = own, Group = at.Id, Id = id, Renderer = renderer };
        return new()
        {
            Outer = Key(group.SortingLayer, group.SortingOrder, group.Object.WorldPosition.Y + group.GroundOffset),
            Group = group.Object.Id, Inner = own, Id = id, Renderer = renderer,
        };
    }

    /// <summary>The outermost group around an object.</summary>
    static SortingGroup? GroupOf(SceneObject? at)
    {
        SortingGroup? found = null;
        for (; at is not null; at = at.Parent)
        {
            foreach (var part in at.Components)
            {
                if (part is SortingGroup { Enabled: true } group) found = group;
            }
        }
        return found;
    }

    /// <summary>A number to sort by: layer, then order, then height in the world with the lowest last.</summary>
    static ulong Key(int layer, int order, float y)
    {
        uint bits = BitConverter.SingleToUInt32Bits(y);
        uint rising = (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
        return (ulong)(ushort)(Math.Clamp(layer, short.MinValue, short.MaxValue) - short.MinValue) << 48
            | (ulong)(ushort)(Math.Clamp(order, short.MinValue, short.MaxValue) - short.MinValue) << 32 | ~rising;
    }
}
