using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Abyssa never leaves her pool. She strikes all around at once, sends tentacles up among the heroes, and turns a deadly gaze over the
/// ground before her.
/// </summary>
public class MonsterSkill20910 : MonsterSkill<MonsterSkill20910.DataSkill1, MonsterSkill20910.DataSkill2>
{
    /// <summary>All the health that the victim has left, in ten-thousandths.</summary>
    const int All = 10000;

    const float HalfTurn = 180;

    /// <summary>The values that the tables give for the tentacles.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How far around the middle of the team heroes are hurt when the tentacles break out.</summary>
        public float EffectRadiu;
        public float TentacleLife;
        public float EyeTentacleAttackDistance, EyeTentacleDamageScale, EyeTentacleDamageInterval;
        public float TalonTentacleAttackDistance, TalonTentacleEffectRadiu, TalonTentacleDamgeScale;
        public int TalonTentacleBuff;
    }

    /// <summary>The values that the tables give for the gaze.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float Length;
    }

    SkeletonBone? _line_start_bone;
    float _skill_2_use_cd;
    bool _is_ani_left, _is_in_skill_2_use;

    [Bound] Template _prefab_attack = null!;
    [Bound] Template _prefab_talon = null!;
    [Bound] Template _prefab_eye = null!;
    [Bound] Monster20910Line _skill_2_line = null!;
    [Bound] MonsterTrigger _skill_2_trigger = null!;
    [Bound] string _bone_line_start = "line_start";

    /// <summary>The number of the first of the three clips in which the gaze turns to the left.</summary>
    [Bound] int _skill_2_left = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_right = MonsterSpineAnimation.FirstSkill + 3;

    /// <summary>Seconds of warning before the gaze: as long as the monster takes to open its eye.</summary>
    [Bound] float _skill_2_warn_time = 1.5f;

    /// <summary>The length of the clip in which the gaze turns, in seconds.</summary>
    [Bound] float _skill_2_use_time = 2;

    int _skill_2_pre => _is_ani_left ? _skill_2_left : _skill_2_right;
    int _skill_2_use => _skill_2_pre + 1;
    int _skill_2_end => _skill_2_pre + 2;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.Root();
        Model.IsUpdateDirection = false;
        _line_start_bone = Model.SpineAnimation.FindBone(_bone_line_start);
        _skill_2_trigger.TriggerEnter = actor =>
        {
            if (!actor.IsDie && actor.ActorType == AttackType) actor.BeAttackLifePecent(All);
        };
        _skill_2_trigger.EnableShow(false);
    }

    protected override void Step()
    {
        base.Step();
        if (!IsFighting || !First.IsReady) return;
        First.Use();
        DoSkill1();
    }

    public override bool Attack()
    {
        if (!Second.IsReady) return base.Attack();
        _is_ani_left = Runtime.Clock.Random.Next(2) == 0;
        ShowReach(_skill_2_warn_time);
        return Cast(_skill_2_pre, Second);
    }

    /// <summary>Marks the ground over which the gaze turns.</summary>
    void ShowReach(float seconds) => Warned = Warning.Sector(GazeStart, GazeStart - Vector2.UnitY, HalfTurn, Data2.Length, seconds);

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        foreach (var hero in Foes(DataBlow.AttackDistance))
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
            ShowReach(_skill_2_use_time); // who comes back too early is lost
            DrawLine();
            _skill_2_trigger.EnableShow(true);
        }
        else if (clip == Model.AnimationName(_skill_2_use))
        {
            EndLine();
            Model.PlaySkill(_skill_2_end, false);
        }
        else if (clip == Model.AnimationName(_skill_2_end)) EndCast();
    }

    protected override void LateStep()
    {
        if (!_is_in_skill_2_use) return;
        _skill_2_use_cd += Runtime.Clock.Delta;
        DrawLine();
    }

    Vector2 GazeStart => _line_start_bone?.WorldPosition ?? Place;

    /// <summary>Draws the gaze, which turns from one side of the monster to the other.</summary>
    void DrawLine()
    {
        float turned = HalfTurn * Math.Min(1, _skill_2_use_cd / _skill_2_use_time);
        var start = GazeStart;
        _skill_2_line.Draw(start, start + Aim.Turn(new(Data2.Length, 0), _is_ani_left ? -turned : turned - HalfTurn));
    }

    void EndLine()
    {
        _is_in_skill_2_use = false;
        _skill_2_trigger.EnableShow(false);
    }

    // The tentacles

    /// <summary>Sends up two tentacles: one in the midst of the heroes, the other behind the hero who is farthest from there.</summary>
    void DoSkill1()
    {
        var heroes = Foes();
        if (heroes.Count == 0) return;
        var centre = Vector2.Zero;
        foreach (var hero in heroes) centre += hero.WorldPosition / heroes.Count;
        var farthest = heroes[0].WorldPosition;
        foreach (var hero in heroes)
            if (Vector2.Distance(hero.WorldPosition, centre) > Vector2.Distance(farthest, centre)) farthest = hero.WorldPosition;

        var data = Data1;
        var talon = _prefab_talon.Copy<Monster20910TalonTentacle>(EffectManager.Instance.Object);
        talon.ActionDamage = DoTalonTentacleAttack;
        talon.Init(centre, data.TentacleLife, data.TalonTentacleAttackDistance, Monster);
        DoTentacleAppear(centre);

        var eye = _prefab_eye.Copy<Monster20910EyeTentacle>(EffectManager.Instance.Object);
        eye.ActionDamage = actor => DoDamage(actor, Damage(data.EyeTentacleDamageScale), false);
        eye.Init(farthest + Aim.Direction(centre, farthest), data.TentacleLife, data.EyeTentacleAttackDistance, Monster,
            data.EyeTentacleDamageInterval);
        DoTentacleAppear(centre); // intended: both bursts hit the middle of the team, wherever the second tentacle comes up
    }

    void DoTentacleAppear(Vector2 at) => CloseAttack(at, Data1.EffectRadiu, Damage(Data1.DamageScale), false, Data1.Buff);

    void DoTalonTentacleAttack(Vector2 from)
    {
        var data = Data1;
        if (ActorManager.Instance.NearestActor(from, data.TalonTentacleAttackDistance, AttackLayer, AttackType) is { } hero)
            CloseAttack(hero.HitPoint, data.TalonTentacleEffectRadiu, Damage(data.TalonTentacleDamgeScale), false, data.TalonTentacleBuff);
    }

    public override void Interrupt()
    {
        EndLine();
        base.Interrupt();
    }
}
