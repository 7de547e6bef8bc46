using System.Diagnostics.CodeAnalysis;

/// <summary>Receives the bonuses that heroes' talents and skills give, for the player or for an arena opponent.</summary>
public interface IHeroTalents
{
    void AddSelfAttributeBonus(int hero, DataAttributeType type, int value, bool isCalculate);
    void AddAttributeBonus(DataAttributeBonus bonus, bool isCalculate);
    void HeroSkillUpgrade(int hero, int level, bool isSkill1);
}

/// <summary>What the tables need to know of the player, and how they give him the bonuses from talents and wishes.</summary>
public interface IConfigPlayer : IHeroTalents
{
    /// <summary>The player's language, one of the numbers in <see cref="SystemLanguage"/>.</summary>
    int AppLanguage { get; }

    long UserID { get; }
    string ServerName { get; }

    int Level { get; }
    int MainTaskID { get; }
    bool IsUnlock(DataUnlockInfoID feature);
    bool IsPrivilege(PrivilegeFunctionID privilege);

    bool IsItemEnough(int item, int number);
    void SetItemValueDelta(int item, int delta, bool isMaxLimit, bool isEvent);

    bool UserHeroInfo(int hero, [MaybeNullWhen(false)] out PlayerRecords.Hero info);

    /// <summary>A hero's bonus of one attribute from talents, equipment, wishes and gems together.</summary>
    int AttributeBonusValue(int hero, DHeroProfessions profession, DataAttributeType type);

    void TeamMaxUpdate();

    /// <summary>The level of a wish, 0 for one never made.</summary>
    int WishLevel(int wish);

    GUserDataGoddessWish.GoddessWishData GWData { get; }
    void GWAttributeAdd(DataAttributeType type, int value);
}
