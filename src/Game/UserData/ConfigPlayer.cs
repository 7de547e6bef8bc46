using System.Diagnostics.CodeAnalysis;

/// <summary>Tells the configuration tables what they need to know of the player, and passes on the bonuses that they give him.</summary>
sealed class ConfigPlayer(GUserData root) : IConfigPlayer
{
    public int AppLanguage => root.AppLanguage;
    public long UserID => root.DPlayer.UserID;
    public string ServerName => root.DServer.ServerName;

    public int Level => root.DPlayer.Level;
    public int MainTaskID => root.DTask.MainTaskID;
    public bool IsUnlock(DataUnlockInfoID feature) => root.DUnlock.IsUnlock(feature);
    public bool IsPrivilege(PrivilegeFunctionID privilege) => root.DPrivilegeFunction.IsPrivilege(privilege);

    public bool IsItemEnough(int item, int number) => root.DItem.IsItemEnough(item, number);
    public void SetItemValueDelta(int item, int delta, bool isMaxLimit, bool isEvent) =>
        root.DItem.SetItemValueDelta(item, delta, isMaxLimit, isEvent);

    public bool UserHeroInfo(int hero, [MaybeNullWhen(false)] out PlayerRecords.Hero info) => root.DHero.UserHeroInfo(hero, out info);

    public int AttributeBonusValue(int hero, DHeroProfessions profession, DataAttributeType type) =>
        root.DHero.AttributeBonusValue(hero, profession, type, is_team: false) + root.DEquip.EquipAttributeBonusValue(type)
        + root.DGoddessWish.GWAttributeBonusValue(type) + root.DGem.GemAttributeBonusValue(type);

    public void AddSelfAttributeBonus(int hero, DataAttributeType type, int value, bool isCalculate) =>
        root.DHero.AddSelfAttributeBonus(hero, type, value, isCalculate);
    public void AddAttributeBonus(DataAttributeBonus bonus, bool isCalculate) => root.DHero.AddAttributeBonus(bonus, isCalculate);
    public void HeroSkillUpgrade(int hero, int level, bool isSkill1) => root.DHero.HeroSkillUpgrade(hero, level, isSkill1);

    public void TeamMaxUpdate() => root.DHero.TeamMaxUpdate();

    public int WishLevel(int wish) => root.DGoddessWish.WishLevel(wish);
    public GUserDataGoddessWish.GoddessWishData GWData => root.DGoddessWish.GWData;
    public void GWAttributeAdd(DataAttributeType type, int value) => root.DGoddessWish.GWAttributeAdd(type, value);
}
