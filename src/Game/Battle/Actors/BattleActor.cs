using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// An actor that fights: it has health, buffs, a picture with skills, and walks. Here stands what heroes and monsters have in common,
/// above all the way of a hit through evasion, defence and health. <c>RoleCon</c> and <c>MonsterCon</c> derive from it, decide what to
/// do in their <see cref="Component.Step"/>, and override the few hooks where they differ.
/// <para>Order of set-up: <see cref="AddModel"/>, fill <see cref="Attribute"/>, <see cref="InitBattle"/>.</para>
/// </summary>
public abstract class BattleActor : GameActor
{
    /// <summary>How far a hit pushes the picture back, in units, the seconds until it is back, and the factor for critical hits.</summary>
    const float Flinch = 0.08f, FlinchTime = 0.12f, CriticalFlinch = 1.5f;

    BuffCon? _buff_con;
    Vector2 pushed;
    float pushedFor;

    [Bound] NavMoveCon _move_con = null!;
    [Bound] ActorUI _ui = null!;

    /// <summary>Holds the actor's picture and the effects on it, so that no other actor is drawn between them.</summary>
    [Bound] SceneObject _tran_model = null!;

    public NavMoveCon MoveCon => _move_con;
    public ActorUI UI => _ui;
    public BuffCon Buff => _buff_con ??= new(this);

    /// <summary>The actor's picture; null until it has been added.</summary>
    public ActorModel? Model { get; private set; }
    public ActorSkill? Skill { get; private set; }

    public abstract override ActorAttribute Attribute { get; }

    public override SceneObject? AnimationNode => Model.Alive() ? Model.Object : null;
    public override Vector2 HeadTopOffset => Model?.HeadTopOffset ?? default;
    public override Vector2 BodyOffset => Model?.BodyOffset ?? default;
    public override float EffectReturn => Model?.EffectScale ?? 1;
    public override bool IsPaused => false;
    public override string ReturnName => Model?.SpineAnimation.Current ?? "";

    protected virtual string DeathSound => "";

    /// <summary>How high above the actor's feet the damage that it takes is shown, in units.</summary>
    protected float TextHeight => HeadTopOffset.Y + 0.4f;

    /// <summary>Adds the actor's picture, whose template also holds its skills.</summary>
    /// <param name="puppet">The puppet to show, for templates that serve several.</param>
    protected void AddModel(Template template, SkeletonData? puppet = null)
    {
        Model = template.Copy<ActorModel>(_tran_model);
        if (puppet != null) Model.SpineAnimation.Puppet = puppet;
        Skill = Model.Object.GetInChildren<ActorSkill>(inactive: true);
    }

    /// <summary>Makes the actor ready to fight with full health.</summary>
    protected void InitBattle(bool isBoss = false)
    {
        (Buff.AttackLayer, Buff.AttackType) = (AttackLayer, AttackType);
        Buff.ActionBuffUpdate ??= BuffUpdate;
        if (Skill != null) (Skill.AttackLayer, Skill.AttackType) = (AttackLayer, AttackType);
        UpdateAttribute();
        PlaceBar();
        _ui.IsFoe = ActorType == Type.MONSTER;
        _ui.InitHP(Attribute.Life, isBoss);
    }

    /// <summary>Puts the health bar above the head. Whoever changes the actor's size calls it, too.</summary>
    public void PlaceBar() => _ui.UpdateHpOffset(HeadTopOffset + new Vector2(0, 0.16f));

    /// <summary>Sets how fast the actor walks and strikes by its attributes. Derived classes work those out first.</summary>
    public virtual void UpdateAttribute()
    {
        _move_con.UpdateSpeedScale(Attribute.MoveSpeed);
        Model?.UpdateAnimationSpeed(Attribute.AttackSpeed);
    }

    public override int BeAttack(int damage, bool isCritical, string struckWith = "")
    {
        if (IsDie || Buff.IsInvincible) return 0;
        if (IsEvade())
        {
            Skill?.Evade();
            TextTip(TipInSceneType.Miss, 0, TextHeight);
            return 0;
        }
        if (BeAttackMiss)
        {
            Skill?.BeAttack(damage, true);
            return 0;
        }

        int hurt = Attribute.FinalHurt(damage);
        var text = isCritical ? TipInSceneType.Critical : TipInSceneType.Damage;
        if (InfiniteBloodVolume)
        {
            TextTip(text, hurt, TextHeight);
            React(hurt, isCritical, struckWith);
            (ActorTypeDamage.ActorType, ActorTypeDamage.Damage) = (ActorType, hurt);
            Post(GEventKey.E_BOSS_DAMAGE_COUNT, ActorTypeDamage);
            return hurt;
        }

        int lost = _ui.DeductHP(HealthCost(hurt));
        if (_ui.IsEmpty) Die();
        else React(lost, isCritical, struckWith);
        TextTip(text, lost, TextHeight);
        return lost;
    }

    /// <summary>Whether the actor may strike the target from here. It strikes the player's team only from where they can fight back.</summary>
    protected bool MayStrike(GameActor target) =>
        RoleManager.Current is not { } team || !team.IsDefended(target) || team.IsFoughtBack(this, target);

    /// <summary>Whether the actor evades a hit; only heroes do.</summary>
    protected virtual bool IsEvade() => false;

    /// <summary>The health that a hit takes once it has passed all defences.</summary>
    protected virtual int HealthCost(int hurt) => hurt;

    public override void BeAttackLifePecent(int share) => BeAttack(GConfigData.Instance.DParameter.IntByPecent(_ui.CurrentHP, share), false);
    public override void BeAttackFullLifePecent(int share) => BeAttack(_ui.HpPecent(share), false);

    public override void AddHP(int hp)
    {
        if (hp > 0 && !IsDie && !DisableAddHp && _ui.AddHp(hp)) TextTip(TipInSceneType.AddHp, hp, BodyOffset.Y);
    }

    public override bool IsHasBuff(DataBuffType type) => Buff.IsHasBuff(type);
    public override BuffBase? DoBuff(int id, int damage) => Buff.AddBuff(id, damage);
    public override void DelAllBuff() => Buff.DeleteAllIsEvaluate();

    public override void DeleteBuff(BuffBase? buff)
    {
        if (buff != null) Buff.BuffEnd(buff);
    }

    public override void DeleteBuffSingle(BuffBase? buff)
    {
        if (buff != null) Buff.DeleteBuffSingle(buff);
    }

    /// <summary>Kills the actor. Derived classes add what follows, such as loot or revival.</summary>
    public override void Die()
    {
        IsDie = true;
        Buff.ClearBuffs();
        _ui.HideHp();
        _move_con.StopMove();
        Model?.Die();
        Skill?.Die();
    }

    public override void Revive()
    {
        IsDie = false;
        _ui.ResetHp();
        Model?.Revive();
        Skill?.Revive();
    }

    public override void AddEffect(int effectId, Vector2 offset, Action<SceneObject>? callback = null)
    {
        if (!EffectManager.IsInitialized) return;
        EffectManager.Instance.GetPrefab(effectId, template =>
        {
            if (AnimationNode is not { } picture) return;
            var effect = template.Copy(picture);
            effect.Position = offset / Model!.ScaleLocal;
            effect.Scale = new(EffectReturn / Model.ScaleLocal);
            callback?.Invoke(effect);
        });
    }

    public override void StrikeFly(float time)
    {
        if (AnimationNode is not { } picture) return;
        var jump = picture.Get<ActionJump>() ?? picture.Add<ActionJump>();
        jump.StartJump(picture.Position, Vector2.Zero, time, null, time);
    }

    public override void SetPosition(Vector2 position) => _move_con.SetPosition(position);
    public override void Push(Vector2 position) => _move_con.Push(position);
    public override void Land() => _move_con.Land();
    public override void SetColorFill(Colour colour) => Model?.SpineColor.SetFillColor(colour);
    public override void PaDdingColorFill() => Model?.SpineColor.PaDdingColor();
    public override void ResetAttackColorFill() => Model?.SpineColor.ResetAttackColor();

    /// <summary>Called when the buffs have changed, to update the actor's attributes and looks.</summary>
    protected virtual void BuffUpdate()
    {
        UpdateAttribute();
        Model?.UpdateMetamorphosis(Buff.IsInMetamorphosis);
        Skill?.BuffUpdate();
    }

    /// <summary>Updates the buffs, and moves the picture back after a hit. Derived classes call it first.</summary>
    protected override void Step()
    {
        float elapsed = Runtime.Clock.Delta;
        Buff.Update(IsPaused ? 0 : elapsed); // a pause stops the time of buffs, and the damage that they do
        if (pushedFor <= 0) return;
        pushedFor = MathF.Max(0, pushedFor - elapsed);
        _tran_model.Position = pushed * (pushedFor / FlinchTime);
    }

    void React(int lost, bool isCritical, string struckWith)
    {
        if (lost > 0) EffectManager.ShowHit(HitPoint + BodyOffset, isCritical, struckWith);
        if (lost > 0) BattleSounds.Hit(DeathSound);
        if (Model != null)
        {
            Model.BeAttack();
            // The actor faces its foe, so this is away from it.
            (pushed, pushedFor) = (new(-Model.ScaleX * Flinch * Model.EffectScale * (isCritical ? CriticalFlinch : 1), 0), FlinchTime);
        }
        Skill?.BeAttack(lost, false);
    }
}
