using System.Numerics;
using Mosslight.Engine;

/// <summary>Captain Rook pushes forward with a flurry of cuts after some blows, and ends it with a thrown lance.</summary>
public class MonsterSkill1118 : MonsterSkill<MonsterSkill1118.DataSkill1, DataSkill>
{
    const float StripMargin = 0.5f, TimeUntilPush = 0.5f, PushSpeed = 3;

    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The buffs that the cuts and the lance put on their victims.</summary>
        public int Buff1, Buff2;
        public float DamageScale1, DamageScale2;

        /// <summary>Seconds from cut to cut.</summary>
        public float InTerval;
    }

    Vector2 _attack_target_hit, _attack_target_hit2;
    float _together_time_use;
    bool _is_skill1_flag;

    /// <summary>Where the cuts land, from the monster's feet.</summary>
    [Bound] Vector2 _bullet_offset1 = new(0.9f, 0.4f);
    [Bound] int _bullet_id_skill1 = 4304;
    [Bound] int _bullet_id_skill1_bao = 4203;
    [Bound] int _skill_1_ani_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_1_ani_end = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Begins an attack. Also true while the flurry is announced: the monster then stands, even if its target walks away.</summary>
    public override bool Attack()
    {
        if (Warned.Alive()) return true;
        if (First.Blows < Data1.TriggerCount || !IsHitInReach(Data1.AttackDistance))
            return IsHitInReach(AttackDistance) && Cast(0);
        Announce(AttackTarget!.HitPoint);
        return true;
    }

    void Announce(Vector2 target)
    {
        Monster.MoveCon.StopMove();
        UpdateDirection();
        (_attack_target_hit, _attack_target_hit2) = (Aim.Direction(Place, target), target);
        float length = Data1.AttackDistance + StripMargin;
        Warned = Warning.Strip(Place, target, Data1.EffectiveRadiu, length, Data1.WarnTime, BeginFlurry);
    }

    void BeginFlurry()
    {
        Model.UpdateDirection(_attack_target_hit2.X >= Place.X);
        (_is_skill1_flag, _together_time_use) = (true, 0);
        Every(Skill1Damage, 0, Data1.InTerval);
        Cast(_skill_1_ani_pre, First);
    }

    void Skill1Damage()
    {
        var at = Place + _bullet_offset1 * new Vector2(Model.ScaleX, 1);
        CloseAttack(at, Data1.EffectiveRadiu, Damage(Data1.DamageScale1), false, Data1.Buff1);
    }

    protected override void LateStep()
    {
        if (!_is_skill1_flag) return;
        float seconds = Runtime.Clock.Delta;
        _together_time_use += seconds;
        if (_together_time_use > TimeUntilPush) Monster.MoveCon.Push(Place + _attack_target_hit * (PushSpeed * seconds));
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_pre_end":
                EndFlurry();
                AimLance();
                break;
            case "skill_1_end_effect": ThrowLance(); break;
        }
    }

    void AimLance()
    {
        if (AttackTarget.Alive())
        {
            _attack_target_hit2 = AttackTarget.HitPoint;
            UpdateDirection();
            Warned = Warning.Circle(_attack_target_hit2, Data1.EffectiveRadiu, Data1.WarnTime);
        }
        Model.PlaySkill(_skill_1_ani_end, false);
    }

    void ThrowLance()
    {
        BulletManager.Fire(Shot(_bullet_id_skill1, Damage(Data1.DamageScale2), _attack_target_hit2, Data1.BulletSpeed, 0,
            _skill_1_ani_end) with
        {
            Buff = Data1.Buff2,
            Scale = Model.ScaleLocal,
            ExtraData = new BulletDirRegion.Skill_bullet { BulletId = _bullet_id_skill1_bao, DamageRadiu = Data1.EffectiveRadiu },
        });
    }

    void EndFlurry()
    {
        CancelLater(Skill1Damage);
        _is_skill1_flag = false;
    }

    public override void Interrupt()
    {
        EndFlurry();
        base.Interrupt();
    }
}
