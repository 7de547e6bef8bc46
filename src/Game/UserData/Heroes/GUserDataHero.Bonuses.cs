// What the talents and skills of the player's heroes add to attributes, and the levels of those skills.
public partial class GUserDataHero
{
    /// <param name="IsTeam">Whether the bonus is for a hero in a fight; otherwise it is for his power and the values that windows show.</param>
    public readonly record struct AttributeBonusKey(bool IsTeam, DHeroProfessions Professions);

    readonly HeroBonuses bonuses = new();
    readonly Dictionary<int, int> _dic_skill1 = [], _dic_skill2 = [];

    /// <summary>The lasting bonuses that heroes give to whole professions. Bonuses of the same kind are summed up in one entry.</summary>
    public IReadOnlyList<DataAttributeBonus> AttributeBonuss => bonuses.AttributeBonuss;

    /// <summary>The level of a hero's skill. Until his stars raise it, the first skill is at level 1 and the second one locked, which is 0.</summary>
    public int HeroSkillLevel(int hero_id, bool is_skill1) => is_skill1
        ? _dic_skill1.GetValueOrDefault(hero_id, 1)
        : _dic_skill2.GetValueOrDefault(hero_id);

    public void HeroSkillUpgrade(int hero_id, int skill_lv, bool is_skill1)
    {
        (is_skill1 ? _dic_skill1 : _dic_skill2)[hero_id] = skill_lv;
        Post(GEventKey.E_HERO_SKILL_UPGRADE, is_skill1);
    }

    /// <summary>How much the talents and skills of the player's heroes add to an attribute of a hero.</summary>
    /// <param name="is_team">Whether the bonus is for a fight; otherwise it is for the hero's power.</param>
    public int AttributeBonusValue(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        bonuses.Value(hero_id, profess, type, is_team);

    /// <summary>How much the heroes in the team add to an attribute of a hero, only for as long as they are in it.</summary>
    /// <inheritdoc cref="AttributeBonusValue"/>
    public int AttributeBonusValueTeam(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        bonuses.TemporaryValue(profess, type, is_team);

    public void AddSelfAttributeBonus(int hero_id, DataAttributeType type, int value, bool is_calculate)
    {
        bonuses.AddOwn(hero_id, type, value);
        if (is_calculate) Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }

    public void AddAttributeBonus(DataAttributeBonus atb, bool is_calculate)
    {
        bonuses.AddShared(atb);
        if (is_calculate) CalculateAttributeBonus();
    }

    public void CalculateAttributeBonus()
    {
        bonuses.SpreadShared();
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }

    /// <summary>Adds a bonus that lasts while a certain hero is in the team. Returns the handle that ends it, never 0.</summary>
    public int AddTeamAttributeBonus(DataAttributeBonus atb)
    {
        int handle = bonuses.AddTemporary(atb);
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
        return handle;
    }

    /// <param name="is_just_delete">Whether to leave the sums as they are. The bonus then counts until another one changes.</param>
    public void DeleteTeamAttributeBonus(int handle, bool is_just_delete)
    {
        bonuses.RemoveTemporary(handle);
        if (!is_just_delete) CalculateAttributeBonusTeam();
    }

    public void CalculateAttributeBonusTeam()
    {
        bonuses.SpreadTemporary();
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
    }

    void ClearBonuses()
    {
        bonuses.Clear();
        _dic_skill1.Clear();
        _dic_skill2.Clear();
    }
}
