using System.Diagnostics.CodeAnalysis;

/// <summary>What it costs to give a relic another star or another level of refinement.</summary>
public class GDataHallowsDevelop : ConfigTable<GDataHallowsDevelop.DataKey, DataHallowsDevelopItem>
{
    public readonly record struct DataKey(int Type, int Number);

    const int Refine = 1, Star = 2;

    public readonly int _min_star_level = 0;
    public readonly int _min_refine_level = 0;
    public int _max_star_level { get; private set; }
    public int _max_refine_level { get; private set; }

    protected override DataKey Key(DataHallowsDevelopItem row) => new(row.Type, row.Number);

    public override void Load(string text)
    {
        base.Load(text);
        _max_refine_level = _list_data.Where(row => row.Type == Refine).Max(row => row.Number);
        _max_star_level = _list_data.Where(row => row.Type == Star).Max(row => row.Number);
    }

    public DataHallowsDevelopItem Info(int type, int number) => Info(new DataKey(type, number));
    public bool TryGetInfo(int type, int number, [MaybeNullWhen(false)] out DataHallowsDevelopItem row) =>
        TryGetInfo(new DataKey(type, number), out row);
}

public class GDataHallowsTask : ConfigTable<GDataHallowsTask.DataKey, DataHallowsTaskItem>
{
    public readonly record struct DataKey(int Type, int Level);

    protected override DataKey Key(DataHallowsTaskItem row) => new(row.Type, row.Level);
    public DataHallowsTaskItem Info(int type, int level) => Info(new DataKey(type, level));
    public bool TryGetInfo(int type, int level, [MaybeNullWhen(false)] out DataHallowsTaskItem row) =>
        TryGetInfo(new DataKey(type, level), out row);
}

public class GDataHallowsDivination : ConfigTable<int, DataHallowsDivinationItem>
{
    protected override int Key(DataHallowsDivinationItem row) => row.Hallows;
    public List<DataHallowsDivinationItem> InfoList => _list_data;
    public Dictionary<int, DataHallowsDivinationItem> DictData => _dic_data;
}

/// <summary>What relics do, and the attribute bonuses that the player's relics give at the moment.</summary>
public class GDataHallowsEffect : ConfigTable<int, DataHallowsEffectItem>
{
    readonly ParamCache _dic_data_obj = new();
    readonly Dictionary<DataHallowsType, Dictionary<DataAttributeType, int>> _dic_attribute = [];

    public Dictionary<int, DataHallowsEffectItem> Data => _dic_data;
    public Dictionary<DataHallowsType, Dictionary<DataAttributeType, int>> DataAttribute => _dic_attribute;

    protected override int Key(DataHallowsEffectItem row) => row.ID;

    public DataHallowsEffectItem InfoOrFirst(int id) => TryGetInfo(id, out var row) ? row : _list_data[0];

    /// <summary>The third parameter of a relic's effect. <typeparamref name="T"/> is the record that the relic's class declares for it.</summary>
    public T GetParaData<T>(int id) =>
        _dic_data_obj.TryGet<T>(id, out var known) ? known : _dic_data_obj.Read<T>(id, Info(id).Param3);

    /// <summary>Stores the bonuses that a relic gives. New values replace its old ones.</summary>
    public void UpdateAttrAddition(DataHallowsType type, HallowsEffectParame3_Attribute_Sub? parame)
    {
        if (parame == null) return;
        if (!_dic_attribute.TryGetValue(type, out var values)) _dic_attribute[type] = values = [];
        foreach (var bonus in parame.Attribute) values[bonus.Attribute] = bonus.Value;
    }

    /// <summary>How much relics add to an attribute. Their bonuses are not summed up: of several relics, only one counts.</summary>
    public int HallowsAttributeBonusValue(DataAttributeType attribute)
    {
        int bonus = 0;
        foreach (var values in _dic_attribute.Values)
            if (values.TryGetValue(attribute, out int value))
                bonus = value;
        return bonus;
    }
}
