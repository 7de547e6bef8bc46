using System.Numerics;
using Mosslight.Engine;

/// <summary>Old Sporecap puffs spores, lets the ground burst under one hero, sends a cloud after his target, and grows helpers.</summary>
public class MonsterSkill1119 : MonsterSkill<MonsterSkill1119.DataSkill1, MonsterSkill1119.DataSkill3>
{
    const float HelperScale = 1.3f;

    /// <summary>Seconds until a fallen helper is removed. It never comes back to life.</summary>
    const float Gone = 5;

    /// <summary>The values that the tables give for the burst of the ground and for the helpers.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The buffs that a hero gets when a warning shows under him, and when the ground then bursts.</summary>
        public int Buff1, Buff2;
        public int BOSSCD, BOSSID;
    }

    /// <summary>The values that the tables give for the cloud.</summary>
    public sealed class DataSkill3 : DataSkill
    {
        public int Buff1, Buff2;

        /// <summary>Seconds between two hits of the cloud.</summary>
        public float InTerval;
    }

    Cooldown growth = null!;

    [Bound] int _bullet_atk_id = 4306;
    [Bound] int _bullet_atk_id_bao = 4307;
    [Bound] int _bullet_skill1_id_bao = 4307;
    [Bound] int _bullet_skill3_id = 4308;

    /// <summary>Where the helpers grow, from the monster's feet.</summary>
    [Bound] Vector2[] _buss_pos = [new(-1.6f, -0.3f), new(1.6f, -0.3f)];
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_3_ani_pre = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_3_ani_use = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_3_ani_end = MonsterSpineAnimation.FirstSkill + 3;

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        growth = AddCooldown(Data1.BOSSCD);
    }

    public override bool Attack()
    {
        if (growth.IsReady) GrowHelpers();
        UpdateDirection();
        if (First.Blows >= Data1.TriggerCount && IsHitInReach(Data1.AttackDistance)) return Cast(_skill_1_ani, First);
        if (!Second.IsReady || !IsHitInReach(Data2.AttackDistance)) return IsHitInReach(AttackDistance) && Cast(0);
        SendCloud(AttackTarget!);
        return Cast(_skill_3_ani_pre);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        BulletManager.Fire(Shot(_bullet_atk_id, damage, actor.HitPoint, DataBlow.BulletSpeed, DataBlow.BulletLife) with
        {
            Buff = DataBlow.Buff,
            Scale = Model.ScaleLocal,
            ExtraData = new BulletDirectionRange.Skill_bullet { BulletId = _bullet_atk_id_bao, DamageRadiu = DataBlow.EffectiveRadiu },
        });
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": ChooseVictim(); break;
            case "skill_2_pre_end": Model.PlaySkill(_skill_3_ani_use, true); break;
        }
    }

    void GrowHelpers()
    {
        growth.Use();
        foreach (var offset in _buss_pos)
            MonsterManager.Instance.CreateMonster(Data1.BOSSID, Place + offset, Monster.Object.Parent!, helper =>
            {
                helper.Object.Scale = new(HelperScale);
                helper.MoveCon.Land(); // he may stand at a wall
                helper.OnDie = fallen => fallen.Object.Destroy(Gone);
            });
    }

    /// <summary>Lets the ground burst under a random hero in reach.</summary>
    void ChooseVictim()
    {
        var data = Data1;
        var near = Foes(data.AttackDistance);
        if (near.Count == 0) return;
        var victim = near[Runtime.Clock.Random.Next(near.Count)];
        int damage = Damage(data.DamageScale);
        if (data.Buff1 > 0) victim.DoBuff(data.Buff1, damage);
        Warning.Circle(victim.HitPoint, data.EffectiveRadiu, data.WarnTime, () =>
        {
            if (victim.Alive())
                BulletManager.Fire(new()
                {
                    ID = _bullet_skill1_id_bao, Owner = Monster, Damage = damage, TargetType = AttackType, End = victim.HitPoint,
                    Buff = data.Buff2, Scale = data.EffectiveRadiu, ExtraData = new BurstData { DamageRadiu = data.EffectiveRadiu },
                });
        }).Target = victim;
    }

    void SendCloud(GameActor target)
    {
        var data = Data2;
        var start = target.HitPoint;
        int damage = Damage(data.DamageScale);
        Second.Use();
        Later(EndSkill3, data.WarnTime + data.BulletLife);
        Warning.Circle(start, data.EffectiveRadiu, data.WarnTime, () =>
        {
            if (target.Alive())
                BulletManager.Fire(new()
                {
                    ID = _bullet_skill3_id, Owner = Monster, Damage = damage, TargetType = AttackType, Start = start, End = target.HitPoint,
                    Speed = data.BulletSpeed, Life = data.BulletLife, Buff = data.Buff1,
                    ExtraData = new BulletSummonFollow.ExtraData
                    {
                        DamageRadiu = data.EffectiveRadiu, InTerval = data.InTerval, IsEngle = true, Actor = target, Buff = data.Buff2,
                    },
                });
        });
    }

    void EndSkill3() => PlayNextClip(_skill_3_ani_use, _skill_3_ani_end);
}
