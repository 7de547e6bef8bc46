using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Whatever can be hit in a battle: heroes, monsters, statues, trees and ores. Here stands all that damage, buffs, skills, bullets and
/// relics may ask of one, with answers that change nothing. Whoever fights derives from <see cref="BattleActor"/>, which answers for
/// real; a thing that only takes hits derives from this class and overrides <see cref="BeAttack"/>.
/// </summary>
public abstract class GameActor : GameBehaviour
{
    /// <summary>The kind of an actor, and so whom an attack may hurt.</summary>
    public enum Type
    {
        ROLE = 1,
        MONSTER = 2,
        MAP_RESOURCE = 3,
    }

    /// <summary>Damage to an actor that cannot lose health. One record per actor is posted again and again: copy it to keep it.</summary>
    public sealed class ActorTypeAndDamage
    {
        public Type ActorType;
        public int Damage;
    }

    /// <summary>The layers that its attacks search, one bit each.</summary>
    [Bound] public int AttackLayer { get; set; }

    /// <summary>The only kind that it hurts.</summary>
    [Bound] public Type AttackType { get; set; }

    [Bound] public Type ActorType { get; set; }

    /// <summary>Attacks made so far.</summary>
    public int AttackCount { get; set; }

    public bool IsDie { get; set; }
    public bool IsInFog { get; set; }

    /// <summary>Healing is refused.</summary>
    public bool DisableAddHp { get; set; }

    /// <summary>Called by a relic: it never counts as a member of the team.</summary>
    public bool IsSummon { get; set; }

    /// <summary>Something swallows every hit.</summary>
    public bool BeAttackMiss { get; set; }

    /// <summary>Hits are counted in place of costing health.</summary>
    public bool InfiniteBloodVolume { get; set; }

    public ActorTypeAndDamage ActorTypeDamage { get; } = new();

    /// <summary>What the registry knows it by.</summary>
    public int InstanceID => Object.Id;

    /// <summary>Zero once the actor is destroyed.</summary>
    public Vector2 WorldPosition => this.Alive() ? Object.WorldPosition : Vector2.Zero;

    /// <summary>The number of its row in the table of its kind; 0 for those without.</summary>
    public virtual int ConfigID => 0;

    /// <summary>Null for statues and resources.</summary>
    public virtual ActorAttribute? Attribute => null;

    /// <summary>Where hits land and from where distances count.</summary>
    public virtual Vector2 HitPoint => WorldPosition;

    /// <summary>What a resource node gives; 0 for everybody else.</summary>
    public virtual DataMapResourceType ResourceType => 0;

    /// <summary>Its picture, for effects that cling to it.</summary>
    public virtual SceneObject? AnimationNode => null;

    // From the actor's feet, for effects and texts.
    public virtual Vector2 HeadTopOffset => Vector2.Zero;
    public virtual Vector2 BodyOffset => Vector2.Zero;
    public virtual Vector2 FootOffset => Vector2.Zero;

    /// <summary>How large effects are on it.</summary>
    public virtual float EffectReturn => 1;

    /// <summary>The clip that it plays.</summary>
    public virtual string ReturnName => "";

    public virtual bool IsActorCanMove => true;

    protected override void Created() => ActorManager.Instance.AddActor(this);

    /// <summary>Leaves the battle. The object stays.</summary>
    public virtual void Destroy() => ActorManager.Instance.DeleteActor(this);

    /// <summary>Takes a hit; the result is the health that it really cost.</summary>
    /// <param name="struckWith">Chooses the mark that the hit leaves, see <see cref="HitMark"/>.</param>
    public virtual int BeAttack(int damage, bool isCritical, string struckWith = "") => 0;

    /// <summary>Is told what one of its hits has cost the victim.</summary>
    public virtual void DamageEffect(int damage) { }

    /// <summary>A hit for a share of the health it has now.</summary>
    public virtual void BeAttackLifePecent(int share) { }

    /// <summary>A hit for a share of its full health.</summary>
    public virtual void BeAttackFullLifePecent(int share) { }

    public virtual void AddHP(int hp) { }

    public virtual bool IsHasBuff(DataBuffType type) => false;

    /// <summary>Puts a buff on the actor; null when it did not take hold. Damage is what the buff's effect is a share of.</summary>
    public virtual BuffBase? DoBuff(int id, int damage) => null;

    /// <summary>Ends a buff with the next frame.</summary>
    public virtual void DeleteBuff(BuffBase? buff) { }

    /// <summary>Ends a buff at once.</summary>
    public virtual void DeleteBuffSingle(BuffBase? buff) { }

    /// <summary>Ends all that harms it.</summary>
    public virtual void DelAllBuff() { }

    public virtual void Die() { }
    public virtual void Revive() { }

    /// <summary>Puts an effect on the actor's picture, at once or when its template has arrived.</summary>
    public virtual void AddEffect(int effectId, Vector2 offset, Action<SceneObject>? callback = null) { }

    /// <summary>Throws it up; it comes down after so many seconds.</summary>
    public virtual void StrikeFly(float time) { }

    /// <summary>Neither moves nor acts until <see cref="Resume"/>.</summary>
    public virtual void Pause() { }
    public virtual void Resume() { }

    /// <summary>Things that never act stand still anyhow.</summary>
    public virtual bool IsPaused => true;

    public virtual void Move() { }

    /// <summary>Places it on the ground at once.</summary>
    public virtual void SetPosition(Vector2 position) { }

    /// <summary>Thrusts it towards a place, as far as the ground goes.</summary>
    public virtual void Push(Vector2 position) => SetPosition(position);

    public virtual void SetColorFill(Colour colour) { }

    /// <summary>Keeps the fill colour on its picture until <see cref="ResetAttackColorFill"/>.</summary>
    public virtual void PaDdingColorFill() { }
    public virtual void ResetAttackColorFill() { }

    /// <summary>A number that floats up from the actor.</summary>
    protected void TextTip(TipInSceneType type, int value, float height) =>
        TipInScene.Show(type, value, WorldPosition + new Vector2(0, height), InstanceID,
            Attribute is { Life: > 0 } worth ? value / (float)worth.Life : 0, ActorType == Type.ROLE);
}
