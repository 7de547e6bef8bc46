namespace Mosslight.Engine;

/// <summary>Which of the 32 layers may touch which. At first everybody meets everybody.</summary>
public sealed class LayerMatrix
{
    readonly uint[] meets = new uint[32];

    public LayerMatrix() => Array.Fill(meets, uint.MaxValue);

    /// <summary>Set by every change, for whoever remembers what came out of the matrix.</summary>
    internal bool IsNew { get; set; }

    public bool this[int a, int b]
    {
        get => (meets[a] >> b & 1) != 0;
        set
        {
            Set(a, b, value);
            Set(b, a, value);
            IsNew = true;
        }
    }

    /// <summary>Those that may touch a layer, one bit each.</summary>
    internal uint Meeting(int layer) => meets[layer];

    void Set(int layer, int other, bool value)
    {
        uint bit = 1u << other;
        meets[layer] = value ? meets[layer] | bit : meets[layer] & ~bit;
    }
}
