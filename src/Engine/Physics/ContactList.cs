namespace Mosslight.Engine;

public enum Touch { Enter, Stay, Exit }

/// <summary>
/// Remembers which shapes touch. Each pair knows whether it touches now and which of its shapes have been told so;
/// calls follow from these alone, so callbacks may end any pair at any time.
/// </summary>
sealed class ContactList
{
    struct Pair
    {
        public PhysicsShape A, B;
        public ulong Key; // both numbers: the shapes themselves lie all over the memory and are looked at only if need be
        public bool Touching, ToldA, ToldB;

        /// <summary>Whether there is nothing to tell: both sides know of the touch, and nobody listens to its going on.</summary>
        public bool IsQuiet;
    }

    // One bit for each changed shape, by the end of its number: most pairs are seen not to be concerned by these alone.
    readonly ulong[] changed = new ulong[16];

    Pair[] pairs = new Pair[256], merged = new Pair[256], found = new Pair[256];
    ulong[] keys = new ulong[256];
    int count, foundCount;

    public Action<PhysicsShape, PhysicsShape, Touch>? Told { get; set; }

    /// <summary>Tells whether new touches of a shape are held back. They are told as soon as this is false, if they last so long.</summary>
    public Func<PhysicsShape, bool>? IsHeld { get; set; }

    public void Begin()
    {
        foundCount = 0;
        Array.Clear(changed);
    }

    /// <summary>Notes that a shape has changed, so that what it touches has to be found anew in this step.</summary>
    public void Mark(PhysicsShape shape) => changed[shape.Id >> 6 & 15] |= 1ul << shape.Id;

    bool IsMarked(uint id) => (changed[id >> 6 & 15] >> (int)id & 1) != 0;

    /// <summary>Notes a pair that touches in this step; a is the older shape.</summary>
    public void Add(PhysicsShape a, PhysicsShape b)
    {
        if (foundCount == found.Length)
        {
            Array.Resize(ref found, foundCount * 2);
            Array.Resize(ref keys, foundCount * 2);
        }
        found[foundCount] = new Pair { A = a, B = b, Key = keys[foundCount] = (ulong)(uint)a.Id << 32 | (uint)b.Id, Touching = true };
        foundCount++;
    }

    public void Tell()
    {
        for (int i = 0; i < count; i++)
            if (!pairs[i].IsQuiet) Tell(ref pairs[i]);
        Forget();
    }

    /// <summary>Ends all touches of the shape, and tells both sides at once.</summary>
    public void End(PhysicsShape shape)
    {
        for (int i = 0; i < count; i++)
        {
            ref var pair = ref pairs[i];
            if (pair.Key >> 32 != (uint)shape.Id && (uint)pair.Key != (uint)shape.Id) continue;
            pair.Touching = false;
            Tell(ref pair);
        }
    }

    void Tell(ref Pair pair)
    {
        Tell(pair.A, pair.B, pair.Touching, ref pair.ToldA);
        Tell(pair.B, pair.A, pair.Touching, ref pair.ToldB);
        pair.IsQuiet = pair.Touching && pair.ToldA && pair.ToldB && !pair.A.HearsStay && !pair.B.HearsStay;
    }

    void Tell(PhysicsShape shape, PhysicsShape other, bool touching, ref bool told)
    {
        if (!touching && !told) return;
        var touch = !touching ? Touch.Exit : told ? Touch.Stay : Touch.Enter;
        if (touch == Touch.Enter && IsHeld?.Invoke(shape) == true) return;
        told = touching;
        if (touch == Touch.Stay && !shape.HearsStay) return;
        Told?.Invoke(shape, other, touch);
    }

    /// <summary>Brings the pairs up to date: those of changed shapes touch only if <see cref="Add"/> has noted them in this step.</summary>
    public void Merge()
    {
        Array.Sort(keys, found, 0, foundCount); // as the known pairs are, so that one walk is enough
        if (merged.Length < count + foundCount) merged = new Pair[(count + foundCount) * 2];
        int old = 0, made = 0;
        for (int i = 0; i < foundCount; i++)
        {
            while (old < count && pairs[old].Key < keys[i]) merged[made++] = Unfound(pairs[old++]);
            bool known = old < count && pairs[old].Key == keys[i];
            merged[made++] = found[i] with { ToldA = known && pairs[old].ToldA, ToldB = known && pairs[old].ToldB };
            if (known) old++;
        }
        while (old < count) merged[made++] = Unfound(pairs[old++]);
        // Old pairs would keep destroyed objects alive.
        Array.Clear(pairs, 0, count);
        Array.Clear(found, 0, foundCount);
        (pairs, merged, count) = (merged, pairs, made);
    }

    Pair Unfound(in Pair pair) =>
        (IsMarked((uint)(pair.Key >> 32)) || IsMarked((uint)pair.Key)) && (pair.A.IsChanged || pair.B.IsChanged)
            ? pair with { Touching = false, IsQuiet = false } : pair;

    void Forget()
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
            if (pairs[i].Touching) pairs[kept++] = pairs[i];
        Array.Clear(pairs, kept, count - kept);
        count = kept;
    }
}
