using System.Numerics;
using Mosslight.Engine;

/// <summary>Samoon lets dark orbs fly to all sides, draws heroes together, and whirls at them.</summary>
public class MonsterSkill1082 : MonsterSkill<MonsterSkill1082.DataSkill1, MonsterSkill1082.DataSkill2>
{
    const int BurstBullets = 8;

    /// <summary>How near the whirling monster comes to its target, in units.</summary>
    const float Reached = 0.4f;

    /// <summary>
    /// The values that the tables give for the skill that draws heroes together, the monster's first attack in each life. The whirl does the
    /// same damage.
    /// </summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int CastingTime; // not used
        public float TogetherTime;

        /// <summary>Seconds between two hits while heroes are drawn together.</summary>
        public float InTerval;
        public float EffectRadiu;
    }

    /// <summary>The values that the tables give for the whirl.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float MoveSpeed;

        /// <summary>Seconds until the whirl can hurt the same hero again, since the monster's hands and body all hurt.</summary>
        public float EffectGap;
        public float MoveTime, EffectRadiu; // not used
    }

    Vector2 _attack_target_pos;
    bool _is_att_skill2;

    /// <summary>When the whirl has last hurt each hero, in seconds since the game was started.</summary>
    readonly Dictionary<GameActor, double> hurt = [];

    [Bound] MonsterSkill1082_skill_2 monsterSkill1082_skill_2 = null!;
    [Bound] int _bulllet_id = 4309;
    [Bound] float _bullet_speed = 5;
    [Bound] float _bullet_life = 1.2f;
    [Bound] int _skill_1_bulllet_id = 4310;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Seconds of warning before heroes are drawn together: as long as the clip takes until then.</summary>
    [Bound] float _skill_1_warn_time = 0.52f;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monsterSkill1082_skill_2.Init(Touch);
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        First.Blows = Data1.TriggerCount;
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        if (!AttackTarget.Alive() || AttackTarget.IsDie)
        {
            if (_is_att_skill2) Interrupt();
            Second.Use(); // so that a new fight does not begin with a whirl
            return;
        }
        base.Step();
        if (!_is_att_skill2) return;
        var way = AttackTarget.WorldPosition - Place;
        if (MathF.Abs(way.X) > Reached) UpdateDirection();
        float step = Math.Min(Data2.MoveSpeed * Runtime.Clock.Delta, way.Length() - Reached);
        if (step > 0) Monster.MoveCon.Push(Place + Vector2.Normalize(way) * step);
    }

    void Touch(GameActor actor)
    {
        double now = Runtime.Clock.Time;
        if (Monster.IsDie || (hurt.TryGetValue(actor, out double last) && now - last < Data2.EffectGap)) return;
        hurt[actor] = now;
        DoDamage(actor, Damage(Data1.DamageScale), false);
    }

    public override bool Attack()
    {
        if (!IsHitInReach(AttackDistance)) return false;
        if (First.Blows >= Data1.TriggerCount)
        {
            UpdateDirection();
            return Cast(_skill_1_ani, First);
        }
        if (!Second.IsReady) return base.Attack();
        UpdateDirection();
        _is_att_skill2 = true;
        return Cast(_skill_2_ani, Second);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        float turn = Runtime.Clock.Random.Next(360);
        var start = Place + Monster.BodyOffset;
        for (int i = 0; i < BurstBullets; i++)
        {
            var shot = Shot(_bulllet_id, damage, start + Aim.Turn(Vector2.UnitX, turn + 360f / BurstBullets * i), _bullet_speed, _bullet_life);
            BulletManager.Fire(shot with { Start = start });
        }
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_warn" when AttackTarget.Alive():
                _attack_target_pos = AttackTarget.WorldPosition;
                Warned = Warning.Circle(_attack_target_pos, Data1.EffectRadiu, _skill_1_warn_time);
                break;
            case "skill_1_effect": Gather(); break;
            case "skill_2_start": monsterSkill1082_skill_2.EnableShow(true); break;
            case "skill_2_end": Interrupt(); break;
        }
    }

    void Gather() => BulletManager.Fire(new()
    {
        ID = _skill_1_bulllet_id, Owner = Monster, Damage = Damage(Data1.DamageScale), TargetType = AttackType,
        End = _attack_target_pos, Life = Data1.TogetherTime, Scale = Data1.EffectRadiu,
        ExtraData = new BulletSummonTogether.ExtraData
        {
            DamageRadiu = Data1.EffectRadiu, TogetherTime = Data1.TogetherTime, InTerval = Data1.InTerval,
        },
    });

    public override void Interrupt()
    {
        monsterSkill1082_skill_2.EnableShow(false);
        _is_att_skill2 = false;
        hurt.Clear();
        base.Interrupt();
    }

    public override void Revive()
    {
        base.Revive();
        First.Blows = Data1.TriggerCount;
    }
}
