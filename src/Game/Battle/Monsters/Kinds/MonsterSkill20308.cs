using Mosslight.Engine;

/// <summary>Brrgash slams the ground after some blows, and works himself into a fury.</summary>
public class MonsterSkill20308 : MonsterSkillClose
{
    const float FlashEvery = 0.3f, FlashChange = 0.1f;

    /// <summary>The slam.</summary>
    public sealed class DataSkill1
    {
        public float AttackDistance;

        /// <summary>Blows between two slams.</summary>
        public int TriggerCount;
        public int Buff;
        public float DamageScale, WarnTime;
    }

    /// <summary>The fury.</summary>
    public sealed class DataSkill2
    {
        public float CD;
        public int Buff;
        public float Duration;
    }

    DataSkill1 _data_skill_1 = null!;
    DataSkill2 _data_skill_2 = null!;
    Cooldown _skill_2_cd = null!;
    BuffBase? _basebuff;
    int _skill_1_count;

    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _data_skill_2 = Data<DataSkill2>(skill2);
        _skill_2_cd = Rests(_data_skill_2.CD);
    }

    public override bool Attack()
    {
        if (_skill_1_count >= _data_skill_1.TriggerCount && IsHitInReach(_data_skill_1.AttackDistance))
        {
            Warned = Warning.Circle(Place, _data_skill_1.AttackDistance, _data_skill_1.WarnTime);
            return Cast(_skill_1_ani);
        }
        if (_skill_2_cd.IsReady) return Cast(_skill_2_ani);
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        _skill_1_count++;
        base.DoAttackEffect(actor, damage);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": Slam(); break;
            case "skill_2_effect": Rage(); break;
            case "skill_1_end" or "skill_2_end": EndCast(); break;
        }
    }

    void Slam()
    {
        _skill_1_count = 0;
        int damage = Damage(_data_skill_1.DamageScale);
        foreach (var actor in Foes(_data_skill_1.AttackDistance))
        {
            DoDamage(actor, damage, false);
            actor.DoBuff(_data_skill_1.Buff, damage);
        }
        ShowBurst(Place, _data_skill_1.AttackDistance);
    }

    void Rage()
    {
        StopShan();
        _skill_2_cd.Restart();
        _basebuff = Monster.DoBuff(_data_skill_2.Buff, 0);
        Every(ShanSuo, 0, FlashEvery);
        Later(StopShan, _data_skill_2.Duration);
    }

    void ShanSuo()
    {
        Flash(GConfig.Instance.ColorofFuryShen);
        Later(ShanSuoQian, FlashChange);
    }

    void ShanSuoQian() => Flash(GConfig.Instance.ColorofFury);

    void Flash(Colour colour)
    {
        Monster.SetColorFill(colour);
        Model.SpineColor.BeAttackColor();
    }

    void StopShan()
    {
        CancelLater(ShanSuo);
        CancelLater(ShanSuoQian);
        CancelLater(StopShan);
        Monster.ResetAttackColorFill();
        Monster.DeleteBuff(_basebuff);
        _basebuff = null;
    }

    public override void Die()
    {
        base.Die();
        StopShan();
    }
}
