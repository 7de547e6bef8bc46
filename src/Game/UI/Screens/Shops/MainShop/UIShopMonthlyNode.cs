using Mosslight.Engine;

/// <summary>Two cards that bring a gift every day: one for a month, one for ever.</summary>
public class UIShopMonthlyNode : BasePage
{
    [Bound] UIShopMonthlyContent monthlycard = null!;
    [Bound] UIShopMonthlyContent monthlyforever = null!;

    protected override void Created() => Listen(GEventKey.E_PRIVILEGE_CARD_DATA_CHANGE, RefreshView);

    public override void Show()
    {
        base.Show();
        RefreshView();
    }

    void RefreshView()
    {
        Show(monthlycard, 1);
        Show(monthlyforever, 2);
    }

    static void Show(UIShopMonthlyContent panel, int id)
    {
        if (GUserData.Instance.DPrivilegeCard.DictPrivilegeCardData.TryGetValue(id, out var card)) panel.Init(card);
        else panel.Close();
    }
}
