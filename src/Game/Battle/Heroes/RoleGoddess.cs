using Mosslight.Engine;

/// <summary>The statue that the heroes defend. It has no defence: every hit costs it the full damage.</summary>
public class RoleGoddess : GameActor
{
    [Bound] HealthBar _life_progress = null!;

    readonly HealthRecord life = new();

    /// <summary>Called after every hit that leaves the statue no life.</summary>
    public System.Action? ActionDie { get; set; }

    protected override void Created()
    {
        base.Created();
        ActorType = Type.ROLE;
    }

    public void InitLife(int full)
    {
        life.Fill(full);
        _life_progress.Share = 1;
    }

    public override int BeAttack(int damage, bool isCritical, string struckWith = "")
    {
        life.Deduct(damage);
        _life_progress.Share = life.Share;
        if (life.IsEmpty) ActionDie?.Invoke();
        return 0;
    }
}
