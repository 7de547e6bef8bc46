using System.Diagnostics.CodeAnalysis;

/// <summary>What takes in the bonuses of heroes: the player's data, or that of an opponent.</summary>
public interface IHeroTalents
{
    void AddSelfAttributeBonus(int hero, DataAttributeType type, int value, bool isCalculate);
    void AddAttributeBonus(DataAttributeBonus bonus, bool isCalculate);
    void HeroSkillUpgrade(int hero, int level, bool isSkill1);
}

/// <summary>What the tables' formulas ask of the player's data, and what talents and wishes do to it.</summary>
public interface IConfigPlayer : IHeroTalents
{
    /// <summary>One of the numbers of <see cref="SystemLanguage"/>.</summary>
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
