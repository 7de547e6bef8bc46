using System.Numerics;
using Mosslight.Engine;

/// <summary>Drags actors to one point, so that all of them arrive at the same time.</summary>
public sealed class Pull
{
    struct Pulled
    {
        public GameActor Actor;
        public Vector2 Start;

        /// <summary>
        /// After how many seconds of the pull a slowed hero last walked, 0 for all others; and how fast the actor must move from the start of the
        /// pull to arrive in time, in units a second.
        /// </summary>
        public float Since, Speed;
        public bool IsSlowed;
    }

    readonly List<Pulled> actors = [];
    Vector2 end;
    float time, used;

    /// <summary>Whether the pull also drags actors who are dead or can't be moved otherwise.</summary>
    public bool MovesAll { get; init; }

    /// <summary>Whether a weak pull, of less than one unit a second, only slows down heroes who are walking. A stronger one drags them.</summary>
    public bool SlowsWalkers { get; init; }

    public bool IsOver => used >= time;

    public void Begin(List<GameActor> who, Vector2 to, float seconds)
    {
        Release();
        (end, time, used) = (to, seconds, 0);
        if (seconds <= 0) return;
        foreach (var actor in who)
            actors.Add(new() { Actor = actor, Start = actor.WorldPosition, Speed = Vector2.Distance(actor.WorldPosition, to) / seconds });
    }

    public void Step(float seconds)
    {
        if (IsOver) return;
        used += seconds;
        if (IsOver)
        {
            Release();
            return;
        }
        for (int i = 0; i < actors.Count; i++)
        {
            var pulled = actors[i];
            if (!pulled.Actor.Alive()) continue;
            if (SlowsWalkers && pulled.Actor is BattleActor { ActorType: GameActor.Type.ROLE } hero) Hold(ref pulled, hero);
            if (!pulled.IsSlowed && (MovesAll || pulled.Actor is { IsDie: false, IsActorCanMove: true }))
                pulled.Actor.Push(Vector2.Lerp(pulled.Start, end, (used - pulled.Since) / (time - pulled.Since)));
            actors[i] = pulled;
        }
    }

    /// <summary>Lets go of all actors that are being dragged.</summary>
    public void Release()
    {
        foreach (var pulled in actors)
            if (pulled.IsSlowed && pulled.Actor is BattleActor hero && hero.Alive()) hero.MoveCon.UpdateSpeedScale(hero.Attribute.MoveSpeed);
        actors.Clear();
        used = time;
    }

    void Hold(ref Pulled pulled, BattleActor hero)
    {
        const string walking = "move";
        bool isSlowed = pulled.Speed < 1 && !hero.IsDie && hero.ReturnName == walking;
        if (isSlowed)
        {
            hero.MoveCon.UpdateSpeedScale(hero.Attribute.MoveSpeed * (1 - pulled.Speed));
            // Should he stop, he is dragged from where he stands then.
            (pulled.Start, pulled.Since) = (hero.WorldPosition, used);
        }
        else if (pulled.IsSlowed) hero.MoveCon.UpdateSpeedScale(hero.Attribute.MoveSpeed);
        pulled.IsSlowed = isSlowed;
    }
}
