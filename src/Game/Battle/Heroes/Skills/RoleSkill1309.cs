using Mosslight.Engine;

/// <summary>Tabitha, the star lynx: pounces on her foe, and a stray star fights beside her.</summary>
public sealed class RoleSkill1309 : RoleSkill<RoleSkill1309.DataSkill1, RoleSkill1309.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How many strikes follow one pounce.</summary>
        public int TanCount;

        /// <summary>Seconds between two strikes.</summary>
        public float InTerval;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>How many friends the star makes faster; with 0 only the hero.</summary>
        public int AddCount;
    }

    [Bound] int skill_1_bullet_id = 13091, star_effect_id = 3034;
    [Bound] Skeleton skill_2_star1 = null!;

    int skill_1_bullet_count;

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe(Data1.AttackDistance) is not { } foe) return false;
        Role.SetPosition((AttackTarget.Alive() ? AttackTarget : foe).HitPoint);
        foe.DoBuff(Data1.Buff, Scaled(Atk, Data1.DamageScale));
        skill_1_bullet_count = 0;
        Every(AttackBullet, 0, Data1.InTerval);
        return true;
    }

    void AttackBullet()
    {
        if (skill_1_bullet_count++ >= Data1.TanCount || NearestFoe(Data1.EffectiveRadiu) is not { } foe)
        {
            CancelLater(AttackBullet);
            return;
        }
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        Burst(skill_1_bullet_id, foe.HitPoint, Data1.EffectiveRadiu, damage, isCritical);
    }

    /// <summary>Calls the star when it is ready, which needs no clip, and then attacks.</summary>
    protected override bool AttackMonster()
    {
        if (Second.IsReady && !IsDue(First) && InRange(Reach(Second))) CallStar();
        return base.AttackMonster();
    }

    protected override bool IsDue(SkillSlot slot) => slot == First && base.IsDue(slot);

    void CallStar()
    {
        Second.Restart();
        skill_2_star1.Object.Active = true;
        int worth = Scaled(Atk, Data2!.DamageScale);
        if (Data2.AddCount == 0) Role.DoBuff(Data2.Buff, worth);
        else
            foreach (var friend in Allies(Data2.EffectiveRadiu).Take(Data2.AddCount)) friend.DoBuff(Data2.Buff, worth);
        Later(CloseSkill2, Data2.BulletLife);
    }

    public override void Init(RoleCon role, DataHeroItem info)
    {
        base.Init(role, info);
        skill_2_star1.Event += e =>
        {
            if (e.Name == "effect") StarStrikes();
        };
    }

    /// <summary>Turns the star towards the foe that it will strike next. Without a foe near, it plays its idle clip.</summary>
    protected override void Step()
    {
        base.Step();
        if (!skill_2_star1.Object.Active) return;
        var foe = NearestFoe(Data2!.EffectiveRadiu);
        if (foe != null) skill_2_star1.ScaleX = Picture.ScaleX * (foe.HitPoint.X < At.X ? -1 : 1);
        string clip = foe == null ? "idle" : "attack";
        if (skill_2_star1.Current != clip) skill_2_star1.Play(clip, true);
    }

    void StarStrikes()
    {
        if (NearestFoe(Data2!.EffectiveRadiu) is not { } foe) return;
        int damage = Scaled(Roll(out bool isCritical), Data2.DamageScale);
        foe.AddEffect(star_effect_id, foe.BodyOffset);
        Hit(foe, damage, isCritical);
    }

    void CloseSkill2()
    {
        CancelLater(CloseSkill2);
        skill_2_star1.Object.Active = false;
    }

    public override void Die()
    {
        base.Die();
        CancelLater(AttackBullet);
        CloseSkill2();
    }
}
