using Mosslight.Engine;

/// <summary>
/// Seraphine, the star maiden, who leads the second opening level: starlight with every cast. Nothing that asks for friend or foe can
/// touch her, since she counts as a part of the land. The level's guide lets her play her other skill.
/// </summary>
public sealed class RoleSkill1401 : RoleSkill<DataSkill, DataSkill>
{
    [Bound] int _bullet_id = 14010, _bullet_id_skill1 = 14011, _skill_2_obj = 1001;

    /// <summary>She is busy with what <see cref="PlayBigSkill"/> began.</summary>
    public bool PlayBigSkil { get; private set; }

    public override void Init(RoleCon role, DataHeroItem info)
    {
        role.ActorType = GameActor.Type.MAP_RESOURCE;
        base.Init(role, info);
    }

    /// <summary>Her second skill always has the highest level.</summary>
    public override void Skill2Update()
    {
        SkillLevel_2 = GConfigData.Instance.DHero.Info(Role.HeroID).Skill2.Count;
        base.Skill2Update();
    }

    /// <summary>Plays the second skill for the eye only: it heals nobody.</summary>
    public void PlayBigSkill()
    {
        PlayBigSkil = true;
        Picture.PlaySkill(_skill_2_ani, false);
        Role.MoveCon.StopMove();
    }

    protected override bool IsDue(SkillSlot slot) => slot == First;

    protected override bool AttackMonster() => PlayBigSkil || base.AttackMonster();

    protected override void AnimaionEvent(ClipEvent e)
    {
        if (!PlayBigSkil) base.AnimaionEvent(e);
        else if (e.Name == "skill_2_end") Interrupt();
    }

    protected override void Blow() => Shoot(_bullet_id);

    protected override bool Skill1()
    {
        int damage = Roll(out bool isCritical);
        if (AttackTarget.Alive()) Burst(_bullet_id_skill1, AttackTarget.HitPoint, Data1.EffectiveRadiu, damage, isCritical);
        return true;
    }

    /// <summary>Heals the whole team completely.</summary>
    protected override bool Skill2()
    {
        foreach (var role in RoleManager.Instance.Roles) Heal(role, role.HeroFullHP - role.HeroHP, _skill_2_obj);
        return true;
    }

    public override void Interrupt()
    {
        PlayBigSkil = false;
        base.Interrupt();
    }
}
