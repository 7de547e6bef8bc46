namespace Mosslight.Engine;

/// <summary>Which of the 32 layers may touch which. At first everybody meets everybody.</summary>
public sealed class LayerMatrix
{
    readonly uint[] meets = new uint[32];

    public LayerMatrix() => Array.Fill(meets, uint.MaxValue);

    /// <summary>Whether the matrix has changed since the last step, so that contacts have to be found anew.</summary>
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

    /// <summary>The layers that may touch this one, one bit each.</summary>
    internal uint Meeting(int layer) => meets[layer];

    void Set(int layer, int other, bool value)
    {
        uint bit = 1u << other;
        meets[layer] = value ? meets[layer] | bit : meets[layer] & ~bit;
    }
}
