using Mosslight.Engine;

/// <summary>A place on the map that passes its key on when a hero walks into it. The template names the method that receives the key.</summary>
public class GuidTrigger : GameBehaviour
{
    [Bound] string Key = "";
    [Bound] Signal<string> _event = new();

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor) && actor is { ActorType: GameActor.Type.ROLE, IsSummon: false }) _event.Invoke(Key);
    }
}
