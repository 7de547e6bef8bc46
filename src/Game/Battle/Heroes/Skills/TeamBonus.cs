/// <summary>A skill that makes the whole team stronger for as long as the hero is with it.</summary>
public sealed class DataTeamBonus : DataSkill
{
    public DataAttributeType Attribute;
    public bool Combat;
    public DataHeroEffectTarget Occupation;
    public int Value;
}

/// <summary>The bonus that a team has as long as one certain hero is in it.</summary>
public sealed class TeamBonus
{
    int handle;

    /// <summary>
    /// Gives the team the bonus of this skill, in place of the bonus it had from this hero before. An opponent's hero in the arena helps the
    /// opponent's team; a hero who fights for the monsters helps nobody.
    /// </summary>
    public void Apply(RoleCon hero, bool isArenaRole, DataTeamBonus? skill)
    {
        Remove();
        if (skill == null) return;
        var bonus = new DataAttributeBonus { Attribute = skill.Attribute, Combat = skill.Combat, Occupation = skill.Occupation, Value = skill.Value };
        if (isArenaRole) GUserData.Instance.DArena.AddTeamAttributeBonus(bonus);
        else if (hero.RoleAttribute.IsHero) handle = GUserData.Instance.DHero.AddTeamAttributeBonus(bonus);
    }

    /// <summary>Ends the team's bonus.</summary>
    public void Remove() => End(isJustDelete: false);

    /// <summary>Ends the team's bonus because the scene is over. The heroes' values are not worked out again.</summary>
    public void RemoveSilently() => End(isJustDelete: true);

    void End(bool isJustDelete)
    {
        if (handle == 0) return;
        int ended = handle;
        handle = 0;
        GUserData.Instance.DHero.DeleteTeamAttributeBonus(ended, isJustDelete);
    }
}
