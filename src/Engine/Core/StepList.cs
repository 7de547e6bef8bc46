namespace Mosslight.Engine;

/// <summary>
/// The components that take part in one stage of the frame, in the order they joined. They may come and go while the
/// list is walked: who leaves is skipped at once, who joins waits for the next frame.
/// </summary>
sealed class StepList(Func<Component, int> slotOf, Action<Component, int> setSlot)
{
    readonly List<Component?> items = [];
    int holes;

    public int Length => items.Count;
    public Component? this[int index] => items[index];

    public void Add(Component c)
    {
        if (slotOf(c) >= 0) return;
        setSlot(c, items.Count);
        items.Add(c);
    }

    public void Remove(Component c)
    {
        int slot = slotOf(c);
        if (slot < 0) return;
        items[slot] = null;
        setSlot(c, -1);
        holes++;
    }

    /// <summary>Closes the gaps that components have left. Must not be called while the list is walked.</summary>
    public void Compact()
    {
        if (holes == 0) return;
        int kept = 0;
        for (int i = 0; i < items.Count; i++)
            if (items[i] is { } c)
            {
                setSlot(c, kept);
                items[kept++] = c;
            }
        items.RemoveRange(kept, items.Count - kept);
        holes = 0;
    }
}
