using Mosslight.Engine;

public class SceneSwitchTests : GameWorld
{
    readonly GSceneManager scenes;
    readonly List<string> told = [];
    readonly string folder = Directory.CreateTempSubdirectory("mosslight").FullName;

    public SceneSwitchTests()
    {
        foreach (string name in new[] { "Old", "LoadingScene", "MainScene", "LoginScene" })
            Files[name] = $"<scene><object name=\"in {name}\" /></scene>";
        SettingsAssets.Add(new GAAConfig { SceneInfos = { new() { Name = "LoadingScene", AAName = "LoadingScene" } } });
        scenes = GSceneManager.Instance;
        scenes.InitScenePath();
        Runtime.Scenes.Load("Old");
        Runtime.StepOnce();
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    string Loaded => string.Join(' ', Runtime.Scenes.Loaded.Select(s => s.Name));

    [Fact]
    public void Switch_clears_the_old_scene_and_tells_everyone_in_order()
    {
        string settings = Path.Combine(folder, "settings.json");
        Runtime.Use(new StoredSettings(settings));
        ZRPrefsX.SetInt("stored", 1);
        Runtime.Clock.Scale = 0; // a game that stands still can be left
        ZREvents.Instance.AddAction(GEventKey.E_NEW_HAND_START_ACTION, _ => told.Add("old listener"));
        scenes.ReturningToMain += () => told.Add("returning");
        scenes.Clearing += () => told.Add("clearing");
        scenes.NextLoadingActionOpenUI = () => told.Add("open");
        scenes.NextLoadingAction = () => told.Add("out");
        scenes.SceneSwitchEndAction = () => told.Add(scenes.IsInLoad ? "too early" : "end");

        scenes.LoadSceneAsync("MainScene");
        scenes.LoadSceneAsync("LoginScene");
        Runtime.StepOnce();
        Assert.Equal("Old LoadingScene", Loaded);

        scenes.LoadingInEnd();
        Runtime.Steps(3);
        Assert.Equal("LoadingScene MainScene", Loaded);
        Assert.True(scenes.IsCurrentScene("MainScene"));
        Assert.Equal(["returning", "clearing"], told);
        Assert.Equal(1, new StoredSettings(settings).GetInt("stored"));
        ZREvents.Instance.AddAction(GEventKey.E_NEW_HAND_START_ACTION, _ => told.Add("guide"));

        Runtime.Steps(8);
        scenes.LoadingOutEnd();
        Runtime.Steps(2);
        Assert.Equal(["returning", "clearing", "open", "out", "end", "guide"], told);
        Assert.Equal("MainScene", Loaded);
    }

    [Fact]
    public void Loading_screen_hears_how_far_the_scene_is()
    {
        Files["MainScene"] = $"<scene>{string.Concat(Enumerable.Repeat("<object />", 2000))}</scene>";
        var heard = new List<float>();
        scenes.OnPercentComplete = heard.Add;
        scenes.LoadSceneAsync("MainScene");
        Runtime.StepOnce();
        scenes.LoadingInEnd();
        Runtime.Steps(12);
        Assert.Equal(heard.Order(), heard);
        Assert.Contains(heard, static share => share is > 0.3f and < 0.7f);
        Assert.Equal(1, heard[^1]);
    }

    [Fact]
    public void Window_that_fails_on_arrival_does_not_hold_up_the_switch()
    {
        scenes.NextLoadingActionOpenUI = static () => throw new InvalidOperationException("no such window");
        scenes.NextLoadingAction = () => told.Add("out");
        scenes.SceneSwitchEndAction = static () => throw new InvalidOperationException("nor this one");
        scenes.LoadSceneAsync("MainScene");
        Runtime.StepOnce();
        scenes.LoadingInEnd();
        Runtime.Steps(3);
        ZREvents.Instance.AddAction(GEventKey.E_NEW_HAND_START_ACTION, _ => told.Add("guide"));
        Runtime.Steps(8);
        scenes.LoadingOutEnd();
        Runtime.Steps(2);
        Assert.Equal(["out", "guide"], told);
        Assert.False(scenes.IsInLoad);
    }

    [Fact]
    public void Button_that_is_pressed_while_its_scene_comes_into_view_leads_on_afterwards()
    {
        scenes.NextLoadingActionOpenUI = () => told.Add("open");
        scenes.SceneSwitchEndAction = () => told.Add("end");
        scenes.LoadSceneAsync("MainScene");
        Runtime.StepOnce();
        scenes.LoadingInEnd();
        Runtime.Steps(11);
        scenes.LoadSceneAsync("MainScene"); // there already
        scenes.LoadSceneAsync("LoginScene");
        scenes.LoadingOutEnd();
        Runtime.Steps(3);
        Assert.True(scenes.IsInLoad);
        scenes.LoadingInEnd();
        Runtime.Steps(11);
        scenes.LoadingOutEnd();
        Runtime.Steps(3);
        Assert.Equal("LoginScene", Loaded);
        Assert.False(scenes.IsInLoad);
        Assert.Equal(["open", "end"], told); // not once more in the second scene
    }

    [Fact]
    public void Answer_that_comes_too_late_leads_nowhere_but_to_the_log_in()
    {
        LateAnswers.Instance.Handle(() => scenes.LoadSceneAsync("MainScene"));
        Assert.False(scenes.IsInLoad);
        int place = LateAnswers.Instance.Place;
        LateAnswers.Instance.Handle(() => scenes.LoadSceneAsync("LoginScene"));
        Assert.True(scenes.IsInLoad);
        Assert.NotEqual(place, LateAnswers.Instance.Place);
    }

    [Fact]
    public void Missing_scene_leads_back_to_the_log_in()
    {
        scenes.LoadSceneAsync("Nowhere");
        Runtime.StepOnce();
        scenes.LoadingInEnd();
        Runtime.Steps(5);
        Assert.True(scenes.IsCurrentScene("LoginScene"));
    }

    [Theory]
    [InlineData("TowerScene", 0, "Tower of Wisdom")]
    [InlineData("MainScene", 6, "Fire Mountain")]
    [InlineData("MainScene", 0, "Fernhollow")]
    public void Loading_screen_names_the_place_it_leads_to(string scene, int leftRegion, string shown)
    {
        ShowLoading();
        Language(("tower_type_4", "Tower of Wisdom"), ("scene_TowerScene", "Tower of Trials"), ("scene_MainScene", "Fernhollow"), ("fire", "Fire Mountain"));
        GConfigData.Instance.DMap.Load("""{"Items":[{"ID":6,"Name":"fire"}]}""");
        var player = GUserData.Instance;
        (player.CurrentDungeonName, player.CurrentMapID, player.IsHasPlayerPosition) = ("tower_type_4", leftRegion, leftRegion > 0);
        scenes.LoadSceneAsync(scene);
        Runtime.Steps(2);
        Assert.Empty(Errors);
        T Part<T>(string name) where T : Component => Runtime.Scenes.Find("LoadingScene")!.Roots.Single(o => o.Name == name).Get<T>()!;
        Assert.Equal(shown, Part<Text>("Place").Content);
        Assert.Equal(("0.00%", 0), (Part<Text>("Percent").Content, Part<Image>("Fill").Share));
        Runtime.Steps(12);
        Assert.Equal(("100.00%", 1), (Part<Text>("Percent").Content, Part<Image>("Fill").Share));
    }

    [Fact]
    public void Hint_stays_until_the_loadings_have_left_time_to_read_it()
    {
        ShowLoading();
        Language([.. Enumerable.Range(1, 7).Select(static i => ("loading_hint_" + i, $"hint {i}"))]);
        Runtime.Use(new StoredSettings(Path.Combine(folder, "settings.json")));
        ZRPrefsX.SetBool("has_walked_" + ServerLogin.Instance.uid, true);
        var seconds = new Dictionary<string, float>();
        for (int steps = 0; seconds.Count < 4 && steps < 9000; steps++, Runtime.StepOnce())
        {
            scenes.LoadSceneAsync(scenes.IsCurrentScene("MainScene") ? "LoginScene" : "MainScene");
            if (Runtime.Scenes.Find("LoadingScene")?.Roots.Single(static o => o.Name == "Hint").GetInChildren<Text>() is { Content: not "" } hint)
                seconds[hint.Content] = seconds.GetValueOrDefault(hint.Content) + Clock.Step;
        }
        Assert.Equal(["hint 1", "hint 2", "hint 3", "hint 4"], seconds.Keys);
        Assert.All(seconds.Values.Take(3), static shown => Assert.True(shown > 5.6f)); // the longest has 90 letters
    }

    [Fact]
    public void Name_of_a_place_waits_until_the_loading_screen_is_gone()
    {
        ShowLoading();
        Files["MainScene"] = """
            <scene>
              <object name="Tip"><UINameTip _ani_name="#ribbon" _name="#ribbon" /><object id="ribbon" active="false"><Text /><ClipPlayer clips="name" /></object></object>
            </scene>
            """;
        scenes.LoadSceneAsync("MainScene");
        bool IsNamed() => Runtime.Scenes.Find("MainScene")?.Roots.First(static o => o.Name == "Tip").GetInChildren<Text>() != null;
        scenes.NextLoadingActionOpenUI = static () => ZREvents.Instance.PostEvent(GEventKey.E_UI_TIP_NAME, "Fernhollow");
        for (; scenes.IsInLoad; Runtime.StepOnce()) Assert.False(IsNamed());
        Runtime.Steps(2);
        Assert.True(IsNamed());
    }

    void ShowLoading()
    {
        Files["LoadingScene"] = """
            <scene>
              <object><UILoading _animator="#cover" _text_progress="#percent" _image_progress="#fill" _text_place="#place" _text_hint="#hint" />
                <object id="cover"><ClipPlayer clips="loading" clip="in" /></object>
              </object>
              <object name="Fill" id="fill"><Image /></object>
              <object name="Percent" id="percent"><Text /></object>
              <object name="Place" id="place"><Text /></object>
              <object name="Hint"><object id="hint"><Text /></object></object>
            </scene>
            """;
        Runtime.Templates.AssetTypes[typeof(ClipSet)] = static name => ClipSet.Read("""
            {
              "in": {"length": 0.1, "objects": {}, "events": [[0.1, "AnimationEvent", "in_end"]]},
              "out": {"length": 0.1, "objects": {}, "events": [[0.1, "AnimationEvent", "out_end"]]}
            }
            """, name);
        SettingsAssets.Add(new GConfigLanguage());
        SettingsAssets.Add(new GNetConfig());
    }
}
