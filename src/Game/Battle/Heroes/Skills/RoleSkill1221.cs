using Mosslight.Engine;

/// <summary>Crispin, the spirit catcher: throws a charm on a chain that drags a foe to him, and has an aura that hurts all foes around.</summary>
public sealed class RoleSkill1221 : RoleSkill<DataSkill, RoleSkill1221.DataSkill2>
{
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>Seconds between two hits of the aura.</summary>
        public float Interval;
    }

    [Bound] MonsterSkill2 _hero_skill221_bullet = null!;
    [Bound] RoleSkillZone _aura = null!;

    /// <summary>
    /// The share of his present health that a foe loses to the thrown charm, in ten-thousandths. At 0 the charm does ordinary damage.
    /// </summary>
    [Bound] int percentage;

    BuffBase? buffbase;

    protected override void InitSkill(int blow)
    {
        base.InitSkill(blow);
        _hero_skill221_bullet._is_action_stop = () => NextClip();
        _hero_skill221_bullet._action_atk = Catch;
    }

    protected override void Blow() => Strike();

    protected override void Prepared()
    {
        bool isThrow = Picture.CurrentIndex == _skill_1_ani;
        NextClip(isLoop: true);
        if (isThrow) Throw();
        else BeginAura();
    }

    /// <summary>Does nothing: the clips repeat until the thrown charm has come back or the aura is over.</summary>
    protected override void Used() { }

    protected override bool Skill2() => false;

    void Throw()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe)
        {
            NextClip();
            return;
        }
        First.Restart();
        _hero_skill221_bullet.Init(new(Picture.Muzzle(0), AimPoint(foe), AttackType, Data1.BulletSpeed, Data1.AttackDistance));
    }

    void Catch(GameActor foe)
    {
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        if (percentage > 0) foe.BeAttackLifePecent(percentage);
        else DoDamage(foe, damage, isCritical);
    }

    void BeginAura()
    {
        Second.Restart();
        buffbase = Role.DoBuff(Data2!.Buff, 0);
        _aura.Show(Data2.EffectiveRadiu, Data2.BulletLife, Data2.Interval, StartCyCleAttack);
        Later(EndSKill2, Data2.BulletLife);
    }

    void StartCyCleAttack()
    {
        int damage = Scaled(Roll(out bool isCritical), Data2!.DamageScale);
        Hit(Foes(Data2.EffectiveRadiu), damage, isCritical);
    }

    void EndSKill2()
    {
        EndAura();
        NextClip();
    }

    void EndAura()
    {
        CancelLater(EndSKill2);
        _aura.Hide();
        Role.DeleteBuff(buffbase);
        buffbase = null;
    }

    public override void Interrupt()
    {
        _hero_skill221_bullet.Object.Active = false;
        EndAura();
        base.Interrupt();
    }
}
