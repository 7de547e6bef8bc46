/// <summary>What each star of a hero costs and brings. It is the same for all heroes.</summary>
public class GDataHeroStar : LevelTable<DataHeroStarItem>
{
    readonly ParamCache _dic_data_obj = new();

    protected override int Key(DataHeroStarItem row) => row.StarLevel;

    public Dictionary<int, DataHeroStarItem> Data => _dic_data;
    public int MaxStarLevel => MaxLevel;

    /// <summary>How many of his fragments a hero with this number of stars needs for the next one.</summary>
    public int HeroUpgradeDebris(int star) => Info(star + 1).Fragment;

    public bool IsMaxStarLevel(int star) => star >= MaxStarLevel;

    /// <summary>What a star adds to a hero. <typeparamref name="T"/> is always <see cref="HeroStarAddition"/>.</summary>
    public T GetParaData<T>(int star) =>
        _dic_data_obj.TryGet<T>(star, out var known) ? known : _dic_data_obj.Read<T>(star, Info(star).Additon);

    /// <summary>The number of stars with which a skill (0 or 1) reaches this level; 0 if no star brings it.</summary>
    public int NeedStar(int skill, int level)
    {
        foreach (var row in _dic_data.Values)
            if (row.Skill[skill] == level)
                return row.StarLevel;
        return 0;
    }
}

/// <summary>The heroes' talents. Gives their bonuses, and the lasting bonuses of skills, to the heroes of the player or of an opponent.</summary>
public class GDataHeroEffect(GConfigData config) : ConfigTable<int, DataHeroEffectItem>
{
    protected override int Key(DataHeroEffectItem row) => row.ID;

    // All of these methods add to the player's data, or to the one in "to" if it is given.

    public void DoHeroEffect(int hero, int effect, bool isCalculate, IHeroTalents? to = null)
    {
        var row = Info(effect);
        var attribute = row.Type switch
        {
            DataHeroEffectItem.EffectType.PowerPercent => DataAttributeType.LifePecent,
            DataHeroEffectItem.EffectType.AttackPercent => DataAttributeType.AttackPecent,
            DataHeroEffectItem.EffectType.PowerValue => DataAttributeType.Attack,
            DataHeroEffectItem.EffectType.AttackValue => DataAttributeType.Life,
            _ => DataAttributeType.None,
        };
        DoAttribute(hero, attribute, false, row.Param, row.Target, isCalculate, to);
    }

    public void DoHeroStarEffect(
        int hero, DataHeroEffectItem.EffectType type, int skillLevel, bool isCalculate, IHeroTalents? to = null)
    {
        if (type is not (DataHeroEffectItem.EffectType.Skill1 or DataHeroEffectItem.EffectType.Skill2)) return;
        bool isSkill1 = type == DataHeroEffectItem.EffectType.Skill1;
        (to ?? config.Player!).HeroSkillUpgrade(hero, skillLevel, isSkill1);
        DoSkillAttribute(hero, skillLevel, isSkill1, isCalculate, to);
    }

    public void DoSkillAttribute(int hero, int level, bool isSkill1, bool isCalculate, IHeroTalents? to = null)
    {
        var skill = config.DSkill.Info(config.DHero.HeroSkillID(hero, level, isSkill1));
        DoAttribute(hero, skill.Attribute, skill.Combat, skill.Value, skill.Occupation, isCalculate, to);
    }

    /// <summary>Takes back the bonus that <see cref="DoSkillAttribute"/> has given, before the whole bonus of a higher level is added.</summary>
    public void UndoSkillAttribute(int hero, int level, bool isSkill1)
    {
        var skill = config.DSkill.Info(config.DHero.HeroSkillID(hero, level, isSkill1));
        DoAttribute(hero, skill.Attribute, skill.Combat, -skill.Value, skill.Occupation, false);
    }

    public void DoAttribute(
        int hero, DataAttributeType type, bool isTeam, int value, DataHeroEffectTarget target, bool isCalculate,
        IHeroTalents? to = null)
    {
        if (type == DataAttributeType.None) return;
        to ??= config.Player!;
        if (target == DataHeroEffectTarget.Self)
        {
            to.AddSelfAttributeBonus(hero, type, value, isCalculate);
            return;
        }
        var bonus = new DataAttributeBonus { Attribute = type, Combat = isTeam, Occupation = target, Value = value };
        to.AddAttributeBonus(bonus, isCalculate);
    }
}
