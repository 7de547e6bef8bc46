/// <summary>A skill that makes the whole team stronger for as long as the hero is with it.</summary>
public sealed class DataTeamBonus : DataSkill
{
    public DataAttributeType Attribute;
    public bool Combat;
    public DataHeroEffectTarget Occupation;
    public int Value;
}

/// <summary>What one hero's company adds to his team. It never counts twice.</summary>
public sealed class TeamBonus
{
    int handle;

    /// <summary>Takes the place of the bonus before. An opponent's hero helps the opponent's team, a monster nobody.</summary>
    public void File(RoleCon hero, bool isArenaRole, DataTeamBonus? skill)
    {
        Withdraw();
        if (skill == null) return;
        var bonus = new DataAttributeBonus { Attribute = skill.Attribute, Combat = skill.Combat, Occupation = skill.Occupation, Value = skill.Value };
        if (isArenaRole) GUserData.Instance.DArena.AddTeamAttributeBonus(bonus);
        else if (hero.RoleAttribute.IsHero) handle = GUserData.Instance.DHero.AddTeamAttributeBonus(bonus);
    }

    /// <summary>Everybody is weaker from now on.</summary>
    public void Withdraw() => End(isJustDelete: false);

    /// <summary>The scene is over and nobody needs to know.</summary>
    public void Forget() => End(isJustDelete: true);

    void End(bool isJustDelete)
    {
        if (handle == 0) return;
        int ended = handle;
        handle = 0;
        GUserData.Instance.DHero.DeleteTeamAttributeBonus(ended, isJustDelete);
    }
}
