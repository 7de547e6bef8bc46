using Mosslight.Engine;

/// <summary>The plain attack of an ordinary monster, which has no other skills. A row of parameters says what kind of attack it is.</summary>
public class MonsterSkillLittle : MonsterSkill
{
    /// <summary>How much larger an elite is than the others of its kind.</summary>
    const float EliteSize = 1.4f;

    DataMonsterLitterSkill _data = null!;

    [Bound] int _bullet_id;

    /// <summary>The id of the burst that an explosive bullet causes where it lands.</summary>
    [Bound] int _bullet_id_bao;
    [Bound] int _boom_effect_id;

    /// <summary>The radius of the explosion's picture at scale 1, in units.</summary>
    [Bound] float _boom_effect_width = 1;

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        _data = Data<DataMonsterLitterSkill>(attack);
        AttackDistance = _data.AttackDistance;
        Enabled = false; // no skill that rests, so no steps either
        if (Monster.Info.Type == DataMonsterType.Elite) Model.SetModelScale(EliteSize);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        switch (_data.AttackType)
        {
            case DataMonsterLitterAttackType.Attack:
                CloseAttack(Place, actor.WorldPosition, damage, AttackDistance, _data.EffectiveRadiu, 0);
                break;
            case DataMonsterLitterAttackType.Bullet: Shoot(actor, damage, false); break;
            case DataMonsterLitterAttackType.BulletParabola: Shoot(actor, damage, _data.EffectiveRadiu); break;
            case DataMonsterLitterAttackType.SelfExplosion: Explode(damage); break;
            case DataMonsterLitterAttackType.BulletSummon:
                BulletManager.Fire(Shot(_bullet_id, damage, actor.WorldPosition, 0, _data.BulletLife) with
                {
                    Owner = null,
                    Start = actor.WorldPosition,
                    ExtraData = _data.EffectiveRadiu,
                });
                break;
            case DataMonsterLitterAttackType.BulletParabolaBao: Throw(actor, damage, new BulletParabolaBao.Skill_bullet()); break;
            case DataMonsterLitterAttackType.BulletStraightBao: Throw(actor, damage, new BulletRotationBao.Skill_bullet()); break;
        }
    }

    void Shoot(GameActor actor, int damage, object kind) =>
        BulletManager.Fire(Shot(_bullet_id, damage, actor.HitPoint, _data.BulletSpeed, _data.BulletLife) with
        {
            Owner = null,
            ExtraData = kind,
        });

    void Throw(GameActor actor, int damage, BurstData burst)
    {
        (burst.DamageRadiu, burst.BulletId) = (_data.EffectiveRadiu, _bullet_id_bao);
        BulletManager.Fire(Shot(_bullet_id, damage, actor.HitPoint, _data.BulletSpeed, 0) with
        {
            Owner = null,
            Scale = Model.ScaleLocal,
            ExtraData = burst,
        });
    }

    void Explode(int damage)
    {
        var place = Place;
        EffectManager.Instance.GetPrefab(_boom_effect_id, template =>
        {
            var effect = template.Copy(EffectManager.Instance.Object);
            effect.WorldPosition = place;
            effect.Scale = new(_data.EffectiveRadiu / _boom_effect_width);
        });
        CloseAttack(place, _data.EffectiveRadiu, damage, false, 0);
        Monster.Die();
    }
}
