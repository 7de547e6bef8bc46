using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Mosslight.Engine;

public sealed class LifeCycleTests : PlayerTest
{
    static readonly string[] scenes = [GSceneManager.SceneLogin, GSceneManager.SceneLoading, GSceneManager.SceneMain];

    /// <summary>Finishes a change of scenes: the loading screen closes over the old scene and opens on the new one.</summary>
    static void Switch()
    {
        var manager = GSceneManager.Instance;
        Runtime.Current.Steps(3);
        manager.LoadingInEnd();
        Runtime.Current.Steps(20);
        manager.LoadingOutEnd();
        Runtime.Current.Steps(3);
    }

    [Fact]
    public void Who_leaves_during_a_scene_switch_still_reaches_the_log_in()
    {
        var infos = scenes.Select(name => new GAAConfig.SceneInfo { Name = name, AAName = name });
        SettingsAssets.Add(new GAAConfig { SceneInfos = [.. infos] });
        Runtime.Current.Templates.Source = name => ($"{name}.xml", "<scene/>");
        Runtime.Current.Use(new Sounds(new NoAudio(), static _ => null));
        var manager = GSceneManager.Instance;
        manager.InitScenePath();
        Runtime.Current.Steps(1);

        manager.LoadSceneAsync(GSceneManager.SceneMain);
        Player.Logout(GUserData.LogoutType.Manual);
        Switch();
        Assert.Equal((true, GSceneManager.SceneLogin), (manager.IsInLoad, manager.NextScene));
        Switch();
        Assert.True(manager.IsCurrentScene(GSceneManager.SceneLogin));
    }

    [Fact]
    public void Privileges_end_in_their_time_or_never()
    {
        Player.DPlayer.CalculateLevel();
        var ended = Heard(GEventKey.E_PRIVILEGE_FUNCTION_EXPIRE);
        Player.Data.Privileges =
        [
            new() { ID = (int)PrivilegeFunctionID.FreeAd, RemainTime = 2 },
            new() { ID = (int)PrivilegeFunctionID.BossBoxNum, RemainTime = -1 },
        ];
        Player.DPrivilegeFunction.DataLoad();
        Seconds(1);
        Assert.True(Player.DPrivilegeFunction.IsPrivilege(PrivilegeFunctionID.FreeAd));
        Seconds(2);
        Assert.False(Player.DPrivilegeFunction.IsPrivilege(PrivilegeFunctionID.FreeAd));
        Assert.True(Player.DPrivilegeFunction.IsPrivilege(PrivilegeFunctionID.BossBoxNum));
        Assert.Equal([PrivilegeFunctionID.FreeAd], ended);
    }

    [Fact]
    public void Time_that_the_game_has_missed_is_told_once()
    {
        var missedTime = new MissedTime();
        foreach (var (server, played, missed) in ((long, double, int)[])
        [
            (1000, 0, 0), (1010, 10, 0),
            (5000, 20, 3980), (5010, 30, 0), // asleep
            (5050, 40, 0), (5100, 50, 70), // slow
            (200, 60, 0), (210, 70, 0), (400, 80, 180), // put back, and asleep again
        ])
            Assert.Equal((server, missed), (server, missedTime.Missed(server, played)));
    }

    [Fact]
    public void All_who_ask_for_the_time_in_one_frame_share_an_answer()
    {
        int calls = 0;
        List<int> told = [];
        using var service = new LoopbackServer(call => call.Response.WriteAsync(JsonSerializer.Serialize(new ApiResponse
        {
            status_code = StatusCode.StatusOK,
            body = JsonSerializer.Serialize(new Response.ApiServerTimestamp { ts = 1000 * Interlocked.Increment(ref calls) }, MsgHelper.Json),
        }, MsgHelper.Json)));
        ZRHttp.Instance.Hostname = service.Address.GetLeftPart(UriPartial.Authority);
        for (int frame = 0; frame < 2; frame++)
        {
            Player.UpdateServerTimestamp(static () => throw new InvalidOperationException("a broken building"));
            for (int i = 0; i < 3; i++) Player.UpdateServerTimestamp(() => told.Add(Player.ServerTimestamp));
            for (var end = DateTime.UtcNow.AddMinutes(1); told.Count < 3 * (frame + 1) && DateTime.UtcNow < end; Thread.Sleep(1)) Runtime.Current.StepOnce();
        }
        Assert.Equal([1, 1, 1, 2, 2, 2], told);
    }

    [Fact]
    public void A_quiet_second_and_a_quiet_report_make_no_garbage()
    {
        Player.DPlayer.CalculateLevel();
        Player.DEnergy.GetEnergyInfo(); // under way, so that none is asked for
        for (int i = 0; i < 100; i++) Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Tick()
        {
            Player.UpdateSecond();
            Player.SyncServer();
        }
    }
}
