using Mosslight.Engine;

/// <summary>Kestrel, the duellist: shadows of his strike for him, and a flurry of blows hits all around.</summary>
public sealed class RoleSkill1307 : RoleSkill<RoleSkill1307.DataSkill1, RoleSkill1307.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How far away a foe may be for a shadow to strike him, in units.</summary>
        public float AttackDistance2;
        public int DamageBuff;
        public int AvatarCount;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The damage of each blow of the flurry, as a multiple of the hero's attack value. The first number serves for two blows.</summary>
        public new float[] DamageScale = [];
        public int DamageBuff;
    }

    [Bound] Template _avatar_obj = null!;

    bool isFighting;
    int _skill_2_attack_count;

    protected override bool IsSkill2First => true;

    protected override float Reach(SkillSlot slot) => slot == First ? base.Reach(slot) : Data2!.EffectiveRadiu;

    protected override void Blow()
    {
        isFighting = true;
        Strike();
    }

    protected override bool Skill1()
    {
        int damage = Scaled(Atk, Data1.DamageScale);
        int buff = SkillLevel_1 == 1 ? Data1.DamageBuff : 0;
        foreach (var foe in Foes(Data1.AttackDistance2).Take(Data1.AvatarCount))
        {
            var shadow = _avatar_obj.Copy<CalledFighter>(EffectManager.Instance.Object);
            shadow.Object.WorldPosition = foe.WorldPosition + Data1.AttackDistance * Aim.InCircle(Runtime.Clock.Random);
            shadow.Begin(foe.HitPoint, () =>
            {
                if (!foe.Alive() || foe.IsDie) return;
                foe.BeAttack(damage, false, "slash");
                foe.DoBuff(buff, damage);
            });
        }
        return true;
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name != "skill_2_start") return;
        Second.Restart(); // an interrupted flurry counts as used
        _skill_2_attack_count = 0;
        HitAround(Data2!.DamageScale[0]);
    }

    protected override bool Skill2()
    {
        if (_skill_2_attack_count < Data2!.DamageScale.Length) HitAround(Data2.DamageScale[_skill_2_attack_count++]);
        return true;
    }

    /// <summary>Hits all foes around. The last blow of the flurry also puts a buff on them, if the skill has one.</summary>
    void HitAround(float scale)
    {
        int damage = Scaled(Roll(out _), scale);
        int buff = _skill_2_attack_count == Data2!.DamageScale.Length ? Data2.DamageBuff : 0;
        foreach (var foe in Foes(Data2.EffectiveRadiu))
        {
            foe.BeAttack(damage, false, StruckWith);
            foe.DoBuff(buff, damage);
        }
    }

    /// <summary>Lets the cooldowns run, but that of the flurry only from the hero's first blow on.</summary>
    protected override void Step()
    {
        float left = Second.SecondsLeft;
        base.Step();
        if (!isFighting) Second.SecondsLeft = left;
    }
}
