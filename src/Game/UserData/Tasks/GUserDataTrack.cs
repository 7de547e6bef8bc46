using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using Mosslight.Engine;
using VDKNetWork.Request;

/// <summary>Tells the server, for its statistics, who is playing and how far players get.</summary>
public class GUserDataTrack(GUserData root) : GUserDataBase(root)
{
    const string FirstStartKey = "app_start_first";

    // The members travel as JSON, in this order; texts are never missing.
    public class HelloDataHearder
    {
        public string client_app_version = "", client_device_model = "", client_device_system = "", client_platform = "";
        public string client_cv_sdk_version = "", client_cv_device_id = "", client_cv_channel_id = "";
    }

    public class HelloData
    {
        public string header = "", other = "";
    }

    public class GuidData
    {
        public string step_id = "";
    }

    public class MapStateData
    {
        public int stage;
    }

    public class FubenData
    {
        public string fuben_type = "", fuben_id = "", result = "", fuben_level = "";
    }

    public class DungeonData
    {
        public int dungeon_type, dungeon_id;
        public string result = "";
    }

    public class WatchAdsData
    {
        public string ad_pos = "";
    }

    public class ChargeOrderData
    {
        public string order_id = "", product_id = "", price = "";
    }

    bool isListening;

    public HelloDataHearder HelloHearder { get; } = new();

    /// <summary>Whether the client has introduced itself to the server. Only then may the player's data be fetched.</summary>
    public bool IsSendHello { get; private set; }

    public override void Init()
    {
        if (isListening) return;
        isListening = true;
        Log.Written += OnLog;
    }

    public void InitHelloData()
    {
        HelloHearder.client_app_version = GVersion.Instance.AndroidVersion;
        HelloHearder.client_device_model = "PC";
        HelloHearder.client_device_system = RuntimeInformation.OSDescription;
        HelloHearder.client_platform = "Android"; // the statistics know no other
    }

    public void TrackHello()
    {
        IsSendHello = false;
        var hello = new HelloData { header = Json(HelloHearder) };
        ServerTrack.Instance.Hello(Json(hello), () => IsSendHello = true, () => IsSendHello = true);
    }

    public void NewPlayerGuide(string step) => Track(TrackType.TrackTypeNewPlayerGuide, new GuidData { step_id = step });
    public void MapState(int map) => Track(TrackType.TrackTypeMapState, new MapStateData { stage = map });

    public void BattleFuben(string id, string type, string level, string result) => Track(TrackType.TrackTypeBattleFuben,
        new FubenData { fuben_type = type, fuben_id = id, result = result, fuben_level = level });

    public void BattleDungeon(int id, int type, string result) => Track(TrackType.TrackTypeBattleDungeon,
        new DungeonData { dungeon_type = type, dungeon_id = id, result = result });

    public void TeamLoseWorld() => ServerTrack.Instance.Track(TrackType.TrackTypeTeamLose, "");
    public void WatchAds(string place) => Track(TrackType.TrackTypeAdWatch, new WatchAdsData { ad_pos = place });

    public void IapStart(int order)
    {
        var row = GConfigData.Instance.DOrder.Info(order);
        Track(TrackType.TrackTypeChargeOrder, new ChargeOrderData
        {
            order_id = order.ToString(CultureInfo.InvariantCulture),
            product_id = row.AndroidProductID,
            price = row.Price,
        });
    }

    public void AppStart()
    {
        Report("app_start");
        NewApp();
    }

    public void NewApp()
    {
        if (ZRPrefsX.HasKey(FirstStartKey)) return;
        ZRPrefsX.SetBool(FirstStartKey, true);
        Report("newapp_step");
    }

    public void AppCrash() => Report("app_crash");
    public void NewPlayer() => Report("newplayer_start");

    /// <summary>Stops reporting errors, as the program ends.</summary>
    public void AppEnd()
    {
        Log.Written -= OnLog;
        isListening = false;
    }

    void OnLog(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) AppCrash();
    }

    static void Report(string key) => PVManager.Instance.Report.EventReport(key, "");
    static void Track(TrackType type, object data) => ServerTrack.Instance.Track(type, Json(data));
    public static string Json(object data) => JsonSerializer.Serialize(data, MsgHelper.Json);
}
