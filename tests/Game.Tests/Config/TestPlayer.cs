using System.Diagnostics.CodeAnalysis;

/// <summary>A player with just what the tables' formulas ask for.</summary>
sealed class TestPlayer : IConfigPlayer
{
    public readonly Dictionary<int, PlayerRecords.Hero> Heroes = [];
    public readonly Dictionary<DataAttributeType, int> Bonuses = [];
    public readonly Dictionary<int, int> Wishes = [];
    public readonly Dictionary<int, int> Items = [];
    public readonly List<(int Hero, DataAttributeType Type, int Value)> OwnBonuses = [];
    public readonly List<DataAttributeBonus> SharedBonuses = [];

    public int AppLanguage { get; set; } = 10;
    public long UserID => 7;
    public string ServerName => "";
    public int Level { get; set; } = 1;
    public int MainTaskID { get; set; } = 101;
    public GUserDataGoddessWish.GoddessWishData GWData { get; } = new();

    public bool IsUnlock(DataUnlockInfoID feature) => true;
    public bool IsPrivilege(PrivilegeFunctionID privilege) => true;
    public bool IsItemEnough(int item, int number) => Items.GetValueOrDefault(item) >= number;
    public void SetItemValueDelta(int item, int delta, bool isMaxLimit, bool isEvent) =>
        Items[item] = Items.GetValueOrDefault(item) + delta;
    public bool UserHeroInfo(int hero, [MaybeNullWhen(false)] out PlayerRecords.Hero info) => Heroes.TryGetValue(hero, out info);
    public int AttributeBonusValue(int hero, DHeroProfessions profession, DataAttributeType type) =>
        Bonuses.GetValueOrDefault(type);
    public void AddSelfAttributeBonus(int hero, DataAttributeType type, int value, bool isCalculate) =>
        OwnBonuses.Add((hero, type, value));
    public void AddAttributeBonus(DataAttributeBonus bonus, bool isCalculate) => SharedBonuses.Add(bonus);
    public void HeroSkillUpgrade(int hero, int level, bool isSkill1) { }
    public void TeamMaxUpdate() { }
    public int WishLevel(int wish) => Wishes.GetValueOrDefault(wish);
    public void GWAttributeAdd(DataAttributeType type, int value) => Bonuses[type] = Bonuses.GetValueOrDefault(type) + value;
}
