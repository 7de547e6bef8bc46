using Mosslight.Engine;

/// <summary>An item to pay with: how much the player has and how much is needed, in red when it is too little.</summary>
public class UIConsumeItem : UIRewardItem
{
    [Bound] Colour _color_enough = Colour.White;
    [Bound] Colour _color_no_enough;

    public bool IsEnough { get; private set; }

    public void ShowPrice(int type, int num, bool isShowOwnNum)
    {
        UpdateData(type, num);
        int own = GUserData.Instance.DItem.ItemValue(type);
        IsEnough = own >= num;
        SetText(isShowOwnNum ? $"{own.Short()}/{num.Grouped()}" : num.Grouped());
        SetTextColour(IsEnough ? _color_enough : _color_no_enough);
    }
}
