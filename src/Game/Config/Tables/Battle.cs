using Mosslight.Engine;

/// <summary>The templates of bullets. Their rows ship with the program's assets.</summary>
public class GDataBullet : ConfigTable<int, DataBulletItem>
{
    protected override int Key(DataBulletItem row) => row.ID;
    public void Load() => Fill(GAAConfig.Instance.Bullets);
}

/// <summary>The templates of effects. Their rows ship with the program's assets.</summary>
public class GDataEffect : ConfigTable<int, DataEffectItem>
{
    protected override int Key(DataEffectItem row) => row.ID;
    public void Load() => Fill(GAAConfig.Instance.Effects);
}

public class GDataBuff : ConfigTable<int, DataBuffItem>
{
    readonly ParamCache _dic_data_obj = new();

    protected override int Key(DataBuffItem row) => row.ID;

    /// <summary>The parameters of a buff. <typeparamref name="T"/> must be the record for this kind of buff.</summary>
    public T GetBuffData<T>(int id) =>
        _dic_data_obj.TryGet<T>(id, out var known) ? known : _dic_data_obj.Read<T>(id, Info(id).Param);
}

public class GDataSkill : ConfigTable<int, DataSkillItem>
{
    readonly ParamCache _dic_data_obj = new();

    protected override int Key(DataSkillItem row) => row.ID;

    /// <summary>The parameters of a skill. <typeparamref name="T"/> is the record that the skill's class declares for them.</summary>
    public T GetSkillData<T>(int id) =>
        _dic_data_obj.TryGet<T>(id, out var known) ? known : _dic_data_obj.Read<T>(id, Info(id).Param);
}

public class GDataAttribute(GConfigData config) : ConfigTable<DataAttributeType, DataAttributeItem>
{
    protected override DataAttributeType Key(DataAttributeItem row) => row.ID;

    public string AttributeName(DataAttributeType type) => config.DLanguage.GetString(Info(type).Name);

    /// <summary>Writes an attribute's value as players read it: as a number, or ten-thousandths as per cent.</summary>
    public string AttributeString(DataAttributeType type, int value) => Info(type).Type == DataAttributeValueType.Value
        ? value.Grouped()
        : config.DParameter.PecentString(value);

    /// <summary>How much this value of an attribute adds to a hero's power.</summary>
    public int AttributePower(DataAttributeType type, int value) => value * Info(type).Power;
}

public class GDataMonster(GConfigData config) : ConfigTable<int, DataMonsterItem>
{
    protected override int Key(DataMonsterItem row) => row.ID;

    public string DeathSound(int id) => Info(id).DeathSound;
    public void Model(int id, Action<Template?> action) => config.Assets?.Prefab(Info(id).PrefabPath, action);
    public void UIModel(int id, Action<Template?> action) => config.Assets?.Prefab("ui_" + Info(id).PrefabPath, action);
}
