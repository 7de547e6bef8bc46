using System.Numerics;
using Mosslight.Engine;

/// <summary>Cindra spits lava, raises volcanoes of which only one is real, and breathes out a blast that costs all a part of their life.</summary>
public class MonsterSkill1070 : MonsterSkill
{
    const float VolcanoWarnTime = 1, VolcanoWarnRadius = 0.7f;
    const int Fire = 3013;

    /// <summary>The volcanoes.</summary>
    public sealed class DataSkill1
    {
        public float CD;

        /// <summary>How far each of them hurts.</summary>
        public float AttackDistance;
        public int BogusFireVolcanoCount;

        /// <summary>What each of the false ones can stand.</summary>
        public int BogusFireVolcanoBleed;

        /// <summary>How many more there are. Only one is real all the same.</summary>
        public int RealFireVolcanoCount;
        public float RealFireVolcanoDisappearTime;

        /// <summary>Seconds between two eruptions.</summary>
        public float AttackGap;
        public float DamageScale;
    }

    /// <summary>The blast.</summary>
    public sealed class DataSkill2
    {
        public float CD, EffectiveRadiu;

        /// <summary>The share of its full life that each hero loses.</summary>
        public float ReduceBloodRate;
    }

    DataSkill1 _data_skill1 = null!;
    DataSkill2 _data_skill2 = null!;
    Cooldown _skill_1_cd = null!, _skill_2_cd = null!;

    [Bound] int _bulllet_id = 4313;
    [Bound] float _bullet_speed = 6;
    [Bound] float _bullet_life = 1.2f;

    /// <summary>The real one, and those that can be broken.</summary>
    [Bound] Template _volcano = null!;
    [Bound] Template _volcano_bogus = null!;

    /// <summary>Where they rise, from her feet.</summary>
    [Bound] Vector2[] _volcano_pos = [new(-2.4f, -1.2f), new(2.4f, -1.2f), new(0, -2.6f), new(-1.6f, 1.6f), new(1.6f, 1.6f)];
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>From the beginning of her breath until it bursts out.</summary>
    [Bound] float _skill_2_warn_time = 0.7f;

    protected override void Started() => StandFirm();

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        AttackDistance = Data<DataSkillAtatck>(attack).AttackDistance;
        _data_skill1 = Data<DataSkill1>(skill1);
        _data_skill2 = Data<DataSkill2>(skill2);
        _skill_1_cd = Rests(_data_skill1.CD);
        _skill_2_cd = Rests(_data_skill2.CD);
    }

    /// <summary>Her skills need nobody near.</summary>
    public override bool Attack()
    {
        if (!_skill_1_cd.IsReady && !_skill_2_cd.IsReady) return base.Attack();
        UpdateDirection();
        var (cooldown, clip) = _skill_1_cd.IsReady ? (_skill_1_cd, _skill_1_ani) : (_skill_2_cd, _skill_2_ani);
        cooldown.Restart();     // who breaks off the cast has had it
        return Cast(clip);
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_bulllet_id, damage, actor.HitPoint, _bullet_speed, _bullet_life));

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_start": RaiseVolcanoes(); break;
            case "skill_1_end":
                _skill_1_cd.Restart();
                EndCast();
                break;
            case "skill_2_start": Warned = Warning.Circle(Place, _data_skill2.EffectiveRadiu, _skill_2_warn_time); break;
            case "skill_2_effect": Blast(); break;
            case "skill_2_end":
                _skill_2_cd.Restart();
                EndCast();
                break;
        }
    }

    void RaiseVolcanoes()
    {
        int count = Math.Min(_data_skill1.RealFireVolcanoCount + _data_skill1.BogusFireVolcanoCount, _volcano_pos.Length);
        int real = Runtime.Clock.Random.Next(count);
        for (int i = 0; i < count; i++)
        {
            var at = Place + _volcano_pos[i];
            bool isReal = i == real;
            Warning.Circle(at, VolcanoWarnRadius, VolcanoWarnTime, () =>
            {
                if (this.Alive() && !Monster.IsDie) Raise(at, isReal);
            });
        }
    }

    void Raise(Vector2 at, bool isReal)
    {
        var volcano = (isReal ? _volcano : _volcano_bogus).Copy<MonsterSkill1070_skill_1>(EffectManager.Instance.Object);
        if (isReal) volcano.InitData(at, _data_skill1, _data_skill1.RealFireVolcanoDisappearTime);
        else
        {
            volcano.InitData(at, _data_skill1);
            volcano.Get<MonsterSkill1070_skill_1_Bogus>()!.InitHP(_data_skill1.BogusFireVolcanoBleed);
        }
    }

    void Blast()
    {
        ShowBurst(Place, _data_skill2.EffectiveRadiu, Fire);
        foreach (var hero in Foes(_data_skill2.EffectiveRadiu))
            if (hero.Attribute is { } attribute) hero.BeAttack((int)(_data_skill2.ReduceBloodRate * attribute.Life), false);
    }
}
