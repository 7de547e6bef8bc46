using Mosslight.Engine;

/// <summary>One of the items that the bought season pass brings, with its name and amount.</summary>
public class UIPassBuyItem : Component
{
    [Bound] UIRewardItem _item = null!;
    [Bound] Text Text_Name = null!;
    [Bound] Text Text_Num = null!;

    public void SetData(UserData.Item gift)
    {
        var config = GConfigData.Instance;
        _item.UpdateData(gift.ID, gift.Value);
        _item.ShowText(false);
        _item.SetFlowingLight(true);
        Text_Name.Content = config.DLanguage.GetString(config.DItem.Info(_item.ID).Name);
        Text_Num.Content = "x" + _item.Number.Short();
    }
}
