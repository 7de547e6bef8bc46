using Mosslight.Engine;

public class GDataFish(GConfigData config) : ConfigTable<int, DataFishItem>
{
    protected override int Key(DataFishItem row) => row.ID;
    public void Prefab(int id, Action<Template?> action) => config.Assets?.Prefab($"fish_{id}", action);
}

public class GDataFishBook(GConfigData config) : ConfigTable<int, FishBookItem>
{
    protected override int Key(FishBookItem row) => row.FishID;
    public void Prefab(int id, Action<Template?> action) => config.Assets?.Prefab(Info(id).Spine, action);
}

public class GDataFishPond : ConfigTable<int, DataFishPondItem>
{
    protected override int Key(DataFishPondItem row) => row.LV;
}

public class GDataFishingSpeed : ConfigTable<int, DataFishingSpeed>
{
    protected override int Key(DataFishingSpeed row) => row.HeroNum;
}

public class GDataFishBait : ConfigTable<int, FishBaitItem>
{
    protected override int Key(FishBaitItem row) => row.Bait;
}

public class GDataFishTitle : ConfigTable<int, DataFishTitleItem>
{
    protected override int Key(DataFishTitleItem row) => row.TitleID;
    public string InfoPath(int id) => Info(id).Icon;
}

public class GDataFishOrder : ConfigTable<int, DataFishOrderItem>
{
    protected override int Key(DataFishOrderItem row) => row.TaskId;
}
