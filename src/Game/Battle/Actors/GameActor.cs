using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Whatever can be hit in a battle: heroes, monsters, statues, trees and ores. It has every member that damage, buffs, skills, bullets and
/// relics use on an actor, but most of them do nothing here. Actors that fight derive from <see cref="BattleActor"/>, which fills them in;
/// a thing that only takes hits derives from this class and overrides <see cref="BeAttack"/>.
/// </summary>
public abstract class GameActor : GameBehaviour
{
    /// <summary>The kinds of actors. Each attack can hurt only one of them.</summary>
    public enum Type
    {
        ROLE = 1,
        MONSTER = 2,
        MAP_RESOURCE = 3,
    }

    /// <summary>
    /// The data of an event that reports damage to an actor who cannot lose health. Each actor posts the same object again and again: copy it
    /// to keep it.
    /// </summary>
    public sealed class ActorTypeAndDamage
    {
        public Type ActorType;
        public int Damage;
    }

    /// <summary>The collision layers in which the actor's attacks look for victims, one bit each.</summary>
    [Bound] public int AttackLayer { get; set; }

    /// <summary>The only kind of actor that this actor's attacks hurt.</summary>
    [Bound] public Type AttackType { get; set; }

    [Bound] public Type ActorType { get; set; }

    /// <summary>How many attacks the actor has made so far.</summary>
    public int AttackCount { get; set; }

    public bool IsDie { get; set; }
    public bool IsInFog { get; set; }

    /// <summary>Whether the actor can't be healed.</summary>
    public bool DisableAddHp { get; set; }

    /// <summary>
    /// Whether the actor was called by a relic or belongs to the opening story. Its fall brings the player nothing, and it never counts as a member
    /// of the team.
    /// </summary>
    public bool IsSummon { get; set; }

    /// <summary>Whether every hit on this actor misses.</summary>
    public bool BeAttackMiss { get; set; }

    /// <summary>Whether hits on this actor are only counted and cost it no health.</summary>
    public bool InfiniteBloodVolume { get; set; }

    public ActorTypeAndDamage ActorTypeDamage { get; } = new();

    /// <summary>The number under which <see cref="ActorManager"/> keeps the actor.</summary>
    public int InstanceID => Object.Id;

    /// <summary>Where the actor stands; zero once it is destroyed.</summary>
    public Vector2 WorldPosition => this.Alive() ? Object.WorldPosition : Vector2.Zero;

    /// <summary>The id of the actor's row in the table of heroes or of monsters; 0 for all others.</summary>
    public virtual int ConfigID => 0;

    /// <summary>The actor's values in a fight, such as attack and health; null for statues and resources.</summary>
    public virtual ActorAttribute? Attribute => null;

    /// <summary>The point where hits land on the actor, and to which others measure their distance.</summary>
    public virtual Vector2 HitPoint => WorldPosition;

    /// <summary>Whether the actor is a tree or an ore; 0 for all other actors.</summary>
    public virtual DataMapResourceType ResourceType => 0;

    /// <summary>The object of the actor's picture, to which effects are attached.</summary>
    public virtual SceneObject? AnimationNode => null;

    // Measured from the actor's feet; effects and texts appear there.
    public virtual Vector2 HeadTopOffset => Vector2.Zero;
    public virtual Vector2 BodyOffset => Vector2.Zero;
    public virtual Vector2 FootOffset => Vector2.Zero;

    /// <summary>The scale of effects on the actor.</summary>
    public virtual float EffectReturn => 1;

    /// <summary>The name of the clip that the actor plays.</summary>
    public virtual string ReturnName => "";

    public virtual bool IsActorCanMove => true;

    protected override void Created() => ActorManager.Instance.AddActor(this);

    /// <summary>Takes the actor out of the battle. Its object stays, except a hero's.</summary>
    public virtual void Destroy() => ActorManager.Instance.DeleteActor(this);

    /// <summary>Takes a hit, and returns the damage that counts for the attacker: usually the health that it has cost.</summary>
    /// <param name="struckWith">Chooses the mark that the hit leaves, see <see cref="HitMark"/>.</param>
    public virtual int BeAttack(int damage, bool isCritical, string struckWith = "") => 0;

    /// <summary>Called when the actor has hit a victim, with the health that the victim has lost.</summary>
    public virtual void DamageEffect(int damage) { }

    /// <summary>Hits the actor for a share of the health that it has now, in ten-thousandths.</summary>
    public virtual void BeAttackLifePecent(int share) { }

    /// <summary>Hits the actor for a share of its full health, in ten-thousandths.</summary>
    public virtual void BeAttackFullLifePecent(int share) { }

    public virtual void AddHP(int hp) { }

    public virtual bool IsHasBuff(DataBuffType type) => false;

    /// <summary>Puts a buff on the actor; null if it did not take hold. Some buffs hurt or heal by a share of the damage.</summary>
    public virtual BuffBase? DoBuff(int id, int damage) => null;

    /// <summary>Ends a buff when the actor's buffs are next updated.</summary>
    public virtual void DeleteBuff(BuffBase? buff) { }

    /// <summary>Ends a buff at once.</summary>
    public virtual void DeleteBuffSingle(BuffBase? buff) { }

    /// <summary>Ends all buffs that harm the actor.</summary>
    public virtual void DelAllBuff() { }

    public virtual void Die() { }
    public virtual void Revive() { }

    /// <summary>Puts an effect on the actor's picture, as soon as the effect's template is loaded.</summary>
    public virtual void AddEffect(int effectId, Vector2 offset, Action<SceneObject>? callback = null) { }

    /// <summary>Throws the actor into the air for this many seconds.</summary>
    public virtual void StrikeFly(float time) { }

    /// <summary>Keeps the actor from moving and acting until <see cref="Resume"/>.</summary>
    public virtual void Pause() { }
    public virtual void Resume() { }

    /// <summary>
    /// Whether <see cref="Pause"/> keeps the actor from moving and acting. It is always true of things that never do either, such as trees.
    /// </summary>
    public virtual bool IsPaused => true;

    public virtual void Move() { }

    /// <summary>Puts the actor at a place on the ground at once.</summary>
    public virtual void SetPosition(Vector2 position) { }

    /// <summary>Pushes the actor towards a place, as far as the ground goes.</summary>
    public virtual void Push(Vector2 position) => SetPosition(position);

    /// <summary>Puts an actor who was carried to where nobody can walk on the nearest ground.</summary>
    public virtual void Land() { }

    public virtual void SetColorFill(Colour colour) { }

    /// <summary>
    /// Covers the actor's picture with the colour of <see cref="SetColorFill"/> until <see cref="ResetAttackColorFill"/> or the end of its next
    /// flash.
    /// </summary>
    public virtual void PaDdingColorFill() { }
    public virtual void ResetAttackColorFill() { }

    /// <summary>Shows a number that floats up from the actor.</summary>
    protected void TextTip(TipInSceneType type, int value, float height) =>
        TipInScene.Show(type, value, WorldPosition + new Vector2(0, height), InstanceID,
            Attribute is { Life: > 0 } worth ? value / (float)worth.Life : 0, ActorType == Type.ROLE);
}
