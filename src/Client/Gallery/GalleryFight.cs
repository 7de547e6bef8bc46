using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Two armies of puppets that never tire: whoever falls comes back at the rim of the field.</summary>
public sealed class GalleryFight : Component
{
    const int Shots = 80;

    readonly List<GalleryFighter> fighters = [];
    readonly List<GalleryShot> idleShots = [];
    readonly Collider[] near = new Collider[64];
    Random Random => Runtime.Clock.Random;

    [Bound] public int Count { get; set; } = 200;
    [Bound] public Rect Field { get; set; }
    [Bound] public Template Fighter { get; set; } = null!;
    [Bound] public Template Shot { get; set; } = null!;
    [Bound] public SkeletonData[] Heroes { get; set; } = null!;
    [Bound] public SkeletonData[] Monsters { get; set; } = null!;
    [Bound] public Text? Score { get; set; }

    int fallenHeroes, fallenMonsters;

    protected override void Created()
    {
        for (int i = 0; i < Count; i++)
        {
            int side = i % 2;
            var team = side == 0 ? Heroes : Monsters;
            var fighter = Fighter.Copy<GalleryFighter>(Object);
            fighters.Add(fighter);
            fighter.Join(this, side, team[i / 2 % team.Length], Field.Min + new Vector2(Random.NextSingle(), Random.NextSingle()) * Field.Size);
        }
        for (int i = 0; i < Shots; i++) idleShots.Add(Shot.Copy<GalleryShot>(Object));
    }

    /// <summary>A place at the edge where a side comes in: heroes (0) from the left, monsters (1) from the right.</summary>
    public Vector2 Entry(int side) =>
        new(side == 0 ? Field.X : Field.X + Field.Width, Field.Y + Random.NextSingle() * Field.Height);

    /// <summary>The nearest foe, if a way leads there; else a random one, or null if that one has fallen.</summary>
    public GalleryFighter? FoeOf(GalleryFighter fighter)
    {
        var at = fighter.Object.WorldPosition;
        int found = Runtime.Physics.OverlapCircle(at, 5, near, 1u << GalleryFighter.LayerOf(1 - fighter.Side));
        GalleryFighter? best = null;
        float shortest = float.MaxValue;
        for (int i = 0; i < found; i++)
        {
            var foe = near[i].Get<GalleryFighter>()!;
            float way = Vector2.DistanceSquared(foe.Object.WorldPosition, at);
            if (foe.IsFallen || way >= shortest) continue;
            (best, shortest) = (foe, way);
        }
        if (best != null && Runtime.Navigation.TryPathLength(at, best.Object.WorldPosition, out _)) return best;
        var other = fighters[Random.Next(fighters.Count / 2) * 2 + 1 - fighter.Side];
        return other.IsFallen ? null : other;
    }

    public void Shoot(GalleryFighter from, Vector2 at, Vector2 to)
    {
        if (idleShots.Count == 0) return;
        var shot = idleShots[^1];
        idleShots.RemoveAt(idleShots.Count - 1);
        shot.Fly(this, from.Side, at, to);
    }

    public void TakeBack(GalleryShot shot) => idleShots.Add(shot);

    public void CountFallen(int side)
    {
        if (side == 0) fallenHeroes++;
        else fallenMonsters++;
    }

    protected override void Started() => Every(ShowScore, 0, 1);

    void ShowScore()
    {
        if (Score != null) Score.Content = $"Fallen heroes {fallenHeroes}   monsters {fallenMonsters}";
    }
}
