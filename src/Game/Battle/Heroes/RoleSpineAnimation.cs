using System.Numerics;

/// <summary>
/// The picture of a hero. Its clips are 0 blow, 1 death, 2 gathering, 3 standing, 4 walking, and from 5 on those of his skills. The clips
/// for gathering also draw the tool.
/// </summary>
public class RoleSpineAnimation : ActorModel
{
    const string Axe = "gather_axe";

    /// <summary>Whether the hero stands where he was sent. Then he does not look as if he walked when others push him.</summary>
    public bool IsAtDestination { get; private set; }

    protected override int DieIndex => 1;
    protected override int IdleIndex => 3;
    protected override int MoveIndex => 4;

    public void Gather(DataMapResourceType type)
    {
        IsInAttack = true;
        Play(2, false);
        if (type == DataMapResourceType.Tree) SpineAnimation.Play(Axe, false);
    }

    public void AtDestination()
    {
        IsAtDestination = true;
        if (CurrentIndex != MoveIndex) PlayIdle(); // else he takes his last steps
    }

    public void SetNotAtDestination() => IsAtDestination = false;

    public override void UpdateMove(Vector2 velocity)
    {
        if (!IsAtDestination || CurrentIndex == MoveIndex) base.UpdateMove(velocity);
    }
}
