/// <summary>The gift for the first purchase, handed out over several days.</summary>
public class GUserDataFirstPay(GUserData root) : GUserDataBase(root)
{
    public enum FirstPayType
    {
        NotBuy = 0,
        NotAllReceive = 1,
        AllReceive = 2,
    }

    public FirstPayType Status { get; private set; }
    public List<Response.FirstPayDayData> ReceivedList { get; private set; } = [];

    /// <summary>The days since the gift was bought, from 1 on; 0 before that. Rewards up to this day can be claimed.</summary>
    public int DayNum { get; private set; }

    /// <summary>Whether the window with the offer is to open without being asked for.</summary>
    public bool IsNeedPop { get; set; }

    /// <summary>Whether the gift can still be bought, or has been bought and not been claimed for every day.</summary>
    public bool IsShowFirstPay => Status != FirstPayType.AllReceive;

    /// <summary>Whether the player can claim the reward of a day.</summary>
    public bool IsGiftWaiting => Status == FirstPayType.NotAllReceive && ReceivedList.Exists(day => !day.isReceive && day.Day <= DayNum);

    public override void DataLoad()
    {
        FirstPayEnterDataGet(null);
        ServerOrder.Instance.OnFirstPayPurchaseReceive -= OnFirstPayPurchaseReceive; // an earlier load may have broken off
        ServerOrder.Instance.OnFirstPayPurchaseReceive += OnFirstPayPurchaseReceive;
    }

    public override void DataClear()
    {
        ServerOrder.Instance.OnFirstPayPurchaseReceive -= OnFirstPayPurchaseReceive;
        (Status, ReceivedList, DayNum, IsNeedPop) = (FirstPayType.NotBuy, [], 0, false);
    }

    public override void NewDay() => FirstPayEnterDataGet(null);

    public void FirstPayEnterDataGet(System.Action? success) => Ask<Response.FirstPayEnterDataGet>(
        ServerFirstPay.Instance.FirstPayEnterDataGet, reply =>
        {
            Status = (FirstPayType)reply.Status;
            ReceivedList = reply.received ?? [];
            DayNum = reply.dayNum;
            IsNeedPop = reply.isNeedPop;
            Post(GEventKey.E_FIRST_PAY_DATA_CHANGE);
            success?.Invoke();
        }, isOverlayFirst: true);

    /// <summary>Claims the reward of a day, counted from 1. The caller grants it.</summary>
    /// <param name="success">Called with whether the rewards of all days have been claimed by now, and with this one.</param>
    public void FirstPayReceive(int day, Action<bool, List<Response.Item>>? success) => Ask<Response.FirstPayReceive>(
        (ok, error) => ServerFirstPay.Instance.FirstPayReceive(day, ok, error), reply =>
        {
            if (day >= 1 && day <= ReceivedList.Count) ReceivedList[day - 1].isReceive = true;
            if (reply.isReceiveAll)
            {
                Status = FirstPayType.AllReceive;
                Post(GEventKey.E_UI_MAIN_SHOW_FIRST_PAY_BTN, false);
            }
            success?.Invoke(reply.isReceiveAll, reply.reward ?? []);
        }, isOverlayFirst: true);

    /// <summary>Called when the gift has been bought. If its window is open, the window grants the reward; otherwise this method does.</summary>
    public void OnFirstPayPurchaseReceive(object? sender, Response.FirstPayPurchaseReceive receipt)
    {
        var reward = UserData.Item.FromNetList(receipt.reward);
        if (ZREvents.Instance.IsHeard(GEventKey.E_FIRST_PAY_PURCHASE_FINISH))
            Post(GEventKey.E_FIRST_PAY_PURCHASE_FINISH, reward);
        else
        {
            Root.DoReward(reward);
            FirstPayEnterDataGet(null);
        }
        PVManager.Instance.Report.BuyFirstRecharge();
        PVManager.Instance.Report.Purchase(0);
    }
}
