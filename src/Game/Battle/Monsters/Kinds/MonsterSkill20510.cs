using System.Numerics;
using Mosslight.Engine;

/// <summary>Dune Maw lets the ground break open in a line after some bites, and dives at its target to come up in a whirl of sand.</summary>
public class MonsterSkill20510 : MonsterSkill<MonsterSkill20510.DataSkill1, MonsterSkill20510.DataSkill2>
{
    const float AreaStep = 3, AreaEvery = 0.5f, TimeUntilLeap = 0.5f, LongestLeap = 1, Near = 0.2f;

    /// <summary>The values that the tables give for the line along which the ground breaks open.</summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int Buff2;

        /// <summary>Seconds between two hits of the broken ground.</summary>
        public float InTerval;
        public float BulletCount;
    }

    /// <summary>The values that the tables give for the dive.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The damage of the landing and of the whirl of sand, as multiples of the monster's attack value.</summary>
        public float DamageScale1, DamageScale2;
        public float InTerval;
    }

    readonly List<Vector2> _skill1_pos = [];
    Vector2 AttackTarget_hit;
    float _together_time_use;
    int skill1_1_sum;
    bool _is_in_jump;

    [Bound] int _bulllet_skill_1_id = 4311;
    [Bound] int _bulllet_skill_2_id = 4312;

    /// <summary>Where the line of broken ground begins, from the monster's feet, when it looks to the right.</summary>
    [Bound] Vector2 _bullet_offset1;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    public override bool Attack()
    {
        UpdateDirection();
        if (First.Blows >= Data1.TriggerCount && IsHitInReach(Data1.AttackDistance))
        {
            PlaceLine(AttackTarget!.HitPoint);
            return Cast(_skill_1_ani, First);
        }
        if (!Second.IsReady || !IsHitInReach(Data2.AttackDistance)) return IsHitInReach(AttackDistance) && Cast(0);
        AttackTarget_hit = AttackTarget!.HitPoint;
        Warned = Warning.Circle(AttackTarget_hit, Data2.EffectiveRadiu, Data2.WarnTime);
        return Cast(_skill_2_ani, Second);
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect":
                skill1_1_sum = 0;
                if (AttackTarget.Alive()) Every(Skill1, 0, AreaEvery);
                break;
            case "skill_2_start": Later(Jump, TimeUntilLeap); break;
            case "skill_2_effect": Land(); break;
        }
    }

    // The line

    void PlaceLine(Vector2 target)
    {
        _skill1_pos.Clear();
        var step = Vector2.Distance(target, Place) > Near ? Aim.Direction(Place, target) : Vector2.One;
        var first = Place + _bullet_offset1 * new Vector2(Model.ScaleX, 1);
        for (int i = 0; i < Data1.BulletCount; i++) _skill1_pos.Add(first + step * (AreaStep * i));
        float length = AreaStep * (_skill1_pos.Count - 1) + Data1.EffectiveRadiu;
        Warned = Warning.Strip(first, first + step, 2 * Data1.EffectiveRadiu, length, Data1.WarnTime);
    }

    void Skill1()
    {
        if (skill1_1_sum >= _skill1_pos.Count)
        {
            CancelLater(Skill1);
            return;
        }
        var data = Data1;
        BulletManager.Fire(Area(_bulllet_skill_1_id, _skill1_pos[skill1_1_sum++], data.DamageScale) with
        {
            Buff = data.Buff2,
            ExtraData = new BulletRegionTime.SKill
            {
                BulletLife = data.BulletLife, InTerval = data.InTerval, DamageRadiu = data.EffectiveRadiu, Buff = data.Buff2,
            },
        });
    }

    BulletManager.BulletInfo Area(int id, Vector2 at, float scale) => new()
    {
        ID = id, Owner = Monster, Damage = Damage(scale), TargetType = AttackType, End = at, Life = Data1.BulletLife,
        Scale = Model.ScaleLocal,
    };

    // The dive

    void Jump() => (_is_in_jump, _together_time_use) = (true, 0);

    /// <summary>Moves the monster on in its dive. Each step covers a growing share of the remaining way.</summary>
    protected override void LateStep()
    {
        if (!_is_in_jump) return;
        _together_time_use += Runtime.Clock.Delta;
        if (_together_time_use < LongestLeap) Monster.MoveCon.SetPosition(Vector2.Lerp(Place, AttackTarget_hit, _together_time_use));
        else
        {
            _is_in_jump = false;
            EndCast();
        }
    }

    void Land()
    {
        var data = Data2;
        _is_in_jump = false;
        StartCooldown();
        CloseAttack(Place, AttackTarget_hit, Damage(data.DamageScale1), AttackDistance, data.EffectiveRadiu, 0);
        BulletManager.Fire(Area(_bulllet_skill_2_id, AttackTarget_hit, data.DamageScale2) with
        {
            ExtraData = new BulletSummonTogether.ExtraData { DamageRadiu = data.EffectiveRadiu, InTerval = data.InTerval },
        });
    }

    public override void Interrupt()
    {
        CancelLater(Jump);
        if (_is_in_jump) Monster.MoveCon.Land();
        _is_in_jump = false;
        base.Interrupt();
    }
}
