using System.Numerics;
using Mosslight.Engine;

/// <summary>Stormcrest pecks, looses a lightning feather after some hits, and calls a thunderstorm over her target.</summary>
public class MonsterSkill1027 : MonsterSkillClose
{
    /// <summary>The feather.</summary>
    public sealed class DataSkill1
    {
        /// <summary>Hits between two feathers.</summary>
        public int TriggerCount;
        public int Buff;
        public float DamageScale, BulletLife;

        /// <summary>What the feather does to its victims besides, see <see cref="BulletDirectPenetration.SKillBullet.Is_In_Together"/>.</summary>
        public int flag;
        public float BulletSpeed, WarnTime;
    }

    /// <summary>The storm.</summary>
    public sealed class DataSkill2
    {
        public float BulletLife, CD;
        public int Buff;
        public float EffectiveRadiu, DamageScale, TogetherTime, InTerval, WarnTime;
    }

    DataSkill1 _data_skill_1 = null!;
    DataSkill2 _data_skill_2 = null!;
    Cooldown _skill_2_cd = null!;
    int _skill_1_count;

    [Bound] int _bullet_id = 3001;
    [Bound] int _bulllet_skill_1_id = 4006;
    [Bound] int _bulllet_skill_2_id = 4007;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        _data_skill_1 = Data<DataSkill1>(skill1);
        _data_skill_2 = Data<DataSkill2>(skill2);
        _skill_2_cd = Rests(_data_skill_2.CD);
    }

    /// <summary>The storm gathers also while she rests.</summary>
    protected override bool IsRecovering => !Monster.IsDie;

    public override bool Attack()
    {
        if (!IsHitInReach(AttackDistance)) return false;
        if (_skill_1_count >= _data_skill_1.TriggerCount)
        {
            _skill_1_count = 0;
            float length = _data_skill_1.BulletSpeed * _data_skill_1.BulletLife;
            Warned = Warning.Strip(Place, AttackTarget!.HitPoint, 1, length, _data_skill_1.WarnTime);
            return Cast(_skill_1_ani);
        }
        return Cast(_skill_2_cd.IsReady ? _skill_2_ani : 0);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        _skill_1_count++;
        actor.AddEffect(_bullet_id, actor.HeadTopOffset);
        base.DoAttackEffect(actor, damage);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect" when AttackTarget.Alive(): LooseFeather(AttackTarget.HitPoint); break;
            case "skill_2_effect" when AttackTarget.Alive(): CallStorm(AttackTarget); break;
            case "skill_1_end" or "skill_2_end": EndCast(); break;
        }
    }

    void LooseFeather(Vector2 target) => BulletManager.Fire(
        Shot(_bulllet_skill_1_id, Damage(_data_skill_1.DamageScale), target, _data_skill_1.BulletSpeed, _data_skill_1.BulletLife, _skill_1_ani) with
        {
            Buff = _data_skill_1.Buff, Scale = Model.ScaleLocal,
            ExtraData = new BulletDirectPenetration.SKillBullet { Is_In_Together = _data_skill_1.flag, FlagDirect = true },
        });

    void CallStorm(GameActor target)
    {
        var data = _data_skill_2;
        var place = target.HitPoint;
        int damage = Damage(data.DamageScale);
        _skill_2_cd.Restart();
        Warning.Circle(place, data.EffectiveRadiu, data.WarnTime, () =>
        {
            if (target.Alive())
                BulletManager.Fire(new()
                {
                    ID = _bulllet_skill_2_id, Owner = Monster, Damage = damage, TargetType = AttackType, Start = place, End = place,
                    Life = data.BulletLife, Buff = data.Buff,
                    ExtraData = new BulletSummonTogether.ExtraData
                    {
                        DamageRadiu = data.EffectiveRadiu, TogetherTime = data.TogetherTime, InTerval = data.InTerval, IsTogether = false,
                    },
                });
        });
    }
}
