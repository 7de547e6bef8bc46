using Mosslight.Engine;

/// <summary>
/// Seraphine, the star maiden, who leads the team in the opening levels: her starlight strikes foes again and again. Unless a level says
/// otherwise she counts as a tree or ore, not as a hero, so monsters ignore her. The guide of the second level starts her second skill.
/// </summary>
public sealed class RoleSkill1401 : RoleSkill<DataSkill, DataSkill>
{
    [Bound] int _bullet_id = 14010, _bullet_id_skill1 = 14011, _skill_2_obj = 1001;

    /// <summary>Whether the hero is busy with the cast that <see cref="PlayBigSkill"/> began.</summary>
    public bool PlayBigSkil { get; private set; }

    public override void Init(RoleCon role, DataHeroItem info)
    {
        role.ActorType = GameActor.Type.MAP_RESOURCE;
        base.Init(role, info);
    }

    /// <summary>Loads the values of skill 2, which always has its highest level.</summary>
    public override void Skill2Update()
    {
        SkillLevel_2 = GConfigData.Instance.DHero.Info(Role.HeroID).Skill2.Count;
        base.Skill2Update();
    }

    /// <summary>Plays the clip of the second skill. It is only shown, and heals nobody.</summary>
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
