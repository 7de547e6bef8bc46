using System.Text.Json;
using Mosslight.Engine;

/// <summary>Reports the milestones of a player's life to the platform.</summary>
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

    public void CreateRole() => EventReportSDK("完成角色创建", CompoSiteString("create_role", "Create_Role", "1"));

    public void FinishLoading() => ReportOnce(UserData.EventType.Finish_loading, "成功加载游戏", "finish_loading", "count");
    public void FinishCGWatch() => ReportOnce(UserData.EventType.Cg_completion, "完成cg观看", "cg_completion", "Finish_Watch_CG");

    /// <summary>A milestone that counts once in a player's life.</summary>
    static void ReportOnce(UserData.EventType milestone, string tag, string eventName, string key)
    {
        var player = GUserData.Instance.DPlayer;
        if (player.EventNumber(milestone) != 0) return;
        player.EventLog(milestone, 1);
        EventReportSDK(tag, CompoSiteString(eventName, key, "1"));
    }

    public void Login() => Log.Info("vdk PVReport:Login:");
    public void Charactar() => Log.Info("vdk PVReport:Charactar");
    public void Logout(GUserData.LogoutType _type) => Log.Info("vdk PVReport:Logout:");
    public void Register() => Log.Info("vdk PVReport:Register");

    /// <summary>The platform takes no reports of this kind.</summary>
    public void EventReport(string _key, string _json_value) { }

    /// <summary>A step of the tutorial; the game's own server counts them.</summary>
    public void EventReportGuid(string _name) => GUserData.Instance.DTrack.NewPlayerGuide(_name);

    /// <param name="keyValuePairs">Keys and values by turns.</param>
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
