using Mosslight.Engine;

/// <summary>Brrgash slams the ground after some blows, and works himself into a fury.</summary>
public class MonsterSkill20308 : MonsterSkill<DataSkill, MonsterSkill20308.DataSkill2>
{
    const float FlashEvery = 0.3f, FlashChange = 0.1f;

    /// <summary>The values that the tables give for the fury.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float Duration;
    }

    BuffBase? _basebuff;

    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    public override bool Attack()
    {
        if (First.Blows >= Data1.TriggerCount && IsHitInReach(Data1.AttackDistance))
        {
            Warned = Warning.Circle(Place, Data1.AttackDistance, Data1.WarnTime);
            return Cast(_skill_1_ani, First);
        }
        if (Second.IsReady) return Cast(_skill_2_ani, Second);
        return IsHitInReach(AttackDistance) && Cast(0);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": Slam(); break;
            case "skill_2_effect": Rage(); break;
        }
    }

    void Slam()
    {
        int damage = Damage(Data1.DamageScale);
        foreach (var actor in Foes(Data1.AttackDistance))
        {
            DoDamage(actor, damage, false);
            actor.DoBuff(Data1.Buff, damage);
        }
        ShowBurst(Place, Data1.AttackDistance);
    }

    void Rage()
    {
        StopShan();
        StartCooldown();
        _basebuff = Monster.DoBuff(Data2.Buff, 0);
        Every(ShanSuo, 0, FlashEvery);
        Later(StopShan, Data2.Duration);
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
