/// <summary>The pieces laid out to be forged into one better piece: three of a kind.</summary>
public sealed class ComposePicks
{
    public const int Needed = 3;

    readonly int[] places = new int[Needed];

    /// <summary>The kind of the first piece, which the others must share.</summary>
    public int Kind { get; private set; }
    public int Count { get; private set; }
    public bool IsReady => Count == Needed;

    /// <summary>The ID of the piece at a place; 0 for none.</summary>
    public int this[int place] => places[place];

    public bool Has(int piece) => Array.IndexOf(places, piece) >= 0;

    /// <summary>Whether a piece of that kind may be added.</summary>
    public bool Fits(int kind) => Count == 0 || kind == Kind;

    /// <summary>Takes a piece back, or lays it on the first bare place. Nothing happens when it does not fit.</summary>
    public void Toggle(int piece, int kind)
    {
        int place = Array.IndexOf(places, piece);
        if (place >= 0)
        {
            places[place] = 0;
            Count--;
        }
        else if (!IsReady && Fits(kind))
        {
            places[Array.IndexOf(places, 0)] = piece;
            Kind = kind;
            Count++;
        }
    }

    public void Clear()
    {
        Array.Clear(places);
        Count = 0;
    }

    public List<int> ToList() => [.. places.Where(static piece => piece != 0)];
}
