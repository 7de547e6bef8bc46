using Mosslight.Engine;

/// <summary>
/// An area on the map that calls a method when a hero walks into it. The template names the method, and the key that it is called with.
/// </summary>
public class GuidTrigger : GameBehaviour
{
    [Bound] string Key = "";
    [Bound] Signal<string> _event = new();

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is { ActorType: GameActor.Type.ROLE, IsSummon: false }) _event.Invoke(Key);
    }
}
