using Mosslight.Engine;

/// <summary>The base of tests on the player's data, with a few small configuration tables and without a server: requests stay in the queue.</summary>
public abstract class PlayerTest : IDisposable
{
    protected const int Coins = 1, Timber = 2, Box = 3, Sword = 4, Experience = 5, HeroCard = 6, Letter = 7, SwordBox = 8;

    readonly Runtime runtime = new();
    readonly Dictionary<EventName, List<object?>> heard = [];

    protected PlayerTest()
    {
        Singletons.Reset();
        runtime.Use(new StoredSettings());
        SettingsAssets.Add(new GNetConfig());
        SettingsAssets.Add(new GVersion { AndroidVersion = "1.2.0" });
        SettingsAssets.Add(new GConfigLanguage { ConfigLanguages = [40, 41, 10] });

        Config.DParameter.Load("""
            {"Percentage":1000,"HeroInit":6,"BagMaxCount":2,"ItemInit":[{"ID":1,"Value":10}],"ItemInitMax":[{"ID":2,"Value":100}]}
            """);
        Config.DItem.Load(Rows("""
            {"ID":1,"Type":1,"Prompt":3},{"ID":2,"Type":2,"Show":true},{"ID":3,"Type":8,"Use":1},{"ID":4,"Type":6,"Show":true},
            {"ID":5,"Type":9},{"ID":6,"Type":16,"Prompt":1},{"ID":7,"Type":3,"Show":true},{"ID":8,"Type":8,"Use":2}
            """));
        Config.DDrop.Load(Rows("""{"ID":1,"Type":1,"Count":1,"Reward":[{"type":1,"rate":1000,"min":4,"max":4}]},{"ID":2,"Type":1,"Count":1,"Reward":[{"type":4,"rate":1000,"min":1,"max":1}]}"""));
        Config.DPlayerLevel.Load(Rows("""{"Lv":1},{"Lv":2,"Exp":100},{"Lv":3,"Exp":200},{"Lv":4,"Exp":300}"""));
        Config.DHero.Load(Rows("""{"ID":6,"Quality":1}"""), Rows(""));
        Config.DHeroStar.Load(Rows("""{"StarLevel":0,"Skill":[0,0]}"""));
        Config.DEquip.Load(Rows("""{"ID":4,"Quality":1}"""), Rows(""));
        Config.DGiftPackPush.Load(Rows("""{"ID":1},{"ID":2},{"ID":3}"""));
        Player = GUserData.Instance;
        Player.LoginSuccess();
        Player.LoginServerSuccess("Fern");
        foreach (var part in Player.UserDatas) part.Init();
    }

    protected static GConfigData Config => GConfigData.Instance;
    protected GUserData Player { get; }

    protected static string Rows(string rows) => $$"""{"Items":[{{rows}}]}""";

    /// <summary>The values with which an event has been posted, since this was first called for it.</summary>
    protected List<object?> Heard(EventName name)
    {
        if (heard.TryGetValue(name, out var said)) return said;
        heard[name] = said = [];
        ZREvents.Instance.AddAction(name, said.Add);
        return said;
    }

    protected void Seconds(int count)
    {
        for (int i = 0; i < count; i++) Player.UpdateSecond();
    }

    public void Dispose()
    {
        runtime.Dispose();
        Singletons.Reset();
    }
}
