using Mosslight.Engine;

/// <summary>A place of the map whose story begins when the team's leader comes by.</summary>
public abstract class StoryTrigger : GameBehaviour
{
    protected abstract void LeaderPasses();

    protected override void ContactEnter(Collider other) => Touched(other);
    protected override void ContactExit(Collider other) => Touched(other);

    void Touched(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is RoleCon { ActorType: GameActor.Type.ROLE, IsLeader: true })
            LeaderPasses();
    }
}
