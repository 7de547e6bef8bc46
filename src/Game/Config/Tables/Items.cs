using Mosslight.Engine;

public class GDataItem(GConfigData config) : ConfigTable<int, DataItemItem>
{
    protected override int Key(DataItemItem row) => row.ID;

    public string Icon(int id) => Info(id).Icon;
    public DItemType Type(int id) => Info(id).Type;
    public bool IsShow(int id) => Info(id).Show;
    public DataQuality Quality(int id) => Info(id).Quality;

    /// <summary>The name of an item's picture. The rows of fragments name none: theirs follows from the id.</summary>
    public string IconIfFragment(int id)
    {
        var row = Info(id);
        return row.Type == DItemType.Fragments ? $"icon_{id}" : row.Icon;
    }

    public Sprite? IconSprite(int id) => config.Assets?.Icon(Icon(id));
}

public class GDataPotion : ConfigTable<int, DataPotionItem>
{
    protected override int Key(DataPotionItem row) => row.ID;
    protected override bool RefusesRepeats => true;
}

public class GDataPlayerLevel : LevelTable<DataPlayerLevelItem>
{
    /// <summary>The experience that all player levels together require.</summary>
    public int MaxExp { get; set; }

    protected override int Key(DataPlayerLevelItem row) => row.Lv;

    public override void Load(string text)
    {
        MaxExp = 0;
        base.Load(text);
    }

    protected override void Add(DataPlayerLevelItem row)
    {
        base.Add(row);
        MaxExp += row.Exp;
    }
}

public class GDataUnlock : ConfigTable<DataUnlockInfoID, DataUnlockItem>
{
    protected override DataUnlockInfoID Key(DataUnlockItem row) => row.ID;
}
