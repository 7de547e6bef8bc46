using Mosslight.Engine;

/// <summary>
/// Leonard, the sun paladin: one skill strikes foes with light and heals him, the other is a ring of sunlight around him that hurts foes and
/// heals friends.
/// </summary>
public sealed class RoleSkill1310 : RoleSkill<RoleSkill1310.DataSkill1, RoleSkill1310.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How much skill 1 heals the hero, as a multiple of his attack value.</summary>
        public float TreatScale;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How much each flash of the ring of sunlight heals friends, as a multiple of the hero's attack value.</summary>
        public float TreatScale;

        /// <summary>Seconds that the ring of sunlight lasts, and seconds between two of its flashes.</summary>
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

    /// <summary>How near a target must be. The ring of sunlight, which lies around the hero, needs one within reach of his blow.</summary>
    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : AttackDistance;

    protected override bool Skill2()
    {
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

    /// <summary>Ends the buff of a friend who has left the ring of sunlight.</summary>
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
