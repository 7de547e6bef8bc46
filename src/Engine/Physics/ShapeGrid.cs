using System.Numerics;

namespace Mosslight.Engine;

/// <summary>The cells a shape stands in.</summary>
record struct CellRange(int Left, int Bottom, int Right, int Top)
{
    public readonly long Count => ((long)Right - Left + 1) * ((long)Top - Bottom + 1);
}

/// <summary>Finds shapes by place: a uniform grid, hashed, so that the map needs no limits.</summary>
sealed class ShapeGrid
{
    // Larger shapes stand in a list of their own, which every search goes through: a map border need not fill the grid.
    const int MostCells = 1024;
    const int Buckets = 4096;

    // Up to so many shapes are looked through faster one by one than by the cells of a common query.
    const int Few = 24;

    struct Node
    {
        public PhysicsShape? Shape;
        public int Next;
    }

    readonly float cellSize;
    readonly int[] heads = new int[Buckets];
    readonly List<PhysicsShape>[] layers = new List<PhysicsShape>[32];
    readonly List<PhysicsShape> wide = [];
    Node[] nodes = new Node[1024];
    PhysicsShape[] found = new PhysicsShape[64];
    int free = -1, used, mark, foundCount;

    public ShapeGrid(float cellSize)
    {
        this.cellSize = cellSize;
        Array.Fill(heads, -1);
        for (int i = 0; i < layers.Length; i++) layers[i] = [];
    }

    public int Count { get; private set; }
    public IEnumerable<PhysicsShape> Shapes => layers.SelectMany(layer => layer);

    public void Add(PhysicsShape shape)
    {
        Join(shape);
        Link(shape, CellsOf(shape.Min, shape.Max));
        Count++;
    }

    public void Remove(PhysicsShape shape)
    {
        Unlink(shape);
        Leave(shape, shape.Layer);
        Count--;
    }

    public void LayerChanged(PhysicsShape shape, int before)
    {
        Leave(shape, before);
        Join(shape);
    }

    void Join(PhysicsShape shape)
    {
        var layer = layers[shape.Layer];
        shape.Slot = layer.Count;
        layer.Add(shape);
    }

    void Leave(PhysicsShape shape, int from)
    {
        var layer = layers[from];
        var last = layer[^1];
        layer[shape.Slot] = last;
        last.Slot = shape.Slot;
        layer.RemoveAt(layer.Count - 1);
        shape.Slot = -1;
    }

    public void Moved(PhysicsShape shape)
    {
        var cells = CellsOf(shape.Min, shape.Max);
        if (cells == shape.Cells) return;
        Unlink(shape);
        Link(shape, cells);
    }

    /// <summary>
    /// Every shape in the layers of the mask whose bounds meet these, each once, in no order. The result is valid until the next call.
    /// </summary>
    public ReadOnlySpan<PhysicsShape> Near(Vector2 min, Vector2 max, uint mask)
    {
        Array.Clear(found, 0, foundCount); // or removed shapes would stay in memory
        foundCount = 0;
        var cells = CellsOf(min, max);
        if (IsFew(mask) || cells.Count > Count + MostCells)
        {
            for (uint left = mask; left != 0; left &= left - 1)
                foreach (var shape in layers[BitOperations.TrailingZeroCount(left)]) Find(shape, min, max);
            return found.AsSpan(0, foundCount);
        }
        mark++;
        for (int y = cells.Bottom; y <= cells.Top; y++)
            for (int x = cells.Left; x <= cells.Right; x++)
                for (int node = heads[Bucket(x, y)]; node >= 0; node = nodes[node].Next)
                {
                    var shape = nodes[node].Shape!;
                    if (shape.Mark == mark) continue;
                    shape.Mark = mark;
                    if ((mask >> shape.Layer & 1) != 0) Find(shape, min, max);
                }
        foreach (var shape in wide)
            if ((mask >> shape.Layer & 1) != 0) Find(shape, min, max);
        return found.AsSpan(0, foundCount);
    }

    bool IsFew(uint mask)
    {
        int count = 0;
        for (uint left = mask; left != 0 && count <= Few; left &= left - 1) count += layers[BitOperations.TrailingZeroCount(left)].Count;
        return count <= Few;
    }

    void Find(PhysicsShape shape, Vector2 min, Vector2 max)
    {
        if (!shape.BoundsMeet(min, max)) return;
        if (foundCount == found.Length) Array.Resize(ref found, foundCount * 2);
        found[foundCount++] = shape;
    }

    void Link(PhysicsShape shape, CellRange cells)
    {
        shape.Cells = cells;
        if (cells.Count > MostCells)
        {
            wide.Add(shape);
            return;
        }
        for (int y = cells.Bottom; y <= cells.Top; y++)
            for (int x = cells.Left; x <= cells.Right; x++)
            {
                int node = TakeNode(), bucket = Bucket(x, y);
                nodes[node] = new Node { Shape = shape, Next = heads[bucket] };
                heads[bucket] = node;
            }
    }

    void Unlink(PhysicsShape shape)
    {
        var cells = shape.Cells;
        if (cells.Count > MostCells)
        {
            wide.Remove(shape);
            return;
        }
        for (int y = cells.Bottom; y <= cells.Top; y++)
            for (int x = cells.Left; x <= cells.Right; x++)
            {
                ref int link = ref heads[Bucket(x, y)];
                while (nodes[link].Shape != shape) link = ref nodes[link].Next;
                int node = link;
                link = nodes[node].Next;
                nodes[node] = new Node { Next = free };
                free = node;
            }
    }

    int TakeNode()
    {
        if (free >= 0)
        {
            int node = free;
            free = nodes[node].Next;
            return node;
        }
        if (used == nodes.Length) Array.Resize(ref nodes, used * 2);
        return used++;
    }

    CellRange CellsOf(Vector2 min, Vector2 max) => new(Cell(min.X), Cell(min.Y), Cell(max.X), Cell(max.Y));

    // Far enough from the ends of int that a loop over cells always ends.
    int Cell(float at) => (int)Math.Clamp(MathF.Floor(at / cellSize), -1e9f, 1e9f);

    static int Bucket(int x, int y) => (x * 73856093 ^ y * 19349663) & (Buckets - 1);
}
