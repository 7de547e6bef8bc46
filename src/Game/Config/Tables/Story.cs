public class GDataStory : ConfigTable<int, DataStoryItem>
{
    protected override int Key(DataStoryItem row) => row.ID;
}

/// <summary>The steps of the four scenes with which the game begins. Step ids are counted anew in each scene.</summary>
public class GDataStartLevel : ConfigTable<GDataStartLevel.DataKey, DataStartLeveltem>
{
    public readonly record struct DataKey(int MapType, int ID);

    readonly Dictionary<int, DataStartLeveltem>[] scenes = [[], [], [], []];

    protected override DataKey Key(DataStartLeveltem row) => new(row.MapType, row.ID);

    protected override void Add(DataStartLeveltem row)
    {
        if (row.MapType < 1 || row.MapType > scenes.Length) return;
        base.Add(row);
        scenes[row.MapType - 1][row.ID] = row;
    }

    public Dictionary<int, DataStartLeveltem> DicDataSceneOne => scenes[0];
    public Dictionary<int, DataStartLeveltem> DicDataSceneTwo => scenes[1];
    public Dictionary<int, DataStartLeveltem> DicDataSceneThree => scenes[2];
    public Dictionary<int, DataStartLeveltem> DicDataSceneFour => scenes[3];

    public DataStartLeveltem InfoSceneOne(int id) => Info(new DataKey(1, id));
    public DataStartLeveltem InfoSceneTwo(int id) => Info(new DataKey(2, id));
    public DataStartLeveltem InfoSceneThree(int id) => Info(new DataKey(3, id));
    public DataStartLeveltem InfoSceneFour(int id) => Info(new DataKey(4, id));
}

/// <summary>
/// The steps of the stories that are told while the player plays on the world map: all by id, and those of each story on their own.
/// </summary>
public class GDataMainStory : ConfigTable<int, DataMainStoryItem>
{
    readonly Dictionary<int, DataMainStoryItem>[] stories = [[], [], [], [], [], [], [], []];

    protected override int Key(DataMainStoryItem row) => row.ID;

    protected override void Add(DataMainStoryItem row)
    {
        base.Add(row);
        if (row.Scene >= 1 && row.Scene <= stories.Length) stories[row.Scene - 1][row.ID] = row;
    }

    public Dictionary<int, DataMainStoryItem> DicDataMainStory => _dic_data;
    public Dictionary<int, DataMainStoryItem> DicDataSavingVillage => stories[0];
    public Dictionary<int, DataMainStoryItem> DicDataDungeon => stories[1];
    public Dictionary<int, DataMainStoryItem> DicDataDungeonHeroSupport => stories[2];
    public Dictionary<int, DataMainStoryItem> DicDataFirstPay => stories[3];
    public Dictionary<int, DataMainStoryItem> DicDataBlessTree => stories[4];
    public Dictionary<int, DataMainStoryItem> DicDataFish => stories[5];
    public Dictionary<int, DataMainStoryItem> DicDataTower => stories[6];
    public Dictionary<int, DataMainStoryItem> DicDataHeroSupport => stories[7];
}
