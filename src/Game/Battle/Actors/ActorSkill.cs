using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The attacks of one actor: a component of its picture. Its owner tells it what happens; the clips of its picture tell it when a blow
/// lands. <c>RoleSkill</c> and <c>MonsterSkill</c> derive from it, and from those one class for each hero or monster.
/// <para>To add one: read its numbers from the skill tables, answer the clip events that its puppet has, strike with
/// <see cref="CloseAttack(Vector2, float, int, bool, int)"/> or shoot with <see cref="BulletManager.Fire"/>, and name the class in the
/// template of the picture. Damage comes from the owner's <see cref="ActorAttribute.Critical"/>.</para>
/// </summary>
public abstract class ActorSkill : GameBehaviour
{
    /// <summary>The layers that blows search; like <see cref="AttackType"/>, the owner's.</summary>
    public int AttackLayer { get; set; }

    /// <summary>The only kind that is hurt.</summary>
    public GameActor.Type AttackType { get; set; }

    /// <summary>For weapons that the clip does not know: a mace swings like a sword.</summary>
    [Bound] string _struck_with = "";

    /// <summary>What the present blow is struck with, for <see cref="GameActor.BeAttack"/>.</summary>
    protected string StruckWith { get => _struck_with != "" ? _struck_with : field; set; } = "";

    /// <summary>Takes from a clip what its blows are struck with, and lets them be heard: a plain one when it begins.</summary>
    protected void Notice(ClipEvent e, ActorModel picture)
    {
        if (e.Name == "Audio")
        {
            ZRAudio.Instance.PlayEffect(e.Text);
            return;
        }
        if (e.Text != "") StruckWith = e.Text;
        if (e.Name == "AttackStart") BattleSounds.Swing(_struck_with != "" ? _struck_with : picture.StrikesWith);
        else if (e.Text != "" && e.Name != "AttackEffect") BattleSounds.Swing(StruckWith);
    }

    // What the owner and the clips tell.
    public virtual void DoAttackStart() { }
    public virtual void DoAttackEffect(GameActor actor, int damage) { }
    public virtual void DoAttackEffect() { }
    public virtual void DoAttackEnd() { }

    /// <summary>Is told what its hits have cost the victims.</summary>
    public virtual void DamageEffect(int damage) { }

    /// <summary>The owner's buffs have changed.</summary>
    public virtual void BuffUpdate() { }

    /// <summary>The owner can no longer act: whatever it is doing ends.</summary>
    public virtual void Interrupt() { }

    public virtual void Die() { }
    public virtual void Revive() { }
    public virtual void Pause() { }
    public virtual void Resume() { }

    /// <summary>The owner was hit for so much.</summary>
    /// <param name="isMiss">Something swallowed the hit.</param>
    public virtual void BeAttack(int damage, bool isMiss) { }

    /// <summary>The owner evaded a hit.</summary>
    public virtual void Evade() { }

    /// <summary>Strikes everybody round a point that lies towards the target, at most so far away. Never shows as critical.</summary>
    public virtual void CloseAttack(Vector2 self, Vector2 target, int damage, float distance, float radius, int buff) =>
        CloseAttack(CloseAttackPosition(self, target, distance), radius, damage, false, buff);

    /// <summary>The target itself when it is near enough, else the point as far towards it as one can reach.</summary>
    public virtual Vector2 CloseAttackPosition(Vector2 self, Vector2 target, float distance)
    {
        if (Vector2.Distance(self, target) < distance) return target;
        return Object.WorldPosition + Aim.Direction(self, target) * distance;
    }

    /// <summary>Strikes everybody in a circle, with a buff if it is above 0.</summary>
    public virtual void CloseAttack(Vector2 position, float radius, int damage, bool isCritical, int buff)
    {
        foreach (var actor in ActorManager.Instance.ActorInCircle(position, radius, AttackLayer))
        {
            DoDamage(actor, damage, isCritical);
            if (buff > 0) DoBuff(actor, buff, damage);
        }
    }

    /// <summary>One hit whose cost the caller uses himself: it does not heal the attacker.</summary>
    public virtual bool DoDamage(GameActor? actor, int damage, bool isCritical, out int dealt)
    {
        dealt = 0;
        if (!IsFoe(actor)) return false;
        dealt = actor!.BeAttack(damage, isCritical, StruckWith);
        return true;
    }

    public virtual void DoDamage(GameActor? actor, int damage, bool isCritical)
    {
        if (IsFoe(actor)) DamageEffect(actor!.BeAttack(damage, isCritical, StruckWith));
    }

    public virtual void DoBuff(GameActor? actor, int buff, int damage)
    {
        if (IsFoe(actor)) actor!.DoBuff(buff, damage);
    }

    bool IsFoe(GameActor? actor) => actor.Alive() && actor.ActorType == AttackType;
}
