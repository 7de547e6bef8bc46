using System.Text.Json;
using Mosslight.Engine;

/// <summary>Tells the platform when the player reaches a milestone, such as the end of the tutorial.</summary>
public class PVReport : PVBase
{
    // Travel as JSON, with their members in this order.
    public class EventData
    {
        public string event_name = "";
        public List<BundleItem> bundle = [];
    }

    public class BundleItem
    {
        public string key = "", value = "";
    }

    static GUserDataPlayer Player => GUserData.Instance.DPlayer;

    public void CreateRole() => Send("完成角色创建", "create_role", "Create_Role", "1");

    public void FinishLoading() => Once(UserData.EventType.Finish_loading, "成功加载游戏", "finish_loading", "count");
    public void FinishCGWatch() => Once(UserData.EventType.Cg_completion, "完成cg观看", "cg_completion", "Finish_Watch_CG");
    public void StartNewHandGuide() => Once(UserData.EventType.Start_game, "开始新手引导", "start_game", "Start_New_Hand_Guide");
    public void FinishNewHandGuide() =>
        Once(UserData.EventType.Tutorial_completion, "完成新手教程", "tutorial_completion", "Finish_New_Hand_Guide");

    /// <summary>Reports that the player has reached a level, if that level is a milestone.</summary>
    public void RoleLvReach(int _lv)
    {
        if (_lv == 15) Once(UserData.EventType.Role_lv_15, "骑士团等级达到15", "role_lv_15", "Role_Reach_Lv_15");
    }

    public void BuyFirstRecharge()
    {
        int count = Count(UserData.EventType.Purchase_rookie_pack);
        Send("首充礼包购买", "purchase_rookie_pack", "Buy_First_Recharge_Pack", $"{count}");
    }

    public void UnlockPortal()
    {
        int count = Count(UserData.EventType.Portal_st);
        if (count <= 10) Send("解锁传送法阵", $"portal_{Ordinal(count)}", "Portal_unlock_count", $"{count}");
    }

    public void FinishADSWatch()
    {
        int count = Count(UserData.EventType.Ad_watch_st);
        if (count is 1 or 3 or 5 or 9 or 14 or 15)
            Send("观看广告", count == 15 ? "ad_watch_more" : $"ad_watch_{Ordinal(count)}", "Ad_watch_count", $"{count}");
    }

    /// <param name="_price">The price of the purchase, as it is shown to the player.</param>
    public void FinishRecharge(string _price)
    {
        int count = Count(UserData.EventType.Purchase_st);
        if (count <= 4)
            Send("累计充值", count == 4 ? "purchase_more" : $"purchase_{Ordinal(count)}",
                "Purchase_times", $"{count}", $"Purchase_cost_{count}", _price);
    }

    /// <summary>Reports a milestone to the platform, but only the first time that the player reaches it.</summary>
    static void Once(UserData.EventType counter, string tag, string name, string key)
    {
        if (Player.EventNumber(counter) == 0) Send(tag, name, key, $"{Count(counter)}");
    }

    static int Count(UserData.EventType counter)
    {
        Player.EventLog(counter, 1);
        return Player.EventNumber(counter);
    }

    static string Ordinal(int number) => number switch { 1 => "1st", 2 => "2nd", 3 => "3rd", _ => $"{number}th" };

    // The platform wants to hear nothing of these; they are there for the log.
    public void Login() => Log.Info("vdk PVReport:Login:");
    public void Charactar() => Log.Info("vdk PVReport:Charactar");
    public void Logout(GUserData.LogoutType _type) => Log.Info("vdk PVReport:Logout:");
    public void Register() => Log.Info("vdk PVReport:Register");
    public void AdsButtonShow(string _place) => Log.Info("vdk PVReport:AdsButtonShow");
    public void AdsRewardGet(string _place) => Log.Info("vdk PVReport:AdsRewardGet");
    public void CompleteTutorial() => Log.Info("vdk PVReport:CompleteTutorial");
    public void Install() => Log.Info("vdk PVReport:Install");
    public void AddCart(int _order_id) => Log.Info($"vdk PVReport:AddCart{_order_id}");
    public void Purchase(int _order_id) => Log.Info($"vdk PVReport:Purchase{_order_id}");

    /// <summary>Does nothing: the platform takes no reports of this kind.</summary>
    public void EventReport(string _key, string _json_value) { }

    /// <summary>Reports a step of the tutorial. The game's own server counts them.</summary>
    public void EventReportGuid(string _name) => GUserData.Instance.DTrack.NewPlayerGuide(_name);

    static void Send(string tag, string name, params ReadOnlySpan<string> keyValuePairs) =>
        EventReportSDK(tag, CompoSiteString(name, keyValuePairs));

    /// <param name="keyValuePairs">Keys and values, each key followed by its value.</param>
    public static string CompoSiteString(string eventName, params ReadOnlySpan<string> keyValuePairs)
    {
        if (eventName == "") return "";
        var data = new EventData { event_name = eventName };
        for (int i = 0; i + 1 < keyValuePairs.Length; i += 2)
            data.bundle.Add(new() { key = keyValuePairs[i], value = keyValuePairs[i + 1] });
        return JsonSerializer.Serialize(data, MsgHelper.Json);
    }

    public static void EventReportSDK(string _log_tag, string _data)
    {
        Log.Info($"SDK事件打点上报内容: {_log_tag} => {(_data == "" ? "内容是空的！" : _data)}");
        if (_data != "") SDKMgr.Instance.AppEvent(_data);
    }
}
