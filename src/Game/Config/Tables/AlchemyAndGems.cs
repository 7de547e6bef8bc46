/// <summary>The recipes of alchemy. A potion and a scroll may share an id; a search by id alone then finds the potion.</summary>
public class GDataAlchemy : ConfigTable<GDataAlchemy.DataKey, DataAlchemyItem>
{
    public readonly record struct DataKey(int ID, bool IsScroll);

    public Dictionary<int, DataAlchemyItem> Dict_Potion { get; } = [];
    public Dictionary<int, DataAlchemyItem> Dict_Scroll { get; } = [];

    protected override DataKey Key(DataAlchemyItem row) => new(row.ID, row.Type == AlchemyType.MagicScroll);
    protected override bool RefusesRepeats => true;

    protected override void Add(DataAlchemyItem row)
    {
        base.Add(row);
        (row.Type == AlchemyType.MagicScroll ? Dict_Scroll : Dict_Potion).Add(row.ID, row);
    }

    public DataAlchemyItem Info(int id) => Dict_Potion.TryGetValue(id, out var potion) ? potion : Dict_Scroll[id];
}

public class GDataAlchemyUpgrade : LevelTable<DataAlchemyUpgradeItem>
{
    protected override int Key(DataAlchemyUpgradeItem row) => row.LV;
    protected override bool RefusesRepeats => true;
    public Dictionary<int, DataAlchemyUpgradeItem> Dict_Upgrade_Info => _dic_data;
    public int HighestLevel => MaxLevel;

    /// <summary>The row of a level; null beyond the highest one.</summary>
    public new DataAlchemyUpgradeItem? Info(int level) => _dic_data.GetValueOrDefault(level);
}

public class GDataGem : ConfigTable<int, DataGemItem>
{
    protected override int Key(DataGemItem row) => row.ID;
    protected override bool RefusesRepeats => true;
    public List<DataGemItem> DataList => _list_data;
}

public class GDataGemSkill : ConfigTable<int, DataGemSkillItem>
{
    protected override int Key(DataGemSkillItem row) => row.Lv;
    protected override bool RefusesRepeats => true;
}

public class GDataGemSlot : ConfigTable<int, DataGemSlotItem>
{
    protected override int Key(DataGemSlotItem row) => row.ID;
    protected override bool RefusesRepeats => true;
    public List<DataGemSlotItem> InfoList => _list_data;
}
