/// <summary>The table of adventure tasks. The server does not send the player's progress with them yet; his relics stand in its place.</summary>
public class GDataAdventureTask : ConfigTable<int, DataAdventureItem>
{
    protected override int Key(DataAdventureItem row) => row.ID;
    public Dictionary<int, DataAdventureItem> Data => _dic_data;
    public Dictionary<int, Response.HallowsData> DataGetAdventureTask { get; } = [];

    public void SetAdventureTaskDatas(Response.HallowsDataGet reply)
    {
        DataGetAdventureTask.Clear();
        foreach (var relic in reply.hallows ?? []) DataGetAdventureTask[relic.id] = relic;
    }
}

/// <summary>The rewards for spending money on a number of days. They are written in the program, not fetched from the server.</summary>
public class GDataAccumulateRecharge : ConfigTable<int, DataAccumulateRechargeItem>
{
    const string BuiltIn = """
        {"Items":[
            {"ID":1,"Name":"accumulate_day_1","Need":"1","Reward":[{"ID":2000,"Value":10},{"ID":2000,"Value":10}]},
            {"ID":2,"Name":"accumulate_day_2","Need":"2","Reward":[{"ID":2000,"Value":10},{"ID":2000,"Value":10}]},
            {"ID":3,"Name":"accumulate_day_3","Need":"3","Reward":[{"ID":2000,"Value":10},{"ID":2000,"Value":10}]},
            {"ID":4,"Name":"accumulate_day_4","Need":"4","Reward":[{"ID":2000,"Value":10},{"ID":2000,"Value":10}]}
        ]}
        """;

    protected override int Key(DataAccumulateRechargeItem row) => row.ID;
    public Dictionary<int, DataAccumulateRechargeItem> Data => _dic_data;
    public void LoadBuiltIn() => Load(BuiltIn);
}
