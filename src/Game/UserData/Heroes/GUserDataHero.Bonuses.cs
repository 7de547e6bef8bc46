// What the talents and skills of the player's heroes add to attributes, and the levels of those skills.
public partial class GUserDataHero
{
    /// <param name="IsTeam">For a hero in a fight; otherwise for the hero's power and the screens.</param>
    public readonly record struct AttributeBonusKey(bool IsTeam, DHeroProfessions Professions);

    readonly HeroBonuses bonuses = new();
    readonly Dictionary<int, int> _dic_skill1 = [], _dic_skill2 = [];

    /// <summary>The lasting bonuses of whole professions, equal kinds merged.</summary>
    public IReadOnlyList<DataAttributeBonus> AttributeBonuss => bonuses.AttributeBonuss;

    /// <summary>Without a word from the stars, the first skill is at level 1 and the second one locked.</summary>
    public int HeroSkillLevel(int hero_id, bool is_skill1) => is_skill1
        ? _dic_skill1.GetValueOrDefault(hero_id, 1)
        : _dic_skill2.GetValueOrDefault(hero_id);

    public void HeroSkillUpgrade(int hero_id, int skill_lv, bool is_skill1)
    {
        (is_skill1 ? _dic_skill1 : _dic_skill2)[hero_id] = skill_lv;
        Post(GEventKey.E_HERO_SKILL_UPGRADE, is_skill1);
    }

    /// <summary>The bonus from the heroes' talents and skills.</summary>
    /// <param name="is_team">In a fight; otherwise for the hero's power.</param>
    public int AttributeBonusValue(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        bonuses.Value(hero_id, profess, type, is_team);

    /// <summary>What skills of the team add while they last.</summary>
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

    /// <summary>Adds a bonus for the time of a fight. Returns the handle that ends it, never 0.</summary>
    public int AddTeamAttributeBonus(DataAttributeBonus atb)
    {
        int handle = bonuses.AddTemporary(atb);
        Post(GEventKey.E_HERO_ATTRIBUTE_UPGRADE);
        return handle;
    }

    /// <param name="is_just_delete">The bonus counts on until others change: nobody needs to know any more.</param>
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
