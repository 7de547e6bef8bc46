// The bonuses of the opponent's heroes, by methods like those for the player's own.
public partial class GUserDataArena
{
    ArenaOpponent opponent = new(null);

    /// <summary>Works out the bonuses of the current opponent's heroes. To be called before they appear in the arena.</summary>
    public void InitDataForAttributeBonusValue() => opponent = new(CurrentChallengeData);

    /// <summary>How much the talents and skills of the opponent's heroes add to an attribute of one of them.</summary>
    /// <inheritdoc cref="GUserDataHero.AttributeBonusValue"/>
    public int HeroAttributeBonusValue(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        opponent.Heroes.Value(hero_id, profess, type, is_team);

    /// <summary>How much the opponent's heroes add to an attribute of one of them by taking part in this fight.</summary>
    /// <inheritdoc cref="GUserDataHero.AttributeBonusValue"/>
    public int AttributeBonusValueTeam(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        opponent.Heroes.TemporaryValue(profess, type, is_team);

    public int EquipAttributeBonusValue(DataAttributeType type) => opponent.Equipment[type];
    public int GoddessWishAttributeBonusValue(DataAttributeType type) => opponent.Wishes[type];
    public int GemAttributeBonusValue(DataAttributeType type) => opponent.Gems[type];

    /// <summary>Adds a bonus for the opponent's heroes that lasts until the end of the fight, and returns its handle.</summary>
    public int AddTeamAttributeBonus(DataAttributeBonus atb) => opponent.Heroes.AddTemporary(atb);
}
