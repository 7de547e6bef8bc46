using Mosslight.Engine;

/// <summary>Checks what the log-in loads from the built content, and which pictures, templates and sounds are found afterwards.</summary>
public sealed class AssetTests : IDisposable
{
    readonly EngineHost host;
    readonly GAAAssetUtil assets;
    readonly List<string> errors = [];

    public AssetTests()
    {
        host = new EngineHost(Devices.None(), new ContentStore(Repository.BuiltContent));
        assets = GAAAssetUtil.Instance;
        assets.LoadSettingsAssets().Complete();
        Log.Written += Note;
    }

    void Note(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error) errors.Add(entry.Message);
    }

    void Load()
    {
        var load = assets.Run(assets.Load());
        for (int left = 5000; left > 0 && !load.IsDone; left--)
        {
            host.Step();
            Thread.Sleep(1);
        }
        Assert.True(assets.IsLoad);
    }

    [Fact]
    public void Load_counts_every_asset_and_finds_every_picture_that_the_settings_name()
    {
        var progress = new List<(int Done, int Of)>();
        assets.OnLoadProgress = (done, of) => progress.Add((done, of));
        Assert.Null(GSpriteAtlas.Instance.Icon("coin"));
        Load();
        Assert.Equal((0, 0), progress[0]);
        Assert.True(progress.Count > 10);
        Assert.Equal(progress.Count - 1, progress[^1].Done);
        Assert.Equal(progress[^1].Of, progress[^1].Done);

        var looks = GConfig.Instance;
        var icons = looks.QualityIcon.SelectMany(q => new[] { q.HeroCard, q.HeroCardTop, q.Item, q.Card, q.Bouns, q.Pack, q.NewQuaCard, q.HallowQua })
            .Concat(looks.FishQualityIcon.SelectMany(q => new[] { q.Pack }))
            .Concat(looks.ProfessionIcon.Select(p => p.Icon)).Concat(looks.EquipPositionInfos.Select(p => p.Icon));
        Assert.DoesNotContain(icons, name => name != "" && GSpriteAtlas.Instance.Icon(name) == null);
        var fog = looks.FogDisapperAnimations.SelectMany(a => a.Keys).Concat(looks.FogStarAnimations.SelectMany(a => a.Keys));
        Assert.DoesNotContain(fog, name => GSpriteAtlas.Instance.FogSprite(name) == null);
        var sounds = typeof(GAudioKey).GetFields().Select(f => (string)f.GetValue(null)!);
        Assert.DoesNotContain(sounds, name => !assets.AudioClip(name, out _));
        Assert.Same(GSpriteAtlas.Instance.Icon("coin"), GSpriteAtlas.Instance.Icon("coin"));
    }

    [Fact]
    public void Template_is_loaded_once_for_all_who_ask()
    {
        Load();
        var calls = new List<string>();
        assets.Prefab("ui_hero_101", _ => calls.Add("first"));
        assets.Prefab("ui_hero_101", _ => calls.Add("second"));
        Assert.Empty(calls);
        host.Step();
        Assert.Equal(["second", "first"], calls);
        assets.Prefab("ui_hero_101", t => calls.Add(t.Copy().Name));
        Assert.Equal("ui_hero_101", calls[^1]);

        assets.Prefab("nothing", _ => calls.Add("never"));
        Assert.Null(assets.PrefabSync("nothing"));
        Assert.Equal(["prefab no found in resource::nothing"], errors);
        Assert.Equal(3, calls.Count);
    }

    [Fact]
    public void Music_and_sounds_follow_their_switches()
    {
        var device = (NoAudio)host.Devices.Audio;
        var audio = ZRAudio.Instance;
        audio.OnOffMusic(false);
        audio.PlayBgm(GAudioKey.BGM_CITY);
        Assert.Null(device.Music);
        audio.OnOffMusic(true);
        audio.PlayBgm("no such music");
        Assert.Equal((GAudioKey.BGM_CITY, true), (device.Music, audio.IsBgmPlaying));

        audio.PlayBgm(GAudioKey.BGM_FIGHT);
        for (int i = 0; i < 60; i++) host.Step();
        Assert.Equal((GAudioKey.BGM_FIGHT, 0.7f), (device.Music, device.MusicVolume));
        audio.PlayBgm(GAudioKey.BGM_CITY);
        for (int i = 0; i < 60; i++) host.Step();
        Assert.Equal((GAudioKey.BGM_CITY, 1), (device.Music, device.MusicVolume));

        audio.PlayEffect(GAudioKey.E_WIN);
        audio.OnOffSound(false);
        audio.PlayEffect(GAudioKey.E_LOSE);
        Assert.Equal([GAudioKey.E_WIN], device.Played);
        Assert.Equal((true, false), (ZRPrefsX.GetBool("IsMusicOn"), ZRPrefsX.GetBool("IsSoundOn", true)));

        // A film is silent or not by its own switch, and the player's ones hold again after it.
        audio.PlayEffectOverMute(GAudioKey.E_LOSE);
        host.Step();
        audio.PlayEffect(GAudioKey.E_WIN);
        Assert.Equal([GAudioKey.E_WIN, GAudioKey.E_LOSE], device.Played);
        audio.OnOffSound(true);
        audio.SetMute(true);
        audio.PlayEffect(GAudioKey.E_WIN);
        Assert.Equal(2, device.Played.Count);
        audio.SetMute(false);

        // Many may strike at once: it is heard once, and again a little later.
        foreach (int pause in new[] { 0, 2, 10 })
        {
            for (int i = 0; i < pause; i++) host.Step();
            audio.PlayVaried(GAudioKey.E_WIN);
        }
        Assert.Equal(4, device.Played.Count);

        audio.PlayJingle(GAudioKey.E_LOSE);
        for (int i = 0; i < 60; i++) host.Step();
        Assert.Equal((5, 0.4f), (device.Played.Count, device.MusicVolume));
        for (int i = 0; i < 120; i++) host.Step();
        Assert.Equal(1, device.MusicVolume);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        host.Dispose();
        Singletons.Reset();
    }
}
