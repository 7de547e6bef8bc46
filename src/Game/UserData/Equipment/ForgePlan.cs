/// <summary>
/// Works out what a heap of equipment becomes when three pieces of a kind are forged into one of the next kind, over and over, until
/// nothing is left to forge. Pieces that are forged and used up again are only counted, never made.
/// </summary>
public sealed class ForgePlan
{
    const int Needed = 3;

    sealed class Group(int id)
    {
        public int ID => id;
        public int Made;

        /// <summary>How many new pieces of this kind the current round has left over. They can be used up from the next round on.</summary>
        public int Fresh;

        /// <summary>The last round in which pieces of this kind were forged. <see cref="Products"/> lists the latest kinds first.</summary>
        public int Round;
        public readonly Queue<int> Owned = [];
        public int Count => Made + Owned.Count;
    }

    readonly Func<int, int> next;
    readonly List<Group> groups = [];

    /// <param name="next">Tells the kind that three pieces of a kind are forged into; below 1 for a kind that can't be forged.</param>
    public ForgePlan(Func<int, int> next) => this.next = next;

    /// <summary>The instance numbers of the player's pieces that are used up.</summary>
    public List<int> Consumed { get; } = [];

    /// <summary>The kinds of the new pieces, one entry for each.</summary>
    public List<int> Products { get; } = [];

    /// <summary>How often three pieces of a kind were forged into one of the next, by the kind that was used up.</summary>
    public Dictionary<int, int> Forged { get; } = [];

    public void Add(int instance, int kind) => Find(kind).Owned.Enqueue(instance);

    public void Work()
    {
        bool isForged;
        int round = 0;
        do
        {
            round++;
            isForged = false;
            for (int i = 0; i < groups.Count; i++) isForged |= Forge(groups[i]);
            foreach (var group in groups)
            {
                if (group.Fresh == 0) continue;
                (group.Made, group.Fresh, group.Round) = (group.Made + group.Fresh, 0, round);
            }
        }
        while (isForged);
        foreach (var group in groups.OrderByDescending(static group => group.Round))
            for (int i = 0; i < group.Made; i++) Products.Add(group.ID);
    }

    bool Forge(Group group)
    {
        int kind = group.ID, number = group.Count / Needed * Needed;
        if (number == 0 || next(kind) < 1) return false;
        int taken = Math.Min(group.Made, number);
        group.Made -= taken;
        for (; taken < number; taken++) Consumed.Add(group.Owned.Dequeue());
        // New pieces are forged on among themselves before any that the player has already are taken for it.
        for (; number >= Needed && next(kind) > 0; kind = next(kind))
        {
            Find(kind).Fresh += number % Needed;
            number /= Needed;
            Forged[kind] = Forged.GetValueOrDefault(kind) + number;
        }
        Find(kind).Fresh += number;
        return true;
    }

    Group Find(int kind)
    {
        var group = groups.Find(group => group.ID == kind);
        if (group == null) groups.Add(group = new(kind));
        return group;
    }
}
