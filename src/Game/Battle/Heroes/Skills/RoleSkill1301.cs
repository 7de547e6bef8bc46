using Mosslight.Engine;

/// <summary>
/// Ansel, the time keeper: a clock on the ground strengthens friends and slows foes, and his other skill lets all foes around take more damage.
/// </summary>
public sealed class RoleSkill1301 : RoleSkill<RoleSkill1301.DataSkill1, DataSkill>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The buffs that the clock gives to the friends and to the foes around it.</summary>
        public int GainBuff, NegativeBuff;
    }

    [Bound] int _bullet_id = 13010, _bullet_id_skill1 = 13011, AddHpEffectID = 3031;

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        if (!AttackTarget.Alive()) return true;
        var middle = AttackTarget.HitPoint;
        foreach (var actor in ActorManager.Instance.ActorInCircle(middle, Data1.EffectiveRadiu))
            if (actor.ActorType == Role.ActorType) actor.AddEffect(AddHpEffectID, actor.BodyOffset, mark => mark.Destroy(Data1.BulletLife));
        BulletManager.Fire(Area(_bullet_id_skill1, middle, 0, false) with
        {
            ExtraData = new BulletAreaBuff.Skill
            {
                DamageRadiu = Data1.EffectiveRadiu, GainBuff = Data1.GainBuff, NegativeBuff = Data1.NegativeBuff, AttackTarget = AttackTarget,
            },
        });
        return true;
    }

    protected override bool Skill2()
    {
        foreach (var foe in Foes(Data2!.EffectiveRadiu)) foe.DoBuff(Data2.Buff, Atk);
        return true;
    }
}
