public class GDataPayFund : ConfigTable<GDataPayFund.DataKey, DataPayFund>
{
    public readonly record struct DataKey(int Level, PayFundType Type);

    protected override DataKey Key(DataPayFund row) => new(row.Level, row.Type);
    public List<DataPayFund> InfoList => _list_data;
    public Dictionary<DataKey, DataPayFund> DictData => _dic_data;
}

public class GDataSevenLogin : ConfigTable<int, DataSevenLoginItem>
{
    protected override int Key(DataSevenLoginItem row) => row.Day;
}

/// <summary>
/// The rewards for places in a ranking. Each kind of ranking has a list of rows, one for every range of places with the same reward.
/// </summary>
public class GDataRankReward
{
    readonly Dictionary<DataRankType, List<DataRankRewardItem>> _dic_data = [];

    public bool IsInit { get; private set; }

    public void Load(string text)
    {
        _dic_data.Clear();
        foreach (var row in RecordReader.Read<TableRows<DataRankRewardItem>>(text).Items)
        {
            if (!_dic_data.TryGetValue(row.Type, out var bands)) _dic_data[row.Type] = bands = [];
            bands.Add(row);
        }
        IsInit = true;
    }

    /// <summary>The rewards of a ranking, one row for each range of places; null for a ranking without rewards.</summary>
    public List<DataRankRewardItem>? Info(DataRankType type) => _dic_data.GetValueOrDefault(type);
}

/// <summary>The heroes that the tavern may offer.</summary>
public class GDataPub : ConfigTable<int, DataPubItem>
{
    protected override int Key(DataPubItem row) => row.Hero;
    public Dictionary<int, DataPubItem> Datas => _dic_data;
    public List<DataPubItem> InfoList => _list_data;
}
