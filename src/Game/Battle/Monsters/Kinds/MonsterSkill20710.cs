using System.Numerics;
using Mosslight.Engine;

/// <summary>Magmor throws lava with both hands, lets the ground erupt at three places around him, and thrusts all away with a wave.</summary>
public class MonsterSkill20710 : MonsterSkill<MonsterSkill20710.DataSkill1, MonsterSkill20710.DataSkill2>
{
    const int Eruptions = 3, Fire = 3013;
    const float EruptionDistance = 5, TimeUntilEruption = 0.5f;

    /// <summary>The values that the tables give for the eruptions.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        // Not used.
        public int BogusFireVolcanoCount, BogusFireVolcanoBleed, RealFireVolcanoCount;
        public float RealFireVolcanoDisappearTime, AttackGap;
    }

    /// <summary>The values that the tables give for the wave.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float ReapteTime; // not used
        public float Repel;

        /// <summary>The share of his full health that the wave costs each hero, 0 to 1.</summary>
        public float InLavaDamage;
    }

    [Bound] Template _volcano = null!;
    [Bound] int _bulllet_id = 4313;
    [Bound] float _bullet_speed = 6;
    [Bound] float _bullet_life = 1.2f;
    [Bound] string _left_hand_name = "fist_far";
    [Bound] string _right_hand_name = "fist_near";
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Seconds of warning before an eruption hurts, and before the wave does.</summary>
    [Bound] float _skill_1_warn_time = 1.04f;
    [Bound] float _skill_2_warn_time = 1.3f;

    /// <summary>Begins a skill at any distance, or an ordinary attack. False when the target is too far away for that.</summary>
    public override bool Attack()
    {
        if (!First.IsReady && !Second.IsReady) return base.Attack();
        UpdateDirection();
        return First.IsReady ? Cast(_skill_1_ani, First) : Cast(_skill_2_ani, Second);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "AttackEffect1": Throw(_left_hand_name); break;
            case "AttackEffect2": Throw(_right_hand_name); break;
            case "skill_1_start": AnnounceEruptions(); break;
            case "skill_2_start": Warned = Warning.Circle(Place, Data2.EffectiveRadiu, _skill_2_warn_time); break;
            case "skill_2_effect": Wave(); break;
        }
    }

    void Throw(string hand)
    {
        if (!AttackTarget.Alive()) return;
        var shot = Shot(_bulllet_id, Monster.Attribute.Atk, AttackTarget.HitPoint, _bullet_speed, _bullet_life);
        if (Model.SpineAnimation.FindBone(hand) is { } bone) shot.Start = bone.WorldPosition;
        BulletManager.Fire(shot);
    }

    void AnnounceEruptions()
    {
        float turn = Runtime.Clock.Random.NextSingle() * 360;
        for (int i = 0; i < Eruptions; i++)
        {
            var at = Place + Aim.Turn(new(EruptionDistance, 0), turn + 360f / Eruptions * i);
            Warning.Circle(at, Data1.AttackDistance, _skill_1_warn_time);
            Run(Erupt(at));
        }
    }

    IEnumerator<Wait> Erupt(Vector2 at)
    {
        yield return Wait.Seconds(TimeUntilEruption);
        if (!Monster.IsDie)
            _volcano.Copy<MonsterSkill20710_skill_1>(EffectManager.Instance.Object)
                .InitData(at, Data1.AttackDistance, Damage(Data1.DamageScale));
    }

    void Wave()
    {
        ShowBurst(Place, Data2.AttackDistance, Fire);
        foreach (var hero in Foes(Data2.AttackDistance))
        {
            if (hero.Attribute is { } attribute) hero.BeAttack((int)(Data2.InLavaDamage * attribute.Life), false);
            if (hero.IsActorCanMove) hero.Push(hero.WorldPosition + Aim.Direction(Place, hero.WorldPosition) * Data2.Repel);
        }
    }
}
