using Mosslight.Engine;

/// <summary>The base of tests that play battles from entry to result, with the real scenes, tables and server, but without a window.</summary>
public abstract class ModeGame : IDisposable
{
    protected const int Second = 60;

    readonly MainSceneGame game = new(MainSceneGame.Veterans);

    protected MainSceneGame Game => game;
    protected Driver Driver => game.Driver;
    protected static GUserData Player => GUserData.Instance;

    public void Dispose() => game.Dispose();

    protected void Until(Func<bool> condition, string what, int seconds = 40)
    {
        if (!game.Comes(condition, seconds)) Assert.Fail($"{what} did not happen. {string.Join('\n', game.Errors)} {string.Join(" | ", game.Tips)}");
    }

    protected void Enter(string scene) => Until(() => GSceneManager.Instance.IsCurrentScene(scene) && !GSceneManager.Instance.IsInLoad, scene);

    /// <summary>Lets every blow kill, so that battles are short.</summary>
    protected static void FightFast() => GGameGloble.Instance.IsOneHitKill = true;

    protected static List<T> Hear<T>(EventKey<T> name)
    {
        var heard = new List<T>();
        ZREvents.Instance.AddAction(name, value => { if (value is T one) heard.Add(one); });
        return heard;
    }
}
