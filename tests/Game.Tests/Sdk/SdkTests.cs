public sealed class SdkTests : PlayerTest
{
    /// <summary>A stand-in for the platform's SDK, which only records what it was asked.</summary>
    sealed class Recorder : DefaultSDK
    {
        public readonly List<string> Calls = [];

        public Recorder(SDKMgr manager) : base(manager) => manager.sdk = this;

        public override void Login() => Calls.Add("Login");
        public override void Logout() => Calls.Add("Logout");
        public override void OtherCall(string _function_name, string data) => Calls.Add($"{_function_name} {data}");
    }

    readonly Recorder platform;

    public SdkTests() => platform = new(SDKMgr.Instance);

    [Fact]
    public void The_platform_is_asked_again_only_after_it_has_answered()
    {
        var bridge = SDKMgr.Instance;
        bridge.Login();
        Assert.Throws<InvalidOperationException>(bridge.Login);
        bridge.OnLoginCancel();
        bridge.Login();
        bridge.Logout();
        Assert.Throws<InvalidOperationException>(bridge.Logout);
        bridge.OnLogoutFailure();
        bridge.Logout();
        Assert.Equal(["Login", "Login", "Logout", "Logout"], platform.Calls);
    }

    [Fact]
    public void A_full_log_of_errors_that_cannot_be_deleted_stops_nobody() =>
        new LocalCrashReports("/proc/self/exe").InitCrashReport("", false); // a link that even administrators can't delete

    [Fact]
    public void Reports_hold_texts_only()
    {
        Player.DServer.SetServerInfo(new() { id = 3, name = "Fernhollow" });
        Player.DPlayer.Level = 12;
        SDKMgr.Instance.RoleInfoCallBack(SDKMgr.EventName.ONLINE);
        PVManager.Instance.Report.CreateRole();
        Assert.Equal(
        [
            """SetRoleReporting {"event_name":"online","server_id":"3","server_name":"Fernhollow","cp_role_id":"0","role_name":"Fern","role_level":"12"}""",
            """AppEvent {"event_name":"create_role","bundle":[{"key":"Create_Role","value":"1"}]}""",
        ], platform.Calls);
    }

    [Fact]
    public void Paid_orders_wait_for_their_goods()
    {
        var started = Heard(GEventKey.E_ORDER_HANDLE_START);
        SDKMgr.Instance.OnPaySuccessHandle("1001");
        Assert.True(PVManager.Instance.IAP.IsHandling(1001));
        Player.ClearData();
        Assert.False(PVManager.Instance.IAP.IsHandling(1001));
        Assert.Equal([1001], started);
    }

    [Theory]
    [InlineData("portal", "portal_1st portal_2nd portal_3rd portal_4th portal_5th portal_6th portal_7th portal_8th portal_9th portal_10th")]
    [InlineData("ad", "ad_watch_1st ad_watch_3rd ad_watch_5th ad_watch_9th ad_watch_14th ad_watch_more")]
    [InlineData("recharge", "purchase_1st purchase_2nd purchase_3rd purchase_more")]
    [InlineData("film", "cg_completion")]
    [InlineData("level", "role_lv_15")]
    public void Milestones_are_reported_at_certain_counts(string kind, string reported)
    {
        var report = PVManager.Instance.Report;
        for (int i = 0; i < 17; i++)
            switch (kind)
            {
                case "portal": report.UnlockPortal(); break;
                case "ad": report.FinishADSWatch(); break;
                case "recharge": report.FinishRecharge("$1"); break;
                case "film": report.FinishCGWatch(); break;
                case "level": report.RoleLvReach(i); break;
            }
        Assert.Equal(reported, string.Join(' ', platform.Calls.ConvertAll(call => call.Split('"')[3])));
    }

    [Fact]
    public void The_fourth_purchase_tells_its_price()
    {
        Config.DOrder.Load(Rows("""{"ID":7,"Price":"$4.99"}"""));
        for (int i = 0; i < 4; i++) PVManager.Instance.IAP.HandleOver(7);
        PVManager.Instance.IAP.HandleOver(8); // no such order
        Assert.Equal(4, platform.Calls.Count);
        Assert.EndsWith(
            """[{"key":"Purchase_times","value":"4"},{"key":"Purchase_cost_4","value":"$4.99"}]}""", platform.Calls[^1]);
    }

    [Fact]
    public void Adverts_of_the_platform_are_answered_once()
    {
        var ads = PVManager.Instance.Ads;
        var answers = new List<bool>();
        ads.ShowRewardVedio(answers.Add, GAdPlace.AD_PLACE_PUB_UPDATE);
        foreach (string message in (string[])["onUserRewarded", "onAdRevenuePaid", "onAdLoadFailed"])
        {
            ads.Pending = answers.Add;
            ads.AdCallback(message);
            ads.AdCallback(message);
        }
        Assert.Equal([true, true, true, false], answers);
    }

    [Fact]
    public void A_device_keeps_its_number()
    {
        var login = PVManager.Instance.Login;
        Assert.Equal(login.DeviceUniqueIdentifier(), login.DeviceUniqueIdentifier());
        Assert.Matches("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$", login.DeviceUniqueIdentifier());
    }
}
