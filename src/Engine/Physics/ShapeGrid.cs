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

    struct Node
    {
        public PhysicsShape? Shape;
        public int Next;
    }

    readonly float cellSize;
    readonly int[] heads = new int[Buckets];
    readonly List<PhysicsShape> shapes = [], wide = [];
    Node[] nodes = new Node[1024];
    PhysicsShape[] found = new PhysicsShape[64];
    int free = -1, used, mark, foundCount;

    public ShapeGrid(float cellSize)
    {
        this.cellSize = cellSize;
        Array.Fill(heads, -1);
    }

    public List<PhysicsShape> Shapes => shapes;

    public void Add(PhysicsShape shape)
    {
        shape.Slot = shapes.Count;
        shapes.Add(shape);
        Link(shape, CellsOf(shape.Min, shape.Max));
    }

    public void Remove(PhysicsShape shape)
    {
        Unlink(shape);
        var last = shapes[^1];
        shapes[shape.Slot] = last;
        last.Slot = shape.Slot;
        shapes.RemoveAt(shapes.Count - 1);
        shape.Slot = -1;
    }

    public void Moved(PhysicsShape shape)
    {
        var cells = CellsOf(shape.Min, shape.Max);
        if (cells == shape.Cells) return;
        Unlink(shape);
        Link(shape, cells);
    }

    /// <summary>Every shape whose bounds meet these, each once, in no order. Holds until the next call.</summary>
    public ReadOnlySpan<PhysicsShape> Near(Vector2 min, Vector2 max)
    {
        foundCount = 0;
        var cells = CellsOf(min, max);
        if (cells.Count > shapes.Count + MostCells)
        {
            foreach (var shape in shapes) Find(shape, min, max);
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
                    Find(shape, min, max);
                }
        foreach (var shape in wide) Find(shape, min, max);
        return found.AsSpan(0, foundCount);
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
