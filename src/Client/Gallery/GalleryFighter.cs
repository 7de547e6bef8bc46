using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>A fighter of <see cref="GalleryFight"/>: walks up to a foe, strikes or shoots, is hurt, falls and returns.</summary>
public sealed class GalleryFighter : Component
{
    const float Melee = 1, Range = 4.5f, FlashTime = 0.12f, BarWidth = 0.8f, Rim = 0.04f;
    const int Health = 60, ThinkEvery = 24;
    static readonly Colour Flash = Colour.White.WithAlpha(0.85f);

    GalleryFight fight = null!;
    GalleryFighter? foe;
    float flash, away;
    int health, think;
    bool striking, shoots;
    Vector2 muzzle;

    [Bound] Skeleton body = null!;
    [Bound] SkeletonRenderer picture = null!;
    [Bound] NavAgent agent = null!;
    [Bound] CircleCollider reach = null!;
    [Bound] SceneObject bar = null!;
    [Bound] LineRenderer frame = null!;
    [Bound] LineRenderer fill = null!;

    public int Side { get; private set; }
    public bool IsFallen => health <= 0;

    /// <summary>The object layer of the heroes (0) or the monsters (1). They differ, so that a search for foes finds no friends.</summary>
    public static int LayerOf(int side) => 20 + side;

    public void Join(GalleryFight joined, int side, SkeletonData puppet, Vector2 at)
    {
        (fight, Side, Object.Layer) = (joined, side, LayerOf(side));
        body.Puppet = puppet;
        body.Event += Told;
        body.Completed += Ended;
        shoots = puppet.Recipe.Attack is "shot" or "burst" || puppet.Recipe.Parts.GetValueOrDefault("weapon") is { } weapon
            && (weapon.Contains("bow") || weapon.Contains("staff") || weapon.Contains("gun") || weapon.Contains("wand"));
        muzzle = (puppet.Recipe.MuzzleOf("attack") ?? new(60, 60)) * puppet.WorldScale;
        bar.Position = new(0, puppet.Recipe.Top * puppet.WorldScale + 0.12f);
        frame.SetPoints([new(-BarWidth / 2 - Rim, 0), new(BarWidth / 2 + Rim, 0)]);
        fill.SetPoints([new(-BarWidth / 2, 0), new(BarWidth / 2, 0)]);
        fill.Colour = Colour.Parse(side == 0 ? "#58C95C" : "#F2554E");
        think = Object.Id % ThinkEvery;
        agent.Priority = 30 + Object.Id % 40;
        Enter(at);
    }

    void Enter(Vector2 at)
    {
        agent.Warp(at);
        (striking, foe, health) = (false, null, Health);
        bar.Active = reach.Enabled = true;
        ShowHealth();
        body.Play("idle", true);
    }

    protected override void Step()
    {
        if (flash > 0)
        {
            flash -= Runtime.Clock.Delta;
            picture.Fill = flash > 0 ? Flash : default;
        }
        if (away > 0 && (away -= Runtime.Clock.Delta) <= 0) Enter(fight.Entry(Side));
        if (IsFallen || striking || ++think % ThinkEvery != 0 && foe is { IsFallen: false }) return;
        if (foe is null or { IsFallen: true } || think % (ThinkEvery * 4) == 0) foe = fight.FoeOf(this);
        if (foe == null) return;
        var at = foe.Object.WorldPosition;
        body.ScaleX = at.X < Object.WorldPosition.X ? -1 : 1;
        float distance = shoots ? Range : Melee;
        if (Vector2.DistanceSquared(at, Object.WorldPosition) <= distance * distance)
        {
            agent.Warp(Object.WorldPosition);
            striking = body.Play("attack", false);
        }
        else
        {
            agent.Destination = at;
            if (body.Current != "move") body.Play("move", true);
        }
    }

    void Told(ClipEvent e)
    {
        if (e.Name != "AttackEffect" || foe is not { IsFallen: false }) return;
        if (shoots) fight.Shoot(this, Object.WorldPosition + muzzle * new Vector2(body.ScaleX, 1), foe.Object.WorldPosition + new Vector2(0, 0.4f));
        else foe.Hurt(12);
    }

    void Ended(string clip)
    {
        if (clip == "attack")
        {
            striking = false;
            body.Play("idle", true);
        }
        else if (clip == "die") away = 1;
    }

    public void Hurt(int damage)
    {
        if (IsFallen) return;
        health -= damage;
        flash = FlashTime;
        ShowHealth();
        if (!IsFallen) return;
        bar.Active = reach.Enabled = false;
        agent.Warp(Object.WorldPosition);
        body.Play("die", false);
        fight.CountFallen(Side);
    }

    void ShowHealth() => fill.SetPoint(1, new(BarWidth * (Math.Max(0, health) / (float)Health - 0.5f), 0));
}
