using Mosslight.Engine;

/// <summary>A part of a monster that hurts whoever it touches, once for each touch.</summary>
public class MonsterTrigger : Component
{
    public Action<GameActor>? TriggerEnter { get; set; }

    public void EnableShow(bool isShow) => Object.Active = isShow;

    protected override void ContactEnter(Collider other)
    {
        if (ActorManager.Instance.GetActor(other.Object.Id, out var actor)) TriggerEnter?.Invoke(actor);
    }
}
