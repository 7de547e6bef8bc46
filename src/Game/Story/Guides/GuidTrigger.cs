using Mosslight.Engine;

/// <summary>A place of the map that tells its key when a hero walks in.</summary>
public class GuidTrigger : GameBehaviour
{
    [Bound] string Key = "";
    [Bound] Signal<string> _event = new();

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is { ActorType: GameActor.Type.ROLE, IsSummon: false }) _event.Invoke(Key);
    }
}
