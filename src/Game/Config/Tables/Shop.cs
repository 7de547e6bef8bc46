public class GDataShop : ConfigTable<int, DataShopItem>
{
    protected override int Key(DataShopItem row) => row.ID;

    protected override void Add(DataShopItem row)
    {
        base.Add(row);
        row.ConsumeParse = RecordReader.Read<ConsumeItem>(row.Consume);
    }
}

/// <summary>The products that players buy with money through the app store.</summary>
public class GDataOrder(GConfigData config) : ConfigTable<int, DataOrderItem>
{
    protected override int Key(DataOrderItem row) => row.ID;
    public Dictionary<int, DataOrderItem> Data => _dic_data;
    public string Price(int id) => Info(id).Price;

    /// <summary>The id under which the app store knows a product. For an unknown product it is empty, and the player is told so.</summary>
    public string ProductID(int id)
    {
        if (TryGetInfo(id, out var order)) return order.AndroidProductID;
        ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_SHOW, config.DLanguage.GetString("product_does_not_exist"));
        return "";
    }
}

public class GDataPrivilegeCard : ConfigTable<int, DataPrivilegeItem>
{
    protected override int Key(DataPrivilegeItem row) => row.ID;
}

public class GDataPrivilegeFunction : ConfigTable<PrivilegeFunctionID, DataPrivilegeFunctionItem>
{
    protected override PrivilegeFunctionID Key(DataPrivilegeFunctionItem row) => row.ID;
    public Dictionary<PrivilegeFunctionID, DataPrivilegeFunctionItem> DictData => _dic_data;
}

public class GDataFirstPay : ConfigTable<int, DataFirstPayItem>
{
    protected override int Key(DataFirstPayItem row) => row.Day;
    protected override bool RefusesRepeats => true;
}

public class GDataGiftPackPush : ConfigTable<int, DataGiftPackPushItem>
{
    protected override int Key(DataGiftPackPushItem row) => row.ID;
    protected override bool RefusesRepeats => true;
}
