using System.Numerics;
using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>The plainest of fighters: goes to the nearest foe and strikes. It shows what <see cref="BattleActor"/> asks of one.</summary>
public sealed class GalleryBattler : BattleActor
{
    /// <param name="Shot">The number of the bullet that the fighter shoots; 0 if it strikes.</param>
    /// <param name="Buff">The number of the buff that some of its blows bring; 0 for none.</param>
    public readonly record struct Fighter(SkeletonData Puppet, int Life, int Atk, int Shot, int Buff, int Drop)
    {
        public bool IsBoss => Puppet.Recipe.Boss;
    }

    const float Sight = 14;
    const int ThinkEvery = 8;
    const float ReviveTime = 5;

    sealed class Worth : ActorAttribute
    {
        public void Work(Fighter kind, BuffCon buffs)
        {
            Atk = WithBonus(kind.Atk, buffs.AttributeValue(DataAttributeType.Attack), buffs.AttributeValue(DataAttributeType.AttackPecent));
            Life = kind.Life;
            var parameter = GConfigData.Instance.DParameter;
            MoveSpeed = MathF.Max(0, 1 + parameter.Pecent(buffs.AttributeValue(DataAttributeType.MoveSpeed)));
            AttackSpeed = MathF.Max(0, 1 + parameter.Pecent(buffs.AttributeValue(DataAttributeType.AttackSpeed)));
            TakeDamagePecent = buffs.AttributeValue(DataAttributeType.TakeDamage);
            ReduceDamagePecent = buffs.AttributeValue(DataAttributeType.ReduceDamagePecent);
        }
    }

    readonly Worth worth = new() { CriticalHitRate = 1500, CriticalDamage = 18000 };
    GalleryBlow blow = null!;
    bool isPaused;
    float fallenFor;

    [Bound] Template _model = null!;

    /// <summary>Whether the fighter stands up again where it fell.</summary>
    public bool ComesBack { get; set; }

    public Fighter Kind { get; private set; }
    public GameActor? Target { get; private set; }
    public override ActorAttribute Attribute => worth;

    public void Join(Fighter kind, Type side, Vector2 at)
    {
        bool isHero = side == Type.ROLE;
        (Kind, ActorType, AttackType) = (kind, side, isHero ? Type.MONSTER : Type.ROLE);
        Object.Layer = isHero ? BattleLayers.Role : BattleLayers.Monster;
        AttackLayer = BattleLayers.Mask(isHero ? BattleLayers.Monster : BattleLayers.Role);
        AddModel(_model, kind.Puppet);
        blow = (GalleryBlow)Skill!;
        blow.Init(this);
        InitBattle(kind.IsBoss);
        UI.SetColor(isHero ? GConfig.Instance.RoleColor : GConfig.Instance.MonsterColor);
        Model!.SpineColor.HitColour = isHero ? GConfig.Instance.BeAttackColorRole : GConfig.Instance.BeAttackColorMonster;
        MoveCon.UpdateAvoidancePriority(30 + Object.Id % 40);
        SetPosition(at);
        Model.UpdateDirection(isHero);
    }

    public override void UpdateAttribute()
    {
        worth.Work(Kind, Buff);
        base.UpdateAttribute();
    }

    public override void Die()
    {
        if (IsDie) return;
        base.Die();
        if (ComesBack) UI.ShowRevive();
        else Later(() => Object.Active = false, 2);
        if (Kind.Drop > 0)
            Post(DropManager.DROP_INFO, new DropManager.DropInfo(Kind.Drop, HitPoint, DropManager.Landing(HitPoint, Runtime.Clock.Random)));
    }

    public override void Revive()
    {
        UI.HideRevive();
        fallenFor = 0;
        base.Revive();
    }

    public override void Pause()
    {
        isPaused = true;
        MoveCon.StopMove();
        Skill!.Interrupt();
        if (!IsDie) Model!.PlayIdle();
    }

    public override void Resume() => isPaused = false;

    protected override void Step()
    {
        base.Step();
        if (IsDie && ComesBack) Wait();
        if (IsDie || isPaused) return;
        if (Buff.IsInControlled)
        {
            MoveCon.StopMove();
            if (Model!.IsInAttack) Skill!.Interrupt();
        }
        Model!.UpdateMove(MoveCon.Velocity);
        if (Buff.IsInControlled || Model.IsInAttack || (Runtime.Clock.Frame + Object.Id) % ThinkEvery != 0) return;

        Target = ActorManager.Instance.NearestActor(WorldPosition, Sight, AttackLayer, AttackType);
        if (Target == null) return;
        if (Vector2.Distance(Target.HitPoint, WorldPosition) >= blow.AttackDistance)
        {
            MoveCon.UpdateTarget(Target.HitPoint);
            return;
        }
        MoveCon.StopMove();
        blow.Attack(Target);
    }
    void Wait()
    {
        fallenFor += Runtime.Clock.Delta;
        UI.UpdateReviveProgress(fallenFor / ReviveTime);
        if (fallenFor >= ReviveTime) Revive();
    }
}
