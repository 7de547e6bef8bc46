using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Nocthar is rooted. He curses all heroes with his first attack, lets stars fall on his target, and flings all heroes into the air, who
/// then walk slower and slower until they stop.
/// </summary>
public class MonsterSkill20810 : MonsterSkill<MonsterSkill20810.DataSkill1, MonsterSkill20810.DataSkill2>
{
    const int Darkness = 3012;

    /// <summary>The share of the skill's damage that each hero takes who is flung into the air.</summary>
    const float FlingShare = 0.1f;

    /// <summary>
    /// The values that the tables give for the curse. Each time that a cursed hero has attacked as often as
    /// <see cref="DataSkill.TriggerCount"/> says, he gets its buffs again.
    /// </summary>
    public sealed class DataSkill1 : DataSkill
    {
        public int ActionLimit;  // not used: he curses once in each life
        public float FreezeTime; // not used

        /// <summary>The share of the hero's full health from which the damage of <see cref="Buff2"/> is worked out.</summary>
        public float BloodReduceRate;
        public int Buff1, Buff2;
    }

    /// <summary>The values that the tables give for the skill that flings all heroes into the air.</summary>
    public sealed class DataSkill2 : DataSkill
    {
        public float FreezeTimePre, FreezeTime; // not used

        /// <summary>Seconds before the slowing begins, and seconds between two slowdowns. The first slowdown comes after both times.</summary>
        public float FlyTime, FallDownReduceTime;

        /// <summary>The share of his full pace that a hero loses with each slowdown.</summary>
        public float FallDownReduceSpeedRate;
        public float StopTime; // not used

        /// <summary>The buff that the heroes get when they have come to a stand.</summary>
        public int Buff2;
    }

    readonly List<BattleActor> flung = [];
    readonly List<(GameActor Hero, BuffBase Buff)> _buffs = [];
    readonly List<MonsterSkill20810_skill_effect> curses = [];
    Vector2 _attack_target_pos;
    MonsterSkill20810_attack? strike;
    float pace;
    bool isCurseLeft;

    [Bound] Template _bullet20810_attack_obj = null!;
    [Bound] Template _spine_animation_obj = null!;

    /// <summary>The radius in which a star hits, in units.</summary>
    [Bound] float _attack_radiu = 1.2f;

    /// <summary>Seconds of warning before a star hits the ground: as long as that takes from the beginning of the blow.</summary>
    [Bound] float _attack_warn_time = 0.98f;
    [Bound] int _skill_1_ani = MonsterSpineAnimation.FirstSkill;
    [Bound] int _skill_2_ani = MonsterSpineAnimation.FirstSkill + 1;

    /// <summary>Once a star is falling, nothing slows or hastens it.</summary>
    protected override float WarningPace => strike.Alive() ? 1 : base.WarningPace;

    public override void Init(MonsterCon monster, DataMonsterItem info)
    {
        base.Init(monster, info);
        monster.Root();
    }

    protected override void InitSkill(int attack, int skill1, int skill2)
    {
        base.InitSkill(attack, skill1, skill2);
        isCurseLeft = true;
    }

    /// <summary>Begins an attack, or waits for heroes to come near and for the star of the last attack to be gone. Always true.</summary>
    public override bool Attack()
    {
        if (Second.IsReady) return Cast(_skill_2_ani, Second);
        if (!IsHitInReach(AttackDistance) || strike.Alive()) return true;
        UpdateDirection();
        if (!isCurseLeft) return Cast(0);
        isCurseLeft = false;
        return Cast(_skill_1_ani);
    }

    public override void DoAttackStart()
    {
        if (!AttackTarget.Alive()) return;
        _attack_target_pos = AttackTarget.WorldPosition;
        Warned = Warning.Circle(_attack_target_pos, _attack_radiu, _attack_warn_time);
    }

    public override void DoAttackEffect(GameActor actor, int damage)
    {
        strike = _bullet20810_attack_obj.Copy<MonsterSkill20810_attack>(EffectManager.Instance.Object);
        strike.InitData(_attack_target_pos, () =>
        {
            if (Monster.Alive() && !Monster.IsDie)
                CloseAttack(_attack_target_pos, _attack_radiu, Damage(DataBlow.DamageScale), false, 0);
        });
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_1_effect": Curse(); break;
            case "skill_2_effect": Fling(); break;
        }
    }

    // The curse

    void Curse()
    {
        CameraShake.Begin(Runtime);
        EndCurses();
        foreach (var hero in Foes())
        {
            if (hero is not BattleActor fighter) continue;
            var curse = _spine_animation_obj.Copy<MonsterSkill20810_skill_effect>(hero.Object);
            curse.InitData(fighter, Data1.TriggerCount, AddEffect);
            curses.Add(curse);
            AddEffect(hero);
        }
    }

    void AddEffect(GameActor hero)
    {
        AddBuff(hero, Data1.Buff1, 0);
        AddBuff(hero, Data1.Buff2, (int)(Data1.BloodReduceRate * (hero.Attribute?.Life ?? 0)));
    }

    /// <summary>Puts a buff on a hero and notes it down: when Nocthar falls, all these buffs end.</summary>
    void AddBuff(GameActor hero, int id, int damage)
    {
        if (hero.DoBuff(id, damage) is { } buff && !_buffs.Contains((hero, buff))) _buffs.Add((hero, buff));
    }

    void EndCurses()
    {
        foreach (var curse in curses)
            if (curse.Alive()) curse.Object.Destroy();
        curses.Clear();
    }

    // The fling

    void Fling()
    {
        CameraShake.Begin(Runtime);
        Recover();
        int damage = (int)(FlingShare * Damage(Data2.DamageScale));
        foreach (var hero in Foes())
        {
            ShowBurst(hero.WorldPosition, _attack_radiu, Darkness);
            hero.BeAttack(damage, false);
            AddBuff(hero, Data2.Buff, 0);
            if (hero is BattleActor { IsDie: false } fighter) flung.Add(fighter);
        }
        pace = 1;
        if (flung.Count > 0) Every(ReduceSpeed, Data2.FlyTime + Data2.FallDownReduceTime, Data2.FallDownReduceTime);
    }

    void ReduceSpeed()
    {
        pace -= Data2.FallDownReduceSpeedRate;
        if (pace > 0)
        {
            foreach (var hero in flung)
                if (hero.Alive()) hero.MoveCon.UpdateSpeedScale(hero.Attribute.MoveSpeed * pace);
            return;
        }
        foreach (var hero in flung)
            if (hero.Alive()) AddBuff(hero, Data2.Buff2, 0);
        Recover();
        Second.Use(); // the cooldown begins anew now that they have stopped
    }

    /// <summary>Lets the flung heroes walk as fast as before.</summary>
    void Recover()
    {
        CancelLater(ReduceSpeed);
        foreach (var hero in flung)
            if (hero.Alive()) hero.MoveCon.UpdateSpeedScale(hero.Attribute.MoveSpeed);
        flung.Clear();
    }

    public override void Die()
    {
        base.Die();
        EndCurses();
        foreach (var (hero, buff) in _buffs)
            if (hero.Alive()) hero.DeleteBuff(buff);
        _buffs.Clear();
    }

    public override void Revive()
    {
        base.Revive();
        isCurseLeft = true;
    }

    protected override void Destroyed()
    {
        Recover();
        EndCurses();
        base.Destroyed();
    }
}
