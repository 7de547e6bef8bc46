// What the opponent's heroes get from the opponent's own development, asked for like the player's.
public partial class GUserDataArena
{
    ArenaOpponent opponent = new(null);

    /// <summary>Works everything out for the current opponent. To be called before the opponent's heroes are put up.</summary>
    public void InitDataForAttributeBonusValue() => opponent = new(CurrentChallengeData);

    /// <summary>From the talents and skills of the opponent's heroes.</summary>
    public int HeroAttributeBonusValue(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        opponent.Heroes.Value(hero_id, profess, type, is_team);

    /// <summary>From skills that have acted in this fight.</summary>
    public int AttributeBonusValueTeam(int hero_id, DHeroProfessions profess, DataAttributeType type, bool is_team) =>
        opponent.Heroes.TemporaryValue(profess, type, is_team);

    public int EquipAttributeBonusValue(DataAttributeType type) => opponent.Equipment[type];
    public int GoddessWishAttributeBonusValue(DataAttributeType type) => opponent.Wishes[type];
    public int GemAttributeBonusValue(DataAttributeType type) => opponent.Gems[type];

    /// <summary>Adds a bonus until the end of the fight.</summary>
    public int AddTeamAttributeBonus(DataAttributeBonus atb) => opponent.Heroes.AddTemporary(atb);
}
