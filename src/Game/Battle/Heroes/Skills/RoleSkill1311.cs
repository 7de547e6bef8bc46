using Mosslight.Engine;

/// <summary>Lucian, the night count: his thrust heals him for every foe it hits, and he whirls round three times and draws foes to him.</summary>
public sealed class RoleSkill1311 : RoleSkill<RoleSkill1311.DataSkill1, RoleSkill1311.DataSkill2>
{
    public sealed class DataSkill1 : DataSkill
    {
        /// <summary>How much the thrust heals the hero for each foe it hits, as a multiple of the damage.</summary>
        public float AddHpScale;
    }

    public sealed class DataSkill2 : DataSkill
    {
        /// <summary>The buffs that the first whirl puts on foes.</summary>
        public int Buff1, Buff2;
        public float DamageScale1, DamageScale2, DamageScale3;

        /// <summary>Seconds for which each whirl draws the foes to the hero.</summary>
        public float TogetherTime;
    }

    const int Feed = 2;

    [Bound] int _effect_skill_1_id = 13111;

    readonly Pull pull = new();

    protected override void Blow() => Strike();

    protected override bool Skill1()
    {
        if (NearestFoe() is not { } foe) return false;
        int damage = Scaled(Roll(out bool isCritical), Data1.DamageScale);
        BulletManager.Fire(Shot(_effect_skill_1_id, foe, damage, isCritical, Data1) with
        {
            ExtraData = new BulletDirectPenetration.SKillBullet
            {
                Is_In_Together = Feed, AddHpScale = Data1.AddHpScale, GameActor_Ben = Role, FlagDirect = true,
            },
        });
        return true;
    }

    protected override void AnimaionEvent(ClipEvent e)
    {
        base.AnimaionEvent(e);
        switch (e.Name)
        {
            case "skill_2_effect1":
                Second.Restart();
                Whirl(Data2!.DamageScale1, Data2.Buff1, Data2.Buff2);
                break;
            case "skill_2_effect2": Whirl(Data2!.DamageScale2); break;
            case "skill_2_effect3": Whirl(Data2!.DamageScale3); break;
        }
    }

    void Whirl(float scale, int buff1 = 0, int buff2 = 0)
    {
        var foes = Foes(Data2!.EffectiveRadiu);
        int damage = Scaled(Roll(out bool isCritical), scale);
        pull.Begin(foes, At, Data2.TogetherTime);
        ShowLook(Second);
        Hit(foes, damage, isCritical, buff1);
        foreach (var foe in foes) foe.DoBuff(buff2, damage);
    }

    protected override void Step()
    {
        base.Step();
        pull.Step(Runtime.Clock.Delta);
    }
}
