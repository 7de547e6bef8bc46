using System.Numerics;
using Mosslight.Engine;

/// <summary>Baron Woolbash hurts nobody, but races about his place and knocks away whoever is in his way.</summary>
public class MonsterSkill1901 : MonsterSkillModeBoss
{
    const float WarnTime = 0.6f, WarnLength = 4, Arrived = 0.5f;

    public sealed class DataSkill
    {
        public float BounceDistance;

        /// <summary>Seconds for which a hero slides after he was knocked away.</summary>
        public float SmoothTime;

        /// <summary>How far from its place the monster races at most, in units.</summary>
        public float MaxDistance;

        /// <summary>The monster's speed in the race, as a multiple of its walking speed.</summary>
        public float Speed;
        public float Duration, CD;
    }

    struct Knocked
    {
        public GameActor Actor;
        public Vector2 Goal, Velocity;
        public float Left;
    }

    readonly List<GameActor> _listAttackActors = [];
    readonly List<Knocked> knocked = [];
    DataSkill _dataSkill = null!;
    Vector2 _initPos, newPosition;
    float _remindCD, _remindDuration;
    bool _isInSkill, _isSprinting, IsFinishGame;

    /// <summary>The left and the right end of the ground on which the monster races, from its place, in units.</summary>
    [Bound] Vector2 _rangX = new(-3.5f, 3.5f);
    [Bound] Vector2 _rangY = new(-3.5f, 3.5f);

    /// <summary>The radius round the monster, in units, in which it knocks heroes away.</summary>
    [Bound] float _radius = 0.9f;
    [Bound] int _skill_1_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_1_use = MonsterSpineAnimation.FirstSkill + 1;
    [Bound] int _skill_1_end = MonsterSpineAnimation.FirstSkill + 2;

    protected override void Started()
    {
        base.Started();
        _initPos = Place;
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        AttackDistance = Data<DataMonsterLitterSkill>(attack).AttackDistance;
        _dataSkill = Data<DataSkill>(skill1);
        _remindCD = _dataSkill.CD;
    }

    protected override void Step()
    {
        base.Step();
        float seconds = Runtime.Clock.Delta;
        Slide(seconds);
        if (Monster.IsDie || IsFinishGame) return;
        _remindCD -= seconds;
        _remindDuration -= seconds;
        if (_isInSkill) Race();
        else if (!Model.IsInAttack && _remindCD <= 0 && Monster.MonsterState != MonsterCon.State.CONTROLLED) Begin();
    }

    public override bool Attack()
    {
        if (_remindCD > 0) return base.Attack();
        Begin();
        return true;
    }

    /// <summary>Begins the race, even if no hero is near.</summary>
    void Begin()
    {
        _isInSkill = true;
        Monster.UpdateSprint(MonsterCon.State.SPRINT);
        Monster.MoveCon.StopMove();
        ChoosePoint();
        Model.UpdateDirection(newPosition.X >= Place.X);
        Model.PlaySkill(_skill_1_pre, false);
        Warned = Warning.Strip(Place, newPosition, 1, WarnLength, WarnTime);
    }

    void Race()
    {
        if (Monster.MonsterState != MonsterCon.State.SPRINT) EndSkill(); // something stopped him
        else if (!_isSprinting) return;
        else if (_remindDuration <= 0)
        {
            EndSprint();
            Monster.UpdateSprint(MonsterCon.State.SPRINT, Place);
            Model.PlaySkill(_skill_1_end, false);
        }
        else
        {
            if (Vector2.Distance(Place, newPosition) < Arrived)
            {
                ChoosePoint();
                StartRandomSprint();
            }
            DoBounce();
        }
    }

    void StartRandomSprint()
    {
        Monster.MoveCon.UpdateSpeedScale(_dataSkill.Speed);
        Monster.UpdateSprint(MonsterCon.State.SPRINT, newPosition);
        Model.UpdateDirection(newPosition.X >= Place.X);
        Model.PlaySkill(_skill_1_use, true);
    }

    /// <summary>Chooses where the monster races next, somewhere on an ellipse round its place. From the very middle it does not move.</summary>
    void ChoosePoint()
    {
        var (sin, cos) = MathF.SinCos(Runtime.Clock.Random.NextSingle() * MathF.Tau);
        var away = Aim.Direction(Place, _initPos) * new Vector2(cos, sin) * _dataSkill.MaxDistance;
        newPosition = _initPos + Vector2.Clamp(away, new(_rangX.X, _rangY.X), new(_rangX.Y, _rangY.Y));
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_pre_end":
                EndWarning();
                (_remindDuration, _isSprinting) = (_dataSkill.Duration, true);
                StartRandomSprint();
                break;
            case "skill_1_end_end":
                EndSkill();
                Monster.UpdateSprint(MonsterCon.State.IDLE);
                break;
        }
    }

    public override void DoAttackEffect(GameActor actor, int damage) => DoBounce();

    void DoBounce()
    {
        ActorManager.Instance.ActorInCircle(_listAttackActors, Place, _radius, AttackLayer, AttackType);
        foreach (var actor in _listAttackActors)
        {
            int known = knocked.FindIndex(k => k.Actor == actor);
            var knock = known < 0 ? new() { Actor = actor } : knocked[known];
            knock.Goal = actor.WorldPosition + Aim.Direction(Place, actor.WorldPosition) * _dataSkill.BounceDistance;
            knock.Left = _dataSkill.SmoothTime;
            if (known < 0) knocked.Add(knock);
            else knocked[known] = knock;
        }
    }

    /// <summary>Lets heroes who were knocked away slide, as if a damped spring drew them.</summary>
    void Slide(float seconds)
    {
        for (int i = knocked.Count - 1; i >= 0; i--)
        {
            var knock = knocked[i];
            if (knock.Left <= 0 || !knock.Actor.Alive())
            {
                knocked.RemoveAt(i);
                continue;
            }
            float pull = 2 / _dataSkill.SmoothTime, decay = MathF.Exp(-pull * seconds);
            var rest = knock.Actor.WorldPosition - knock.Goal;
            var step = (knock.Velocity + pull * rest) * seconds;
            knock.Velocity = (knock.Velocity - pull * step) * decay;
            knock.Left -= seconds;
            knock.Actor.Push(knock.Goal + (rest + step) * decay);
            knocked[i] = knock;
        }
    }

    void EndSprint()
    {
        _isSprinting = false;
        Monster.MoveCon.UpdateSpeedScale(Monster.Attribute.MoveSpeed);
    }

    void EndSkill()
    {
        EndSprint();
        EndWarning();
        _isInSkill = false;
        _remindCD = _dataSkill.CD;
    }

    protected override void GameFinish()
    {
        base.GameFinish();
        EndWarning();
        IsFinishGame = true;
    }

    public override void Die()
    {
        base.Die();
        EndSkill();
        EndCast();
    }
}
