using Mosslight.Engine;

namespace Mosslight.Client;

/// <summary>Carries out the command line's actions through the driver.</summary>
sealed class Script(Driver driver, Action<string> saveShot)
{
    /// <summary>Seconds to wait for something to appear, as scenes and servers take their time, most of all on a busy machine.</summary>
    const double Patience = 90;

    /// <summary>Whether a tap names a place and no object.</summary>
    public static bool IsPlace(string value) => char.IsDigit(value[0]) && value.Contains(',');

    public void Run(IEnumerable<(string What, string Value)> actions)
    {
        foreach (var (what, value) in actions) Run(what, value);
    }

    void Run(string what, string value)
    {
        switch (what)
        {
            case "--steps": driver.Step(int.Parse(value)); break;
            case "--live": Live(double.Parse(value), () => false); break;
            case "--tap" when IsPlace(value):
                float[] at = TemplateValues.Numbers(value, 2);
                driver.Tap(driver.OnDesign(at[0], at[1]));
                break;
            case "--tap":
                if (!Live(Patience, () => driver.IsInReach(value))) throw new InvalidOperationException($"'{value}' could never be tapped");
                driver.Tap(value);
                break;
            case "--open":
                var window = Enum.Parse<UIManager.UIName>(value, ignoreCase: true);
                if (!Live(Patience, static () => UIManager.IsInitialized && !GSceneManager.Instance.IsInLoad)) throw new InvalidOperationException($"Nothing here opens '{value}'");
                driver.Runtime.MainQueue.Post(() => // the queue logs the fault of a window that can't open without a value
                {
                    UIManager.Instance.BackMain();
                    UIManager.Instance.OpenUI(window);
                });
                break;
            case "--language" when !GUserData.Exists:
                ZRPrefsX.SetInt(GLocalDataKey.AppLanguage, int.Parse(value));
                ZRPrefsX.Save(); // the game reads the settings anew as soon as its server has started
                break;
            case "--language": GUserData.Instance.SetAppLanguage(int.Parse(value)); break;
            case "--go":
                float[] place = TemplateValues.Numbers(value, 2);
                bool isThere = false;
                if (!Live(Patience, static () => RoleManager.IsInitialized)) throw new InvalidOperationException("Nobody walks here");
                RoleManager.Instance.TransmitHeros(new(place[0], place[1]), () => isThere = true, isHealed: false);
                Live(Patience, () => isThere);
                break;
            case "--drag":
                float[] way = TemplateValues.Numbers(value, 4);
                driver.Drag(driver.OnDesign(way[0], way[1]), driver.OnDesign(way[2], way[3]));
                break;
            case "--wheel":
                float[] turn = TemplateValues.Numbers(value, 3);
                driver.Wheel(driver.OnDesign(turn[0], turn[1]), turn[2]);
                break;
            case "--type": driver.Type(value); break;
            case "--key": driver.Key(Enum.Parse<Key>(value, ignoreCase: true)); break;
            case "--read": Console.WriteLine(driver.Read(value)); break;
            case "--wait":
                if (!Live(Patience, () => driver.Find(value) != null)) throw new InvalidOperationException($"'{value}' never came");
                break;
            case "--shot": saveShot(value); break;
        }
    }

    /// <summary>
    /// Plays until the condition holds, or for so many seconds; no faster than the clock on the wall, since servers and downloads
    /// don't hurry.
    /// </summary>
    bool Live(double seconds, Func<bool> holds)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        for (int done = 0; done * Clock.Step < seconds && !holds();)
        {
            if (done * Clock.Step > clock.Elapsed.TotalSeconds) Thread.Sleep(1);
            else
            {
                driver.Step();
                done++;
            }
        }
        return holds();
    }
}
