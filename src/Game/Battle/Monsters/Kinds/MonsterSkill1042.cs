using System.Numerics;
using Mosslight.Engine;

/// <summary>Boldhorn slams the ground so that rocks fly out all around, and dashes straight through the heroes.</summary>
public class MonsterSkill1042 : MonsterSkill<MonsterSkill1042.DataSkill1, MonsterSkill1042.DataSkill2>
{
    const int RingBullets = 8;

    /// <summary>The values that the tables give for the slam.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The radius of the warning on the ground. The slam itself reaches only as far as an ordinary blow.</summary>
        public float AttackRadiu;
    }

    /// <summary>The values that the tables give for the dash.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float MoveSpeed, MoveLife;
    }

    Vector2 _skill_1_target_pos;
    Charge dash = null!;

    [Bound] MonsterTrigger _skill_2_trigger = null!;
    [Bound] int _bullet_id = 4201;

    /// <summary>How many units in front of the monster its fists hit the ground.</summary>
    [Bound] float _skill_1_offset = 1.3f;
    [Bound] float _skill_1_warn_time = 1.4f;
    [Bound] int _skill_1_ani_index = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani_pre_index = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_2_ani_use_index = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill_2_ani_end_index = MonsterSpineAnimation.FirstSkill + 3;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        _skill_2_trigger.TriggerEnter = actor => DoDamage(actor, Damage(Data2.DamageScale), false);
        dash = new(monster, _skill_2_trigger);
        dash.End();
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (dash.Advance(Runtime.Clock.Delta)) Model.PlaySkill(_skill_2_ani_end_index, false);
    }

    /// <summary>Begins an attack, with a skill if one is ready. False when the target is too far away for it.</summary>
    public override bool Attack()
    {
        if (First.IsReady)
        {
            UpdateDirection();
            return IsInReach(Data1.AttackDistance) && BeginSlam();
        }
        if (!Second.IsReady) return base.Attack();
        UpdateDirection();
        return IsInReach(Data2.AttackDistance) && Cast(_skill_2_ani_pre_index, Second);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": Slam(); break;
            case "skill_2_pre_end": BeginDash(); break;
        }
    }

    bool BeginSlam()
    {
        _skill_1_target_pos = Place + new Vector2(Model.ScaleX * _skill_1_offset, 0);
        Warned = Warning.Circle(_skill_1_target_pos, Data1.AttackRadiu, _skill_1_warn_time);
        return Cast(_skill_1_ani_index, First);
    }

    void Slam()
    {
        int damage = Damage(Data1.DamageScale);
        CloseAttack(Place, _skill_1_target_pos, damage, AttackDistance, DataBlow.EffectiveRadiu, 0);
        for (int i = 0; i < RingBullets; i++)
            BulletManager.Fire(new()
            {
                ID = _bullet_id, Damage = damage, TargetType = AttackType, Speed = Data1.BulletSpeed, Life = Data1.BulletLife,
                Start = _skill_1_target_pos, End = _skill_1_target_pos + Aim.Turn(Vector2.UnitX, 360f / RingBullets * i), ExtraData = true,
            });
    }

    void BeginDash()
    {
        Model.PlaySkill(_skill_2_ani_use_index, true);
        var way = AttackTarget.Alive() ? Aim.Direction(Place, AttackTarget.WorldPosition) : Vector2.Zero;
        dash.Begin(way, Data2.MoveSpeed, Data2.MoveLife);
    }

    public override void Interrupt()
    {
        dash.End();
        base.Interrupt();
    }
}
