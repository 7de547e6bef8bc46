using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The attacks of one actor: a component of its picture. Its owner tells it what happens; the clips of its picture tell it when a blow
/// lands. <c>RoleSkill</c> and <c>MonsterSkill</c> derive from it, and from those one class for each hero or monster.
/// <para>To add one: read its values from the skill tables, handle the events in its puppet's clips, strike with
/// <see cref="CloseAttack(Vector2, float, int, bool, int)"/> or shoot with <see cref="BulletManager.Fire"/>, and name the class in the
/// template of the picture. Damage comes from the owner's <see cref="ActorAttribute.Critical"/>.</para>
/// </summary>
public abstract class ActorSkill : GameBehaviour
{
    /// <summary>The collision layers in which blows look for victims, one bit each.</summary>
    public int AttackLayer { get; set; }

    /// <summary>The only kind of actor that the blows hurt.</summary>
    public GameActor.Type AttackType { get; set; }

    /// <summary>The kind of weapon, such as "blunt", for actors whose clip names another: a mace is swung with the clip of a sword.</summary>
    [Bound] string _struck_with = "";

    /// <summary>The kind of weapon of the present blow. It decides which mark the hit leaves.</summary>
    protected string StruckWith { get => _struck_with != "" ? _struck_with : field; set; } = "";

    /// <summary>
    /// Reads the kind of weapon from an event of the actor's clip, and plays the weapon's sound. In ordinary attacks that is the event
    /// "AttackSwing", which comes so long before "AttackEffect" that the sound is loudest when the blow lands.
    /// </summary>
    protected void Notice(ClipEvent e)
    {
        if (e.Name == "Audio")
        {
            ZRAudio.Instance.PlayEffect(e.Text);
            return;
        }
        if (e.Text == "") return;
        StruckWith = e.Text;
        if (e.Name != "AttackEffect") BattleSounds.Swing(StruckWith);
    }

    // Called when a clip reaches its event "AttackStart", "AttackEffect" or "AttackEnd".
    public virtual void DoAttackStart() { }
    public virtual void DoAttackEffect(GameActor actor, int damage) { }
    public virtual void DoAttackEffect() { }
    public virtual void DoAttackEnd() { }

    /// <summary>Called when the owner has hit a victim, with the health that the victim has lost.</summary>
    public virtual void DamageEffect(int damage) { }

    /// <summary>Called when the owner's buffs have changed.</summary>
    public virtual void BuffUpdate() { }

    /// <summary>Breaks off the owner's blow or skill, for example because he is stunned or has to walk.</summary>
    public virtual void Interrupt() { }

    public virtual void Die() { }
    public virtual void Revive() { }
    public virtual void Pause() { }
    public virtual void Resume() { }

    /// <summary>Called when the owner was hit.</summary>
    /// <param name="isMiss">Whether the hit missed and has cost no health, see <see cref="GameActor.BeAttackMiss"/>.</param>
    public virtual void BeAttack(int damage, bool isMiss) { }

    /// <summary>Called when the owner has evaded a hit.</summary>
    public virtual void Evade() { }

    /// <summary>
    /// Strikes all foes round the target, or round the farthest point towards it that the distance allows. These hits are never critical.
    /// </summary>
    public virtual void CloseAttack(Vector2 self, Vector2 target, int damage, float distance, float radius, int buff) =>
        CloseAttack(CloseAttackPosition(self, target, distance), radius, damage, false, buff);

    /// <summary>Where a blow lands: on the target if it is within the distance, else that far in its direction.</summary>
    public virtual Vector2 CloseAttackPosition(Vector2 self, Vector2 target, float distance)
    {
        if (Vector2.Distance(self, target) < distance) return target;
        return Object.WorldPosition + Aim.Direction(self, target) * distance;
    }

    /// <summary>Strikes all foes in a circle, and puts the buff of this number on them if it is above 0.</summary>
    public virtual void CloseAttack(Vector2 position, float radius, int damage, bool isCritical, int buff)
    {
        foreach (var actor in ActorManager.Instance.ActorInCircle(position, radius, AttackLayer))
        {
            DoDamage(actor, damage, isCritical);
            if (buff > 0) DoBuff(actor, buff, damage);
        }
    }

    /// <summary>Hits one foe without healing the attacker. False for actors whom the attacker cannot hurt.</summary>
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
