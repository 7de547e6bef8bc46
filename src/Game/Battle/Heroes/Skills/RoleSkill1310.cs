using Mosslight.Engine;

/// <summary>Leonard, the sun paladin: morning light strikes foes and heals him, and sun lies around him for a while.</summary>
public sealed class RoleSkill1310 : RoleSkill<RoleSkill1310.DataSkill1, RoleSkill1310.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>What he heals, as a part of his attack.</summary>
        public float TreatScale;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>What friends heal each time.</summary>
        public float TreatScale;

        /// <summary>Seconds in all, and between two times.</summary>
        public float Time, EffectInterval;
    }

    [Bound] int _skill_1_bullet_id = 13101, _add_hp_effect_id = 1001;
    [Bound] RoleSkillZone _skill_2 = null!;

    readonly Dictionary<GameActor, BuffBase?> _targets = [];

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (!AttackTarget.Alive()) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Area(_skill_1_bullet_id, AttackTarget.HitPoint, damage, isCritical, Data1.Buff) with
        {
            ExtraData = new BulletHolyLight.ExtraData(Data1.EffectiveRadiu, HealHimself),
        });
        return true;
    }

    void HealHimself() => Heal(Role, Scaled(Roll(out _), Data1.TreatScale), _add_hp_effect_id);

    /// <summary>The sun lies around him, so he casts it only when a foe is in reach of his blow.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : AttackDistance;

    protected override bool Skill2()
    {
        _targets.Clear();
        _skill_2.Show(Data2!.EffectiveRadiu, Data2.Time, Data2.EffectInterval, Shine);
        return true;
    }

    void Shine()
    {
        int damage = Scaled(Atk, Data2!.DamageScale), life = Scaled(Atk, Data2.TreatScale);
        foreach (var foe in Foes(Data2.EffectiveRadiu)) foe.BeAttack(damage, false);
        var friends = Allies(Data2.EffectiveRadiu);
        foreach (var friend in friends)
        {
            Heal(friend, life, _add_hp_effect_id);
            if (_targets.GetValueOrDefault(friend) is not { IsOver: false }) _targets[friend] = friend.DoBuff(Data2.Buff, Atk);
        }
        foreach (var (friend, _) in _targets)
            if (!friends.Contains(friend)) TakeBack(friend);
    }

    /// <summary>Who leaves the sun loses its protection.</summary>
    void TakeBack(GameActor friend)
    {
        if (_targets.Remove(friend, out var buff) && friend.Alive()) friend.DeleteBuff(buff);
    }

    public override void Die()
    {
        base.Die();
        _skill_2.Hide();
        foreach (var (friend, _) in _targets) TakeBack(friend);
    }
}
