using Mosslight.Engine;

/// <summary>The statue that the heroes defend. It takes every hit as it comes.</summary>
public class RoleGoddess : GameActor
{
    [Bound] HealthBar _life_progress = null!;

    readonly HealthRecord life = new();

    /// <summary>Called with every hit that leaves it no life.</summary>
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
