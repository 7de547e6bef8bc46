using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Abyssa never leaves her pool. She strikes all around at once, sends tentacles up among the heroes, and turns a deadly gaze over the
/// ground before her.
/// </summary>
public class MonsterSkill20910 : MonsterSkill
{
    /// <summary>The whole health that one has left.</summary>
    const int All = 10000;

    const float HalfTurn = 180;

    public sealed class DataAttack
    {
        public float AttackDistance;
    }

    /// <summary>The tentacles.</summary>
    public sealed class DataSkill1
    {
        public float AttackDistance;        // not used
        public float CD;

        // Where they break out.
        public float EffectRadiu, DamageScale;
        public int Buff;
        public float TentacleLife;
        public float EyeTentacleAttackDistance, EyeTentacleDamageScale, EyeTentacleDamageInterval;
        public float TalonTentacleAttackDistance, TalonTentacleEffectRadiu, TalonTentacleDamgeScale;
        public int TalonTentacleBuff;
    }

    /// <summary>The gaze.</summary>
    public sealed class DataSkill2
    {
        public float CD, Length;
    }

    DataAttack _data_attack = null!;
    DataSkill1 _data_skill_1 = null!;
    DataSkill2 _data_skill_2 = null!;
    Cooldown _skill_2_cd = null!;
    SkeletonBone? _line_start_bone;
    float _skill_1_cd, _skill_2_use_cd;
    bool _is_ani_left, _is_in_skill_2_use;

    [Bound] Template _prefab_attack = null!;
    [Bound] Template _prefab_talon = null!;
    [Bound] Template _prefab_eye = null!;
    [Bound] Monster20910Line _skill_2_line = null!;
    [Bound] MonsterTrigger _skill_2_trigger = null!;
    [Bound] string _bone_line_start = "line_start";

    /// <summary>The first of the three clips to each side.</summary>
    [Bound] int _skill_2_left = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_right = MonsterSpineAnimation.FirstSkill + 3;

    /// <summary>As long as the clip in which she opens her eye.</summary>
    [Bound] float _skill_2_warn_time = 0.8f;

    /// <summary>As long as the clip in which she turns.</summary>
    [Bound] float _skill_2_use_time = 2;

    int _skill_2_pre => _is_ani_left ? _skill_2_left : _skill_2_right;
    int _skill_2_use => _skill_2_pre + 1;
    int _skill_2_end => _skill_2_pre + 2;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        StandFirm();
        monster.MoveCon.EnableAgent(false);
        monster.IsCanMove = Model.IsUpdateDirection = false;
        _line_start_bone = Model.SpineAnimation.FindBone(_bone_line_start);
        _skill_2_trigger.TriggerEnter = actor =>
        {
            if (!actor.IsDie && actor.ActorType == AttackType) actor.BeAttackLifePecent(All);
        };
        _skill_2_trigger.EnableShow(false);
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data_attack = Data<DataAttack>(attack);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _data_skill_2 = Data<DataSkill2>(skill2);
        AttackDistance = _data_attack.AttackDistance;
        RestartCooldowns();
        _skill_2_cd = Rests(_data_skill_2.CD);
    }

    protected override void Step()
    {
        if (!IsFighting) return;
        float seconds = Runtime.Clock.Delta;
        base.Step();
        if ((_skill_1_cd -= seconds) >= 0) return;
        _skill_1_cd = _data_skill_1.CD;
        DoSkill1();
    }

    public override bool Attack()
    {
        if (!_skill_2_cd.IsReady) return base.Attack();
        _is_ani_left = Runtime.Clock.Random.Next(2) == 0;
        if (!Cast(_skill_2_pre)) return false;
        Warned = Warning.Sector(GazeStart, GazeStart - Vector2.UnitY, HalfTurn, _data_skill_2.Length, _skill_2_warn_time);
        return true;
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        foreach (var hero in Foes(_data_attack.AttackDistance))
        {
            _prefab_attack.Copy(EffectManager.Instance.Object).WorldPosition = hero.WorldPosition;
            DoDamage(hero, damage, false);
        }
    }

    // The gaze

    protected override void AnimaionComplete(string clip)
    {
        if (clip == Model.AnimationName(_skill_2_pre))
        {
            Model.PlaySkill(_skill_2_use, false);
            (_is_in_skill_2_use, _skill_2_use_cd) = (true, 0);
            DrawLine();
            _skill_2_trigger.EnableShow(true);
        }
        else if (clip == Model.AnimationName(_skill_2_use))
        {
            EndLine();
            Model.PlaySkill(_skill_2_end, false);
        }
        else if (clip == Model.AnimationName(_skill_2_end))
        {
            _skill_2_cd.Restart();
            EndCast();
        }
    }

    protected override void LateStep()
    {
        if (!_is_in_skill_2_use) return;
        _skill_2_use_cd += Runtime.Clock.Delta;
        if (!Model.IsInAttack) EndLine();       // something stopped her
        else DrawLine();
    }

    Vector2 GazeStart => _line_start_bone?.WorldPosition ?? Place;

    /// <summary>Half round, and in the middle of it straight down.</summary>
    void DrawLine()
    {
        float turned = HalfTurn * Math.Min(1, _skill_2_use_cd / _skill_2_use_time);
        var start = GazeStart;
        _skill_2_line.Draw(start, start + Aim.Turn(new(_data_skill_2.Length, 0), _is_ani_left ? -turned : turned - HalfTurn));
    }

    void EndLine()
    {
        _is_in_skill_2_use = false;
        _skill_2_trigger.EnableShow(false);
    }

    // The tentacles

    /// <summary>One comes up in the midst of the heroes, the other behind whoever is farthest from there.</summary>
    void DoSkill1()
    {
        var heroes = Foes();
        if (heroes.Count == 0) return;
        var centre = Vector2.Zero;
        foreach (var hero in heroes) centre += hero.WorldPosition / heroes.Count;
        var farthest = heroes[0].WorldPosition;
        foreach (var hero in heroes)
            if (Vector2.Distance(hero.WorldPosition, centre) > Vector2.Distance(farthest, centre)) farthest = hero.WorldPosition;

        var data = _data_skill_1;
        var talon = _prefab_talon.Copy<Monster20910TalonTentacle>(EffectManager.Instance.Object);
        talon.ActionDamage = DoTalonTentacleAttack;
        talon.Init(centre, data.TentacleLife, data.TalonTentacleAttackDistance, Monster);
        DoTentacleAppear(centre);

        var eye = _prefab_eye.Copy<Monster20910EyeTentacle>(EffectManager.Instance.Object);
        eye.ActionDamage = actor => DoDamage(actor, Damage(data.EyeTentacleDamageScale), false);
        eye.Init(farthest + Aim.Direction(centre, farthest), data.TentacleLife, data.EyeTentacleAttackDistance, Monster,
            data.EyeTentacleDamageInterval);
        DoTentacleAppear(centre);
    }

    void DoTentacleAppear(Vector2 at) =>
        CloseAttack(at, _data_skill_1.EffectRadiu, Damage(_data_skill_1.DamageScale), false, _data_skill_1.Buff);

    void DoTalonTentacleAttack(Vector2 from)
    {
        var data = _data_skill_1;
        if (ActorManager.Instance.NearestActor(from, data.TalonTentacleAttackDistance, AttackLayer, AttackType) is { } hero)
            CloseAttack(hero.HitPoint, data.TalonTentacleEffectRadiu, Damage(data.TalonTentacleDamgeScale), false, data.TalonTentacleBuff);
    }

    public override void Die()
    {
        base.Die();
        EndLine();
    }

    public override void Revive()
    {
        base.Revive();
        RestartCooldowns();
    }

    void RestartCooldowns()
    {
        _skill_1_cd = _data_skill_1.CD;
    }
}
