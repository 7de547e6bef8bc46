using Mosslight.Engine;

/// <summary>The heroes, their levels, and the formulas for their attack, life and power.</summary>
public class GDataHero(GConfigData config) : ConfigTable<int, DataHeroItem>
{
    /// <summary>The hero who is in the team only during the game's opening.</summary>
    const int OpeningHero = 401;

    // Used when a hero's bonuses are added all at once. A single level-up goes by the parameter ActivityHeroUpgradeEffect, which must agree.
    const int LevelsPerTalent = 5;

    readonly Dictionary<int, DataHeroUpgradeItem> _dic_data_upgrade = [];
    readonly Dictionary<int, int> _dic_fragments = [];

    public Dictionary<int, DataHeroUpgradeItem> DicDataUpgrade => _dic_data_upgrade;
    public int MaxLevel { get; private set; }

    protected override int Key(DataHeroItem row) => row.ID;

    public void Load(string heroes, string levels)
    {
        foreach (var level in RecordReader.Read<TableRows<DataHeroUpgradeItem>>(levels).Items)
        {
            _dic_data_upgrade[level.Level] = level;
            MaxLevel = Math.Max(MaxLevel, level.Level);
        }
        Load(heroes);
    }

    protected override void Add(DataHeroItem row)
    {
        base.Add(row);
        _dic_fragments[row.Fragments] = row.ID;
    }

    /// <summary>The hero to whom a fragment belongs.</summary>
    public int HeroID(int fragment) => _dic_fragments[fragment];

    public bool TryGetHeroID(int fragment, out int hero)
    {
        bool found = _dic_fragments.TryGetValue(fragment, out hero);
        if (!found) hero = -1;
        return found;
    }

    public bool TryGetHeroID(int fragment) => _dic_fragments.ContainsKey(fragment);

    public int HeroFragment(int id) => Info(id).Fragments;
    public DataQuality HeroQuality(int id) => Info(id).Quality;
    public DHeroProfessions HeroProfessions(int id) => Info(id).Professions;
    public string DeathSound(int id) => Info(id).DeathSound;
    public string Icon(int id) => $"icon_{id}";

    /// <summary>Every hero that a player may own.</summary>
    public List<int> AllHeros()
    {
        List<int> heroes = [.. _dic_data.Keys];
        heroes.Remove(OpeningHero);
        return heroes;
    }

    public int HeroLevelAttack(int id, int level)
    {
        var hero = Info(id);
        return hero.Atk + hero.Atkgrow * (level - 1);
    }

    public int HeroLevelLife(int id, int level)
    {
        var hero = Info(id);
        return hero.Hp + hero.Hpgrow * (level - 1);
    }

    /// <summary>A hero's attack as windows show it, with his stars and the player's bonuses.</summary>
    /// <param name="more">Bonuses that the player does not have yet.</param>
    public int HeroAttack(int id, int level, int star, Func<DataAttributeType, int>? more = null) =>
        WithBonuses(id, HeroLevelAttack(id, level), star, DataAttributeType.Attack, DataAttributeType.AttackPecent, more);

    /// <summary>A hero's life as windows show it, with his stars and the player's bonuses.</summary>
    /// <inheritdoc cref="HeroAttack"/>
    public int HeroLife(int id, int level, int star, Func<DataAttributeType, int>? more = null) =>
        WithBonuses(id, HeroLevelLife(id, level), star, DataAttributeType.Life, DataAttributeType.LifePecent, more);

    public int AttributeBonusValue(int id, DataAttributeType type) =>
        config.Player!.AttributeBonusValue(id, HeroProfessions(id), type);

    /// <summary>A hero's power, one number that sums up all his attributes. A hero whom the player does not own counts as a new one.</summary>
    public int HeroPower(int id)
    {
        int level = 1, star = 0;
        if (config.Player!.UserHeroInfo(id, out var owned)) (level, star) = (owned.Level, owned.StarLevel);
        var attributes = config.DAttribute;
        int power = attributes.AttributePower(DataAttributeType.Attack, HeroAttack(id, level, star))
            + attributes.AttributePower(DataAttributeType.Life, HeroLife(id, level, star));
        foreach (var type in GConfig.Instance.HeroPowerAttribute)
            power += attributes.AttributePower(type, AttributeBonusValue(id, type));
        return power;
    }

    public int Skill1Level(int heroLevel) => heroLevel > 39 ? 3 : heroLevel > 19 ? 2 : 1;

    /// <summary>The level of the second skill of a hero who fights as a monster; 0 below hero level 10, where it is still locked.</summary>
    public int Skill2Level(int heroLevel) => heroLevel > 49 ? 3 : heroLevel > 29 ? 2 : heroLevel > 9 ? 1 : 0;

    public int HeroSkillID(int hero, int level, bool isSkill1)
    {
        var row = Info(hero);
        return (isSkill1 ? row.Skill1 : row.Skill2)[Math.Max(0, level - 1)];
    }

    public string HeroSkillName(int hero, bool isSkill1) =>
        config.DLanguage.GetString(config.DSkill.Info(HeroSkillID(hero, 1, isSkill1)).Name);

    DataHeroUpgradeItem Level(int level) => _dic_data_upgrade.TryGetValue(level, out var row)
        ? row
        : throw new KeyNotFoundException($"There is no hero level {level}");

    public bool IsMaxLevel(int level) => level >= MaxLevel;
    public bool IsHeroNeedBreak(int level) => Level(level).Break == 1;

    /// <summary>The items that it costs to raise a hero to this level.</summary>
    public List<PlayerRecords.Item> HeroUpgradeConsumeList(int level) => Level(level).Cost;

    /// <summary>The level that the player himself must have before a hero of this level can be raised by one more.</summary>
    public int HeroUpgradePlayerLevel(int level) => Level(level + 1).PlayerLv;

    public bool IsHeroUpgradePlayerLevel(int level) => config.Player!.Level >= HeroUpgradePlayerLevel(level);

    /// <summary>The highest level that heroes can have at the player's own level.</summary>
    public int HighestLevelNow
    {
        get
        {
            int level = 1;
            while (!IsMaxLevel(level) && IsHeroUpgradePlayerLevel(level)) level++;
            return level;
        }
    }

    public void Model(int id, Action<Template?> action) => config.Assets?.Prefab(Info(id).Model, action);
    public void UIModel(int id, Action<Template?> action) => config.Assets?.Prefab("ui_" + Info(id).Model, action);
    public void VerticaIPantingModel(int id, Action<Template?> action) => config.Assets?.Prefab("vp_" + Info(id).Drawing, action);

    public void VerticaIPantingModel(string name, Action<Template?>? action)
    {
        if (name == "") action?.Invoke(null);
        else config.Assets?.Prefab("vp_" + name, action ?? (_ => { }));
    }

    /// <summary>
    /// Adds all bonuses that a hero has earned with his levels and stars. Called when the hero is loaded, and when he is new.
    /// </summary>
    /// <param name="to">Receives the bonuses; null for the player's data.</param>
    public void DoHeroEffectInit(int id, int level, int star, IHeroTalents? to = null)
    {
        var talents = Info(id).HeroEffect;
        for (int i = 0; i < talents.Count; i++)
            if (level >= LevelsPerTalent * (i + 1)) config.DHeroEffect.DoHeroEffect(id, talents[i], false, to);
        int[] skills = config.DHeroStar.Info(star).Skill;
        if (skills[0] > 0) config.DHeroEffect.DoHeroStarEffect(id, DataHeroEffectItem.EffectType.Skill1, skills[0], false, to);
        if (skills[1] > 0) config.DHeroEffect.DoHeroStarEffect(id, DataHeroEffectItem.EffectType.Skill2, skills[1], false, to);
    }

    /// <summary>Adds the bonus of the talent that a new level has earned, if it has earned one.</summary>
    /// <param name="to">Receives the bonus; null for the player's data.</param>
    public void DoHeroUpgrade(int id, int level, IHeroTalents? to = null)
    {
        var talents = Info(id).HeroEffect;
        for (int i = 0; i < talents.Count; i++)
        {
            if (level != config.DParameter.Data.ActivityHeroUpgradeEffect * (i + 1)) continue;
            if (to == null) Log.Info("激活效果");
            config.DHeroEffect.DoHeroEffect(id, talents[i], true, to);
        }
    }

    /// <summary>Raises a hero's skills to the levels that his new star brings. Their bonuses replace those of the levels before.</summary>
    public void DoHeroUpgradeStar(int id, int star)
    {
        int[] skills = config.DHeroStar.Info(star).Skill, former = config.DHeroStar.Info(star - 1).Skill;
        for (int i = 0; i < 2; i++)
        {
            var type = i == 0 ? DataHeroEffectItem.EffectType.Skill1 : DataHeroEffectItem.EffectType.Skill2;
            if (former[i] > 0) config.DHeroEffect.UndoSkillAttribute(id, former[i], i == 0);
            if (skills[i] > 0) config.DHeroEffect.DoHeroStarEffect(id, type, skills[i], true);
        }
    }

    // Stars compound, one after the other; then come flat bonuses, then those in per cent.
    int WithBonuses(int id, int value, int star, DataAttributeType flat, DataAttributeType percent, Func<DataAttributeType, int>? more)
    {
        var parameters = config.DParameter;
        for (int i = 0; i <= star; i++)
            foreach (var addition in config.DHeroStar.GetParaData<HeroStarAddition>(i).Attribute)
                if (addition.Attribute == percent) value += parameters.IntByPecent(value, addition.Value);
        value += Bonus(flat);
        return value + parameters.IntByPecent(value, Bonus(percent));

        int Bonus(DataAttributeType type) => AttributeBonusValue(id, type) + (more?.Invoke(type) ?? 0);
    }
}
