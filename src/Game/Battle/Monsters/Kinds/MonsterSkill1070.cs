using System.Numerics;
using Mosslight.Engine;

/// <summary>Cindra spits lava, raises volcanoes of which only one is real, and breathes out a blast that costs heroes a part of their life.</summary>
public class MonsterSkill1070 : MonsterSkill<MonsterSkill1070.DataSkill1, MonsterSkill1070.DataSkill2>
{
    const float VolcanoWarnTime = 1, VolcanoWarnRadius = 0.7f;
    const int Fire = 3013;

    /// <summary>The values that the tables give for the skill that raises volcanoes.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int BogusFireVolcanoCount;

        /// <summary>The health of each false volcano.</summary>
        public int BogusFireVolcanoBleed;

        /// <summary>
        /// How many volcanoes there are besides those that <see cref="BogusFireVolcanoCount"/> counts. Only one of them all is real.
        /// </summary>
        public int RealFireVolcanoCount;
        public float RealFireVolcanoDisappearTime;

        /// <summary>Seconds between two eruptions.</summary>
        public float AttackGap;
    }

    /// <summary>The values that the tables give for the blast.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The share of his full health that the blast costs each hero, 0 to 1.</summary>
        public float ReduceBloodRate;
    }

    [Bound] int _bulllet_id = 4313;
    [Bound] float _bullet_speed = 6;
    [Bound] float _bullet_life = 1.2f;

    /// <summary>The templates of the real volcano and of the false ones, which can be broken.</summary>
    [Bound] Template _volcano = null!;
    [Bound] Template _volcano_bogus = null!;

    /// <summary>The places where volcanoes can rise, from the monster's feet. They are used in this order, as many as are needed.</summary>
    [Bound] Vector2[] _volcano_pos = [new(-2.4f, -1.2f), new(2.4f, -1.2f), new(0, -2.6f), new(-1.6f, 1.6f), new(1.6f, 1.6f)];
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Seconds of warning before the blast.</summary>
    [Bound] float _skill_2_warn_time = 1.5f;

    /// <summary>Begins a skill at any distance, or an ordinary attack. False when the target is too far away for that.</summary>
    public override bool Attack()
    {
        if (!First.IsReady && !Second.IsReady) return base.Attack();
        UpdateDirection();
        return First.IsReady ? Cast(_skill_1_ani, First) : Cast(_skill_2_ani, Second);
    }

    public override void DoAttackEffect(GameActor actor, int damage) =>
        BulletManager.Fire(Shot(_bulllet_id, damage, actor.HitPoint, _bullet_speed, _bullet_life));

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_start": RaiseVolcanoes(); break;
            case "skill_2_start": Warned = Warning.Circle(Place, Data2.EffectiveRadiu, _skill_2_warn_time); break;
            case "skill_2_effect": Blast(); break;
        }
    }

    void RaiseVolcanoes()
    {
        int count = Math.Min(Data1.RealFireVolcanoCount + Data1.BogusFireVolcanoCount, _volcano_pos.Length);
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
        if (isReal) volcano.InitData(at, Data1, Data1.RealFireVolcanoDisappearTime);
        else
        {
            volcano.InitData(at, Data1);
            volcano.Get<MonsterSkill1070_skill_1_Bogus>()!.InitHP(Data1.BogusFireVolcanoBleed);
        }
    }

    void Blast()
    {
        ShowBurst(Place, Data2.EffectiveRadiu, Fire);
        foreach (var hero in Foes(Data2.EffectiveRadiu))
            if (hero.Attribute is { } attribute) hero.BeAttack((int)(Data2.ReduceBloodRate * attribute.Life), false);
    }
}
