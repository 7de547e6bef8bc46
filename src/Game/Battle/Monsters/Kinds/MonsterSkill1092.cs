using Mosslight.Engine;

/// <summary>
/// Lady Gloam drains life with her bolts, and leaves her body as a soul that chases the farthest hero. If the heroes break the soul's shield
/// in time, she returns with the health that she had before; if not, with all of it.
/// </summary>
public class MonsterSkill1092 : MonsterSkill<MonsterSkill1092.DataSkill1, DataSkill>
{
    const float Reached = 0.2f;

    public sealed class DataAttack : DataSkill
    {
        /// <summary>The share of the damage that heals the monster.</summary>
        public float HpRecover;
    }

    /// <summary>The values that the tables give for the skill in which the monster leaves its body as a soul.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>Seconds that the soul lasts, and seconds between two of its hits.</summary>
        public float MoveTime, DamageInterval;

        /// <summary>The soul's shield, as a share of the monster's full life.</summary>
        public float LifePecent;
        public float Speed, DamageRadiu;
    }

    DataAttack bolt = null!;
    GameActor? _skill_1_move_target;
    float _origin_speed, _skill_1_move_time, _skill_1_damage_time;
    int _current_hp;
    bool _is_skill_1, _is_skill_1_move, _is_skill_1_broken;

    [Bound] Monster1092Skill1 _skill_1 = null!;
    [Bound] int _attack_bullet_id = 4314;
    [Bound] int _skill_1_ani_pre = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_1_ani_end = MonsterSpineAnimation.FirstSkill + 1;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        _origin_speed = info.MoveSpeed;
        _skill_1.ActionLoopStart = BeginChase;
        _skill_1.ActionEndEnd = ReturnToBody;
    }

    protected override DataSkill ReadBlow(int id) => bolt = Data<DataAttack>(id);

    protected override void Step()
    {
        if (Monster.IsDie) return;
        float seconds = Runtime.Clock.Delta;
        base.Step();
        if (_is_skill_1_move) Chase(seconds);
    }

    public override bool Attack()
    {
        if (!First.IsReady) return base.Attack();
        return IsInReach(Data1.AttackDistance) && Cast(_skill_1_ani_pre, First);
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_attack_bullet_id, Monster.Attribute.Atk, actor.HitPoint, DataBlow.BulletSpeed, DataBlow.BulletLife) with
        {
            ExtraData = bolt.HpRecover,
        });

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        if (e.Name == "skill_1_pre_end") LeaveBody();
    }

    void LeaveBody()
    {
        ShowBody(false);
        _skill_1.StartPlay();
        int shield = (int)(Data1.LifePecent * Monster.Attribute.Life);
        _current_hp = Monster.UI.CurrentHP;
        Monster.UI.SetHp(shield, shield);
        Monster.BeAttackMiss = _is_skill_1 = true;
        _is_skill_1_broken = false;
    }

    void BeginChase()
    {
        if (_is_skill_1_broken) return;
        _is_skill_1_move = true;
        (_skill_1_move_time, _skill_1_damage_time) = (Data1.MoveTime, Data1.DamageInterval);
        Monster.MoveCon.UpdateSpeed(Data1.Speed);
    }

    void Chase(float seconds)
    {
        _skill_1_move_time -= seconds;
        if (_skill_1_move_time <= 0) EndChase();
        else
        {
            ChooseFarthest();
            if (_skill_1_move_target is { } target) Monster.MoveCon.UpdateTarget(target.WorldPosition);
        }
        _skill_1_damage_time -= seconds;
        if (_skill_1_damage_time >= 0) return;
        _skill_1_damage_time = Data1.DamageInterval;
        int damage = Damage(Data1.DamageScale);
        foreach (var hero in Foes(Data1.DamageRadiu)) DoDamage(hero, damage, false);
    }

    /// <summary>Lets the soul keep its target until it has reached him, and then chooses the farthest hero.</summary>
    void ChooseFarthest()
    {
        if (_skill_1_move_target is { IsDie: false } last && last.Alive() && System.Numerics.Vector2.Distance(last.WorldPosition, Place) > Reached)
            return;
        _skill_1_move_target = Foes(Data1.AttackDistance) is [.., var farthest] ? farthest : null;
    }

    /// <summary>While the monster is a soul, lets hits wear down its shield instead of its health.</summary>
    public override void BeAttack(int damage, bool isMiss)
    {
        if (!isMiss || !_is_skill_1 || _is_skill_1_broken) return;
        Monster.UI.DeductHP(damage);
        if (!Monster.UI.IsEmpty) return;
        _is_skill_1_broken = true;
        EndChase();
    }

    void EndChase()
    {
        _is_skill_1_move = false;
        _skill_1.EndPlay();
        Monster.MoveCon.StopMove();
    }

    void ReturnToBody()
    {
        ShowBody(true);
        Cast(_skill_1_ani_end, First);
        Monster.MoveCon.UpdateSpeed(_origin_speed);
        Monster.BeAttackMiss = _is_skill_1 = false;
        int life = Monster.Attribute.Life;
        Monster.UI.SetHp(_is_skill_1_broken ? _current_hp : life, life);
    }

    /// <summary>Breaks off a cast, but not the soul's chase.</summary>
    public override void Interrupt()
    {
        if (!_is_skill_1) base.Interrupt();
    }

    void ShowBody(bool isShow) => Model.Get<SkeletonRenderer>()!.Enabled = isShow;
}
