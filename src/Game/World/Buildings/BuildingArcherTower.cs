using System.Numerics;
using Mosslight.Engine;

/// <summary>A tower that stands by the team for a while and shoots at the monsters that come near.</summary>
public class BuildingArcherTower : GameBehaviour
{
    public sealed class DataAttack
    {
        public float AttackDistance, CD, BulletSpeed, BulletLife, DamageScale;
        public int TargetCount;
    }

    public sealed class DataSkill
    {
        public float AttackDistance, CD, BulletSpeed, BulletLife, BulletScale, DamageScale;
    }

    readonly List<GameActor> near = [];

    [Bound] int _attack_layer;
    [Bound] GameActor.Type _attack_type = GameActor.Type.MONSTER;

    /// <summary>The place where arrows start, and the bow that turns to the target.</summary>
    [Bound] SceneObject _bullet_init = null!, _bullet_node = null!;
    [Bound] int _attack_bullet_id;
    [Bound] int _origin_damage;

    /// <summary>The IDs of the ordinary and the stronger shots in the skill table, one for each level of the tower.</summary>
    [Bound] List<int> _data_attack_ids = [], _data_skill_ids = [];
    [Bound] int _level = 1;

    DataAttack? _data_attack;
    DataSkill _data_skill = null!;
    float _cd_attack, _cd_skill;

    protected override void Created()
    {
        if (_level > _data_attack_ids.Count || _level > _data_skill_ids.Count)
        {
            Log.Info("没有对应的技能id");
            return;
        }
        _data_attack = GConfigData.Instance.DSkill.GetSkillData<DataAttack>(_data_attack_ids[_level - 1]);
        _data_skill = GConfigData.Instance.DSkill.GetSkillData<DataSkill>(_data_skill_ids[_level - 1]);
        (_cd_attack, _cd_skill) = (_data_attack.CD, _data_skill.CD);
    }

    protected override void Step()
    {
        if (_data_attack == null) return;
        _cd_attack -= Runtime.Clock.Delta;
        _cd_skill -= Runtime.Clock.Delta;
        if (_cd_skill < 0) Skill();
        else if (_cd_attack < 0) Attack(_data_attack);
    }

    void Skill()
    {
        var target = ActorManager.Instance.NearestActor(_bullet_init.WorldPosition, _data_attack!.AttackDistance, _attack_layer, _attack_type);
        if (target == null) return;
        _cd_skill = _data_skill.CD;
        Shoot(target, _data_skill.DamageScale, _data_skill.BulletSpeed, _data_skill.BulletLife, _data_skill.BulletScale, isSkill: true);
        TurnTo(target.HitPoint);
    }

    void Attack(DataAttack attack)
    {
        ActorManager.Instance.NearbyActor(near, _bullet_init.WorldPosition, attack.AttackDistance, _attack_layer, _attack_type);
        if (near.Count == 0) return;
        _cd_attack = attack.CD;
        TurnTo(near[0].HitPoint);
        for (int i = 0; i < near.Count && i < attack.TargetCount; i++)
            Shoot(near[i], attack.DamageScale, attack.BulletSpeed, attack.BulletLife, 1, isSkill: false);
    }

    void Shoot(GameActor target, float damage, float speed, float life, float scale, bool isSkill) =>
        Post(BulletManager.ADD_BULLET, new BulletManager.BulletInfo
        {
            ID = _attack_bullet_id, Damage = (int)(damage * _origin_damage), Start = _bullet_init.WorldPosition, End = target.HitPoint,
            TargetType = _attack_type, Speed = speed, Life = life, Scale = scale, ExtraData = isSkill,
        });

    void TurnTo(Vector2 target) => _bullet_node.Rotation = Aim.SignedAngle(-Vector2.UnitY, target - _bullet_node.WorldPosition);
}
