using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Rollo Ironback never walks up to a hero: he marks the place of a random one near him, rolls there and slams. Now and then he spins there
/// instead and hits all around on the way.
/// </summary>
public class MonsterSkill1063 : MonsterSkill<MonsterSkill1063.DataSkill1, DataSkill>
{
    /// <summary>The amount from which the damage of a slam's buff is worked out, whatever the slam itself does.</summary>
    const int SlamBuffDamage = 10;

    /// <summary>A roll lasts at least until only this share of its time is left, even if the monster is at the hero already.</summary>
    const float SurePart = 0.95f;

    public sealed class DataSkill1 : DataSkill
    {
        // Not used: his template says how far and how fast he rolls.
        public float AttackNearDistance;
        public int MoveSpeed;

        /// <summary>Seconds that a spin lasts.</summary>
        public float MaxMoveTime;
        public float EffectTime, EffectGap;
    }

    /// <summary>Seconds between two hits of a spin, whatever the table says.</summary>
    const float PulseGap = 0.5f;

    Cooldown _normal_attack_attack_cd = null!;
    Vector2 _attackTargetPos;
    float _skill1_attack_move_time, _normal_attack_move_time, _effecTime;
    bool _isSkill1Moving, _isRolling;

    [Bound] float _attack_distance = 5;
    [Bound] float _attack_near_distance = 1.3f;
    [Bound] float _cd = 1;
    [Bound] float _move_speed = 5;
    [Bound] float _max_move_time = 1.4f;
    [Bound] int _buff;
    [Bound] float _warn_time = 0.6f;
    [Bound] int _attack_1_ani;
    [Bound] int _attack_2_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _attack_3_ani = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill1_1_ani = MonsterSpineAnimation.FirstSkill + 2;
    [Bound] int _skill1_2_ani = MonsterSpineAnimation.FirstSkill + 3;
    [Bound] int _skill1_3_ani = MonsterSpineAnimation.FirstSkill + 4;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.IsCanMove = false;
        AttackDistance = _attack_distance;
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _normal_attack_attack_cd = AddCooldown(_cd);
    }

    /// <summary>Chooses one of the heroes in sight at random as the target.</summary>
    public override bool SearchAttackTarget()
    {
        var near = ActorManager.Instance.ActorInCircle(Place, SearchRadiu, AttackLayer, AttackType);
        near.RemoveAll(actor => Vector2.Distance(actor.WorldPosition, Place) >= SearchRadiu);
        AttackTarget = near.Count > 0 ? near[Runtime.Clock.Random.Next(near.Count)] : null;
        if (AttackTarget != null) _attackTargetPos = AttackTarget.WorldPosition;
        return AttackTarget != null;
    }

    public override bool Attack()
    {
        if (AttackTarget == null) return false;
        if (First.IsReady) Announce(Data1.EffectiveRadiu, _skill1_1_ani, First);
        else if (_normal_attack_attack_cd.IsReady) Announce(_attack_near_distance, _attack_1_ani, _normal_attack_attack_cd);
        return true;
    }

    void Announce(float radius, int clip, Cooldown rest)
    {
        (Casting, Model.IsInAttack) = (rest, true);
        Monster.MoveCon.StopMove();
        Model.PlayIdle();
        UpdateDirection();
        Warned = Warning.Circle(_attackTargetPos, radius, _warn_time, () => Model.PlaySkill(clip, false));
    }

    protected override bool IsRecovering => Monster.MonsterState is MonsterCon.State.IDLE or MonsterCon.State.ATTACK;

    protected override void Step()
    {
        if (Monster.IsDie) return;
        float seconds = Runtime.Clock.Delta;
        base.Step();
        if (_isRolling) Roll(seconds);
        else if (_isSkill1Moving) Spin(seconds);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        Notice(e);
        switch (e.Name)
        {
            case "Attack1End":
                _isRolling = true;
                _normal_attack_move_time = _max_move_time;
                Model.PlaySkill(_attack_2_ani, true);
                break;
            case "Attack3End" or "skill_1_end_end": EndCast(); break;
            case "skill_1_pre_end":
                _isSkill1Moving = true;
                _skill1_attack_move_time = Data1.MaxMoveTime;
                _effecTime = PulseGap;
                Model.PlaySkill(_skill1_2_ani, true);
                break;
            case "skill_1_use_end": EndSpin(); break;
        }
    }

    void Roll(float seconds)
    {
        UpdateDirection();
        _normal_attack_move_time -= seconds;
        bool isOnWay = _normal_attack_move_time > 0 && Vector2.Distance(Place, _attackTargetPos) > _attack_near_distance;
        if (isOnWay || _normal_attack_move_time > SurePart * _max_move_time) Move(seconds);
        else Slam();
    }

    void Slam()
    {
        _isRolling = false;
        Monster.MoveCon.Land();
        Model.PlaySkill(_attack_3_ani, false);
        if (!IsInReach(_attack_near_distance)) return;
        DoDamage(AttackTarget, Damage(Data1.DamageScale), false);
        DoBuff(AttackTarget, _buff, SlamBuffDamage);
    }

    void Spin(float seconds)
    {
        UpdateDirection();
        _skill1_attack_move_time -= seconds;
        if (_skill1_attack_move_time <= 0)
        {
            EndSpin();
            return;
        }
        Move(seconds);
        _effecTime -= seconds;
        if (_effecTime > 0) return;
        _effecTime = PulseGap;
        CloseAttack(Place, Data1.EffectiveRadiu, Damage(Data1.DamageScale), false, Data1.Buff);
    }

    void EndSpin()
    {
        _isSkill1Moving = false;
        Monster.MoveCon.Land();
        Model.PlaySkill(_skill1_3_ani, false);
    }

    void Move(float seconds)
    {
        var way = _attackTargetPos - Place;
        float step = _move_speed * seconds;
        Monster.Object.WorldPosition = way.Length() <= step ? _attackTargetPos : Place + Aim.Unit(way) * step;
    }

    public override void Interrupt()
    {
        if (_isRolling || _isSkill1Moving) Monster.MoveCon.Land();
        _isRolling = _isSkill1Moving = false;
        base.Interrupt();
    }
}
