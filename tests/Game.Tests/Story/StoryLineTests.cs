using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Stories on the map, between whose scenes the player is free. Whatever he does meanwhile, they come to their
/// end, and he has his team and the camera back.
/// </summary>
public sealed class StoryLineTests : IDisposable
{
    const int Fight = 7, Patience = 9000;

    static readonly Vector2 elsewhere = new(9, -23), mill = new(-19.6f, 20.6f);

    readonly StoppedClock clock = new(new(2031, 3, 3, 12, 0, 0, TimeSpan.Zero));
    MainSceneGame game;
    readonly List<string> told = [];

    public StoryLineTests() => game = new(gameServer: 1, clock: clock);

    static GUserData Player => GUserData.Instance;

    public void Dispose() => game.Dispose();

    static void Post(EventKey name) => ZREvents.Instance.PostEvent(name);
    static void Post<T>(EventKey<T> name, T value) => ZREvents.Instance.PostEvent(name, value);

    T Find<T>() where T : Component
    {
        var all = new List<T>();
        foreach (var root in Runtime.Current.Scenes.Active.Roots) root.GetAll(all, inactive: true);
        return Assert.Single(all);
    }

    [Fact]
    public void The_village_is_saved_whatever_the_player_does()
    {
        System.Action[] interruptions =
        [
            static () => { },
            static () => Post(GEventKey.E_HERO_MOVE_TARGET, elsewhere),
            static () => RoleManager.Instance.TransmitHeros(elsewhere, null, isHealed: true),
            static () => UIManager.Instance.OpenUI(UIManager.UIName.Map),
            static () => Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(3081, UserData.EventType.None)),
            static () => Post(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, new Vector3(elsewhere, 20)), // a task shows him its place
            static () => RoleManager.Instance.Roles.ForEach(static role => role.BeAttack(int.MaxValue / 2, false)),
        ];
        bool areControlsShown = true, isBlocked = false;
        ZREvents.Instance.AddAction(GEventKey.E_UI_OPERATION_SHOW, isShown => areControlsShown = isShown is true);
        ZREvents.Instance.AddAction(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, isOn => isBlocked = isOn is true);
        int seenSpeakers = 0;
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, dialog => seenSpeakers +=
            Runtime.Current.Service<Cameras>().Main!.View.Bounds.Contains(((DialogSceneUI.DialogScene)dialog!)._tra_arr[0].WorldPosition) ? 1 : 0);
        var story = Find<MainStory_SavingVillage>();
        // The team is at the mill when the story begins, and no fog is left between there and the first meadow.
        foreach (string circle in (string[])["Building_1001", "Building_1019"]) game.Driver.Find(circle)!.Parent!.GetInChildren<FogCon>()!.Open();
        RoleManager.Instance.TransmitHeros(mill + new Vector2(4, 0), null, isHealed: true);
        game.Driver.Step(360);
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(3081, UserData.EventType.None));
        Post(GEventKey.E_MAIN_STORY_SAVING_VILLAGE, new Vector2(0.1f, 1));
        game.Driver.Step(60);
        Assert.Equal(0, story.CurrentStep); // it waits until the others have spoken
        Assert.True(game.Driver.Until(() => HasReadAll() && story.CurrentStep > 0));
        foreach (var interrupt in interruptions)
        {
            Post(GEventKey.E_MAIN_STORY_SAVING_VILLAGE, new Vector2(0.1f, 1));
            game.Driver.Step(10);
            int seen = 0;
            Vector2 led = default;
            for (int frame = 0; frame < Patience && story.CurrentStep < Fight; frame++)
            {
                game.Driver.Step();
                if (game.Driver.Find("Fairy") is { } fairy) led = fairy.WorldPosition;
                if (story.CurrentStep == seen) continue;
                seen = story.CurrentStep;
                interrupt();
            }
            Assert.Equal(Fight, story.CurrentStep);
            if (interrupt == interruptions[0])
            {
                Assert.Equal(2, seenSpeakers); // the bandits at the mill, and the fairy beside the team
                Assert.InRange(Vector2.Distance(led, mill), 0, 2.5f); // she stays until she is there
            }
            UIManager.Instance.CloseUI(UIManager.UIName.Map);
            Assert.True(game.Driver.Until(() => HasReadAll() && areControlsShown && !isBlocked, 60));
        }

        // Nobody speaks who has fallen in the fight.
        var guard = RoleManager.Instance.GetRole(3)!;
        RoleManager.Instance.AddHeroSupport(4, 1, 1, 1, isAppearing: false, _ => { });
        Assert.True(game.Driver.Until(static () => RoleManager.Instance.GetRole(4) != null));
        SceneObject[] speakers = [];
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GET_SCENE_DIALOG, dialog => speakers = ((DialogSceneUI.DialogScene)dialog!)._tra_arr);
        guard.BeAttack(int.MaxValue / 2, false);
        var bandits = game.Driver.Find("MillBandits")!.GetInChildren<MonsterCreator>()!.Monsters.Values;
        foreach (var bandit in bandits) bandit.BeAttack(int.MaxValue / 2, false);
        game.Driver.Until(() => !story.Object.Active, 20);
        Assert.True(guard.IsDie);
        Assert.NotEmpty(speakers);
        Assert.DoesNotContain(guard.Object, speakers);
        Assert.Equal(1, Player.DPlayer.EventNumber(UserData.EventType.IsVillageSaved));
        Assert.NotNull(game.Driver.Find("Mill/Awake"));
        clock.Now += TimeSpan.FromHours(1);
        game.Driver.Step(60);
        Assert.All(bandits, static bandit => Assert.True(bandit.IsDie)); // they never come back
        Assert.Empty(game.Errors);

        game = game.StartAgain(isKilled: false);
        Assert.True(game.Sees("Mill/Awake"));
        Assert.False(game.Sees("MillBandits"));
    }

    bool HasReadAll()
    {
        foreach (string cover in (string[])["DialogUI/Node/Cover", "DialogWindow/Node/Cover"])
            if (game.Driver.IsInReach(cover)) Spoken.Hear(game.Driver, cover, told);
        if (game.Sees("Bubble/Text")) Spoken.Note(told, game.Read("Bubble/Text"));
        foreach (string page in (string[])["Revive/CloseButton", "DefeatWindow/Node/Back"])
            if (game.Driver.IsInReach(page)) game.Driver.Tap(page);
        return !Speech.IsHeard;
    }

    [Fact]
    public void The_jetty_is_built_when_those_who_sat_on_it_have_gone()
    {
        const int Jetty = 11001;
        game.Driver.Find("Guides")!.DestroyNow(); // no guide could follow such a jump
        RoleManager.Instance.AllInvincible();
        game.Driver.Find("Building_1001")!.Parent!.GetInChildren<FogCon>()!.Open(); // nobody walks under the clouds
        Player.Data.TaskMain.ID = 149;
        Post(GEventKey.E_TASK_MAIN_UPDATE);
        game.Driver.Step(60);
        var jetty = game.Driver.Find($"Building_{Jetty}")!.Get<BuildingFishPoint>()!;
        RoleManager.Instance.TransmitHeros(jetty.RoleMovePosition, null, isHealed: true);
        Assert.True(game.Driver.Until(() => game.Driver.IsInReach("DialogUI/Node/Cover"), 20));
        Assert.True(game.Driver.Until(HasReadAll));
        foreach (var monster in game.Driver.Find("JettySitters")!.GetInChildren<MonsterCreator>()!.Monsters.Values) monster.BeAttack(int.MaxValue / 2, false);
        game.Driver.Step(30);
        foreach (int item in (int[])[2001, 2100, 2102]) Player.DItem.AddItem(item, 500, is_max_limit: false, is_event: true, is_tip_get: false);
        jetty.ClickButton();
        Assert.True(game.Driver.Until(() => jetty.IsHas, 20));
        game.Driver.Step(10);
        Assert.False(Find<MainStory_Fish>().Object.Active || Find<MainStory_Fish_Trigger>().Object.Active);
        Written.Check("Game.Tests/Story/Jetty.txt", told);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_fairy_leads_the_team_from_the_village_to_the_wishing_tree()
    {
        const int hall = 3001, tree = 2007, task = 110;
        game.Driver.Find("Guides")!.DestroyNow(); // no guide could follow such a jump
        game.Driver.Find("Building_1001")!.Parent!.GetInChildren<FogCon>()!.Object.Active = false;
        RoleManager.Instance.TransmitHeros(game.Driver.Find($"Building_{hall}")!.Get<BuildingCon>()!.RoleMovePosition, null, isHealed: true);
        game.Driver.Step(360);
        Post(GEventKey.E_BUILDING_CALL_BUILD, hall);
        Player.Data.TaskMain.ID = task;
        Post(GEventKey.E_TASK_MAIN_UPDATE);
        var story = Find<MainStory_BlessTree>();
        Assert.True(story.Object.Active);
        Assert.True(game.Driver.Until(() => HasReadAll() && !story.Object.Active, 90));
        Assert.InRange(Vector2.Distance(RoleManager.Instance.TeamPosition, game.Driver.Find($"Building_{tree}")!.WorldPosition), 0, 6);
        Written.Check("Game.Tests/Story/WishingTree.txt", told);
        Assert.Single(game.Heard, static sound => sound == "story_4501"); // it snores when they say so
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void People_speak_once_of_their_lantern_when_the_player_has_gone_into_a_battle_before()
    {
        const int Lord = 128;
        (Player.Data.TaskMain.ID, Player.Data.TaskMain.Current) = (Lord, 0);
        Player.DTask.MainCon.TaskMain.UpdateCurrentTask();
        UIManager.Instance.OpenUI(UIManager.UIName.Map);
        MonsterManager.Instance.DicTaskBossForRevie[GConfigData.Instance.DTask.InfoMain(Lord).TargetKey].Die();
        Player.CurrentTeamType = UserData.TeamType.Tower_Trial;
        foreach (string scene in (string[])[GSceneManager.SceneDungeonTower, GSceneManager.SceneMain])
        {
            GSceneManager.Instance.LoadSceneAsync(scene);
            Assert.True(game.Comes(() => GSceneManager.Instance.IsCurrentScene(scene) && !GSceneManager.Instance.IsInLoad));
        }
        int told = 0;
        ZREvents.Instance.AddAction(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, _ => told++);
        game.Driver.Until(() =>
        {
            if (UIManager.Instance.CurrentUI() is not DialogIconUI) UIManager.Instance.CurrentUI()?.Close(); // a new level, for instance
            HasReadAll();
            return told > 1;
        }, 10);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Nobody_fights_and_nothing_opens_while_somebody_speaks()
    {
        var hero = RoleManager.Instance.Roles[0];
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(3081, UserData.EventType.None));
        Player.DPop.PopUI(UIManager.UIName.Map);
        Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN, new UIMask.ScreenPos([new(game.Driver.Find("TaskMain")!, UIMask.FormType.StrongBootstrapping, "x", 0.1f)]));
        game.Driver.Step(60);
        Assert.True(hero.IsPaused);
        Assert.Null(UIManager.Instance.CurrentUI());
        Assert.Null(game.Driver.Find("GuideMask/Hole"));
        game.Driver.Tap("DialogUI/Node/Cover");
        game.Driver.Step(60);
        Assert.True(UIManager.Instance.IsUIOnShowing(UIManager.UIName.Map));
        Assert.Null(game.Driver.Find("GuideMask/Hole"));
        UIManager.Instance.CloseUI(UIManager.UIName.Map);
        game.Driver.Step(60);
        Assert.NotNull(game.Driver.Find("GuideMask/Hand"));
        for (int tap = 0; tap < 3; tap++) game.Driver.Tap("GuideMask/Dark"); // the player taps elsewhere, not where the finger points
        Assert.Null(game.Driver.Find("GuideMask/Hole"));
        game.Driver.Step();
        Assert.False(hero.IsPaused);
    }
}
