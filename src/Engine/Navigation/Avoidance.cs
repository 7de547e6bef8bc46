using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// Steers walkers around each other. Every neighbour forbids the velocities that would lead to a collision soon:
/// half of the plane of all velocities. The walker takes the allowed velocity nearest to the one it wants.
/// Two who meet both give way, to the same side, so that they do not block each other again.
/// </summary>
sealed class Avoidance
{
    const float Horizon = 0.8f;   // seconds to look ahead
    const float PushShare = 0.5f; // of an overlap, undone in each step
    const float Sight = 3;
    const int MostNeighbours = 10;

    struct Seen
    {
        public int Walker;
        public Vector2 Position, Velocity;
        public float Radius;
        public int Priority;
        public bool Idle, Passive, IsKnown;

        /// <summary>Whether this walker, or one near by, is not at rest.</summary>
        public bool IsStirred;
    }

    /// <summary>One half of all velocities: those whose part along the normal is at least <see cref="Least"/> are allowed.</summary>
    struct Limit
    {
        public Vector2 Normal;
        public float Least, Push;
    }

    readonly Limit[] limits = new Limit[MostNeighbours];
    readonly int[] nearest = new int[MostNeighbours];
    readonly float[] distances = new float[MostNeighbours];
    readonly List<int> awake = [];
    List<NavWalker> walkers = [];
    Seen[] seen = [];
    int[] slots = [];
    int count;
    float widest;

    /// <summary>Notes where all walkers are, sorted from left to right, so that neighbours stand near each other in the list.</summary>
    public void Look(List<NavWalker> all)
    {
        walkers = all;
        awake.Clear();
        if (count != all.Count) Renumber(all.Count);
        for (int i = 0; i < count; i++)
        {
            int number = seen[i].Walker, at = i;
            var walker = all[number];
            seen[i].IsStirred = false;
            if (walker.IsAtRest && seen[i].IsKnown && (i == 0 || seen[i - 1].Position.X <= seen[i].Position.X)) continue;
            if (!walker.IsAtRest) awake.Add(number);
            float x = walker.Position.X;
            // The order hardly changes from step to step: next to nothing is left to sort.
            for (; at > 0 && seen[at - 1].Position.X > x; at--)
            {
                seen[at] = seen[at - 1];
                slots[seen[at].Walker] = at;
            }
            slots[number] = at;
            widest = MathF.Max(widest, walker.Radius);
            seen[at] = new Seen
            {
                Walker = number,
                Position = walker.Position, Velocity = walker.Velocity, Radius = walker.Radius, Priority = walker.Priority,
                Idle = walker.IsStopped || !walker.HasPath, Passive = walker.Avoidance == AvoidanceQuality.None,
                IsKnown = true,
            };
        }
        foreach (int number in awake) Stir(slots[number]);
    }

    public bool IsStirred(int index) => seen[slots[index]].IsStirred;

    void Stir(int slot)
    {
        var at = seen[slot].Position;
        for (int i = slot; i >= 0 && at.X - seen[i].Position.X <= Sight; i--) Stir(ref seen[i], at);
        for (int i = slot + 1; i < count && seen[i].Position.X - at.X <= Sight; i++) Stir(ref seen[i], at);
    }

    /// <summary>Forgets what is known of the walkers, because they have other numbers now.</summary>
    public void Forget() => count = -1;

    static void Stir(ref Seen other, Vector2 by) => other.IsStirred |= Vector2.DistanceSquared(other.Position, by) <= Sight * Sight;

    void Renumber(int walkerCount)
    {
        count = walkerCount;
        widest = 0;
        if (seen.Length < count) (seen, slots) = (new Seen[count * 2], new int[count * 2]);
        for (int i = 0; i < count; i++) seen[i] = new Seen { Walker = i };
    }

    /// <summary>The velocity nearest to the wanted one with which the walker runs into nobody.</summary>
    public Vector2 Steer(int index, Vector2 wanted)
    {
        var walker = walkers[index];
        ref readonly var self = ref seen[slots[index]];
        int neighbours = FindNeighbours(slots[index]), limited = 0;
        for (int i = 0; i < neighbours; i++)
        {
            ref readonly var other = ref seen[nearest[i]];
            if (IsPlaceTaken(walker, walkers[other.Walker], distances[i]))
            {
                walker.Rest();
                wanted = default;
            }
            float share = Share(self, other, distances[i]);
            if (share == 0) continue;
            limits[limited] = LimitFor(self, other, share);
            if (limits[limited].Least > -walker.Speed) limited++; // else no velocity that this walker can have breaks it
        }
        return limited == 0 ? wanted : Solve(wanted, walker.Speed, limited, 4 + 4 * (int)walker.Avoidance);
    }

    /// <summary>Finds the neighbours that matter at least as much as this walker, nearest first. The others give way by themselves.</summary>
    int FindNeighbours(int slot)
    {
        int found = 0;
        float x = seen[slot].Position.X;
        for (int i = slot - 1; i >= 0 && x - seen[i].Position.X <= Sight; i--) Consider(slot, i, ref found);
        for (int i = slot + 1; i < count && seen[i].Position.X - x <= Sight; i++) Consider(slot, i, ref found);
        return found;
    }

    void Consider(int slot, int other, ref int found)
    {
        float distance = Vector2.DistanceSquared(seen[other].Position, seen[slot].Position);
        if (distance > Sight * Sight || seen[other].Priority > seen[slot].Priority) return;
        if (found == MostNeighbours && distance >= distances[^1]) return;
        int at = found < MostNeighbours ? found++ : found - 1;
        for (; at > 0 && distances[at - 1] > distance; at--)
        {
            distances[at] = distances[at - 1];
            nearest[at] = nearest[at - 1];
        }
        distances[at] = distance;
        nearest[at] = other;
    }

    /// <summary>
    /// The share of the evasion that falls to this walker. One that stands still keeps standing, unless somebody comes who
    /// is more important or gives way to nobody.
    /// </summary>
    static float Share(in Seen self, in Seen other, float distanceSquared)
    {
        if (other.Priority < self.Priority || other.Passive) return 1;
        float reach = self.Radius + other.Radius;
        if (distanceSquared < reach * reach) return 0.5f;
        if (self.Idle) return 0;
        return other.Idle ? 1 : 0.5f;
    }

    /// <summary>
    /// Whether a walker may stop here, because it touches another that wants the same place, and the other has stopped nearer to it
    /// or this one is almost there. So a crowd sent to one point settles around it instead of fighting for it.
    /// </summary>
    static bool IsPlaceTaken(NavWalker walker, NavWalker other, float distanceSquared)
    {
        if (walker.IsStopped || !walker.HasPath || !other.HasPath) return false;
        float reach = walker.Radius + other.Radius, touch = reach * 1.2f;
        var goal = walker.Destination;
        if (distanceSquared > touch * touch || Vector2.DistanceSquared(goal, other.Destination) > reach * reach) return false;
        float left = Vector2.DistanceSquared(walker.Position, goal);
        return left < walker.Radius * walker.Radius || other.IsArrived && Vector2.DistanceSquared(other.Position, goal) < left;
    }

    /// <summary>
    /// Relative to the other walker, the velocities that collide within the horizon form a cone with a round tip.
    /// The limit lies where the present velocity would leave that cone by the shortest change.
    /// </summary>
    static Limit LimitFor(in Seen self, in Seen other, float share)
    {
        Vector2 apart = other.Position - self.Position, velocity = self.Velocity - other.Velocity;
        float reach = self.Radius + other.Radius, distance = apart.LengthSquared();
        var fromTip = velocity - apart / Horizon;
        float along = Vector2.Dot(fromTip, apart);

        Vector2 normal, change;
        if (distance <= reach * reach)
        {
            // Too late to turn: come no closer, and leave the rest to the push.
            normal = Away(apart, self.Walker < other.Walker);
            change = -normal * Vector2.Dot(velocity, normal);
        }
        else if (along < 0 && along * along > reach * reach * fromTip.LengthSquared())
        {
            float length = fromTip.Length();
            normal = fromTip / length;
            change = normal * (reach / Horizon - length);
        }
        else
        {
            // The sides of the cone touch a circle of the common reach around the other.
            float side = MathF.Sqrt(distance - reach * reach), turn = Geometry.Cross(apart, fromTip) > 0 ? reach : -reach;
            var edge = new Vector2(apart.X * side - apart.Y * turn, apart.X * turn + apart.Y * side) / distance;
            normal = turn > 0 ? new(-edge.Y, edge.X) : new(edge.Y, -edge.X);
            change = -normal * Vector2.Dot(velocity, normal);
        }
        return new Limit { Normal = normal, Least = Vector2.Dot(self.Velocity + change * share, normal) };
    }

    /// <summary>The direction away from another walker. Two on the very same spot part sideways, each to its own side.</summary>
    static Vector2 Away(Vector2 apart, bool older)
    {
        float distance = apart.Length();
        return distance > 1e-5f ? -apart / distance : older ? Vector2.UnitX : -Vector2.UnitX;
    }

    /// <summary>How far to move away in this step from neighbours who stand too close, but for less important ones.</summary>
    public Vector2 Push(int index)
    {
        int slot = slots[index];
        float x = seen[slot].Position.X, reach = MathF.Min(Sight, seen[slot].Radius + widest);
        Vector2 push = default;
        for (int i = slot - 1; i >= 0 && x - seen[i].Position.X <= reach; i--) push += Push(seen[slot], seen[i]);
        for (int i = slot + 1; i < count && seen[i].Position.X - x <= reach; i++) push += Push(seen[slot], seen[i]);
        return push;
    }

    static Vector2 Push(in Seen self, in Seen other)
    {
        var apart = other.Position - self.Position;
        float reach = self.Radius + other.Radius, distance = apart.LengthSquared();
        if (distance >= reach * reach || other.Priority > self.Priority) return default;
        return Away(apart, self.Walker < other.Walker) * ((reach - MathF.Sqrt(distance)) * PushShare * Share(self, other, distance));
    }

    /// <summary>
    /// Finds the allowed velocity nearest to the wanted one. Each limit, and the greatest speed, pushes just as hard as it must
    /// while the others push too. A few rounds come close enough.
    /// </summary>
    Vector2 Solve(Vector2 wanted, float speed, int count, int rounds)
    {
        Vector2 velocity = wanted, excess = default;
        for (int round = 0; round < rounds; round++)
        {
            var before = velocity;
            for (int i = 0; i < count; i++)
            {
                ref var limit = ref limits[i];
                float push = MathF.Max(0, limit.Push + limit.Least - Vector2.Dot(velocity, limit.Normal));
                velocity += limit.Normal * (push - limit.Push);
                limit.Push = push;
            }
            var free = velocity + excess;
            float length = free.Length();
            velocity = length > speed ? free * (speed / length) : free;
            excess = free - velocity;
            if (Vector2.DistanceSquared(before, velocity) < 1e-6f) break;
        }
        return velocity;
    }
}
