using Mosslight.Engine;

/// <summary>A tentacle that fixes its eye on one hero and burns him for as long as he stays near.</summary>
public class Monster20910EyeTentacle : Monster20910Tentacle
{
    public enum EyeState { None, Idle, Attack, AttackEffect, AttackEnd, Die }

    [Bound] Monster20910Line _line = null!;
    [Bound] string _bone_line_start = "line_start";

    SkeletonBone? _line_start_bone;
    GameActor? _attack_target;
    float _damage_Interval, _damage_cd;

    public EyeState State { get; private set; }
    public Action<GameActor>? ActionDamage { get; set; }

    /// <param name="interval">Seconds between two hits.</param>
    public void Init(System.Numerics.Vector2 at, float life, float distance, MonsterCon monster, float interval)
    {
        _damage_Interval = interval;
        _line_start_bone = _animation.FindBone(_bone_line_start);
        Init(at, life, distance, monster);
    }

    protected override void LateStep()
    {
        if (State == EyeState.Idle && Nearest() is { } hero)
        {
            (State, _attack_target, _damage_cd) = (EyeState.Attack, hero, _damage_Interval);
            Face(hero);
            _animation.Play("use_1", false);
        }
        else if (State == EyeState.AttackEffect && !IsOrphan) Burn();
    }

    void Burn()
    {
        if (!_attack_target.Alive() || _attack_target.IsDie
            || System.Numerics.Vector2.Distance(_attack_target.HitPoint, Object.WorldPosition) >= _attack_distance)
        {
            State = EyeState.AttackEnd;
            LookAway();
            return;
        }
        if ((_damage_cd -= Runtime.Clock.Delta) <= 0)
        {
            _damage_cd = _damage_Interval;
            ActionDamage?.Invoke(_attack_target);
        }
        _line.Draw(_line_start_bone?.WorldPosition ?? Object.WorldPosition, _attack_target.WorldPosition + _attack_target.BodyOffset);
        _line.Object.Active = true;
    }

    void LookAway()
    {
        _attack_target = null;
        _line.Object.Active = false;
        _animation.Play("use_3", false);
    }

    protected override void AnimaionComplete(string clip)
    {
        base.AnimaionComplete(clip);
        switch (clip)
        {
            case "use_3" when State == EyeState.Die: Die(); break;
            case "pre" or "use_3" when State != EyeState.Die:
                State = EyeState.Idle;
                _animation.Play("idle", true);
                break;
            case "use_1" when State == EyeState.Attack:
                State = EyeState.AttackEffect;
                _animation.Play("use_2", true);
                break;
        }
    }

    protected override void EndLife()
    {
        State = EyeState.Die;
        if (_animation.Current == "use_2") LookAway();
        else Die();
    }
}
