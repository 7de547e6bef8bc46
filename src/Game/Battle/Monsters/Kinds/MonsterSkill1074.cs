using System.Numerics;
using Mosslight.Engine;

/// <summary>Tuskrage charges in a straight line through the heroes. Badly wounded, it swells, turns red and grows stronger.</summary>
public class MonsterSkill1074 : MonsterSkill<MonsterSkill1074.DataSkill1, DataSkill>
{
    const float WarnTime = 0.3f, WarnLength = 5.5f;

    /// <summary>How large the monster swells as it transforms, where 1 is its usual size, and the share of the time that this takes.</summary>
    const float Largest = 1.5f, GrowShare = 0.6f;

    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>The share of health below which the monster transforms.</summary>
        public float BloodLeft;

        // Not used: the buff has numbers of its own.
        public float AttackImproveRate, AttackSpeedImproveRate;
        public int SpeedImproveRate;

        /// <summary>Whether the monster can transform: above 0, it does so once in each life.</summary>
        public int EffectTime;

        /// <summary>The monster's scale after it has transformed.</summary>
        public float EffectScale;
    }

    Vector2 _run_dir;
    int _effect_time;
    bool _isTransshape, _isCanTransshape, _isPlayAttack, _isRunning;

    [Bound] float _transshap_time = 1;
    [Bound] float _attack_distance = 4;
    [Bound] float _move_speed = 4.5f;
    [Bound] float _damage_scale = 1;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        AttackDistance = _attack_distance;
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        Restart();
    }

    protected override void Step()
    {
        if (Monster.IsDie) return;
        base.Step();
        if (IsFighting && !_isTransshape && _effect_time > 0 && Data1.BloodLeft * Monster.UI.FullHP > Monster.UI.CurrentHP)
        {
            _effect_time--;
            _isTransshape = _isCanTransshape = true;
            Monster.DoBuff(Data1.Buff, 0);
        }
        if (_isRunning) Monster.Object.WorldPosition += _run_dir * (_move_speed * Runtime.Clock.Delta);
    }

    public override bool Attack()
    {
        if (!_isCanTransshape) return base.Attack();
        _isCanTransshape = false;
        Monster.MoveCon.StopMove();
        UpdateDirection();
        Run(DoTransshapping());
        return true;
    }

    public override void DoAttackStart()
    {
        if (!AttackTarget.Alive()) return;
        Monster.MoveCon.StopMove();
        Model.IsInAttack = _isPlayAttack = true;
        UpdateDirection();
        _run_dir = Aim.Direction(Place, AttackTarget.WorldPosition);
        EndWarning();
        Warned = Warning.Strip(Place, AttackTarget.WorldPosition, 1, WarnLength, WarnTime);
    }

    public override void DoAttackEffect(GameActor actor, int damage) => _isRunning = _isPlayAttack;

    public override void DoAttackEnd() => Interrupt();

    public override void Interrupt()
    {
        if (_isRunning) Monster.MoveCon.Land();
        _isPlayAttack = _isRunning = false;
        base.Interrupt();
    }

    protected override void ContactEnter(Collider other)
    {
        if (_isPlayAttack && ActorManager.Instance.GetActor(other.Object.Id, out var actor) && !actor.IsDie)
            DoDamage(actor, Damage(_damage_scale), false);
    }

    IEnumerator<Wait> DoTransshapping()
    {
        float left = _transshap_time, red = 1;
        while (left >= 0 && !Monster.IsDie)
        {
            float seconds = Runtime.Clock.Delta;
            left -= seconds;
            red *= Math.Clamp(left / _transshap_time, 0, 1);
            Model.SetColorFill(Colour.Lerp(Reddest, Colour.White, red));
            float passed = 1 - left / _transshap_time;
            float scale = passed < GrowShare
                ? float.Lerp(1, Largest, passed / GrowShare)
                : float.Lerp(Largest, Data1.EffectScale, Math.Min(1, (passed - GrowShare) / (1 - GrowShare)));
            Model.SetModelScale(scale);
            Monster.PlaceBar();
            yield return Wait.Frame;
        }
    }

    static readonly Colour Reddest = new(255, 110, 100);

    public override void Revive()
    {
        base.Revive();
        Model.SetColorFill(Colour.White);
        Restart();
    }

    void Restart()
    {
        _isTransshape = _isCanTransshape = false;
        _effect_time = Data1.EffectTime;
    }
}
