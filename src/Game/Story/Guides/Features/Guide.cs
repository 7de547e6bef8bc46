using Mosslight.Engine;
using Counter = UserData.EventType;
using Form = UIMask.FormType;
using Target = UIMask.RectData;
using Window = UIManager.UIName;

/// <summary>
/// Explains something when the player meets it for the first time. How far he has come is counted in his own data. A step begins only at its
/// own count, and the count moves on before anything is shown: so nothing is told twice.
/// <code>
/// public class GuideDungeon() : BuildingGuide(Counter.GuideDungeon)
/// {
///     protected override void Started()
///     {
///         OnBuilt(() => Enter(Window.Dungeon));
///         On(GEventKey.E_UI_OPENDUNGEON, 1, () => Tell(_dialog_id1));
///     }
/// }
/// </code>
/// </summary>
public abstract class Guide(Counter counter) : GameBehaviour
{
    const float HoleTime = 0.5f, SwingsIn = 0.3f;

    protected static GUserData Player => GUserData.Instance;
    protected static UIManager Windows => UIManager.Instance;
    protected static bool IsInVillage => RoleManager.Instance.IsInVillage;

    protected int Reached => Player.DPlayer.EventNumber(counter);

    // When

    /// <summary>
    /// What follows an event when the player has come just so far. Steps are named in their order: the bus asks the last one first, so that
    /// one event never begins two of them.
    /// </summary>
    protected void On(EventName name, int at, System.Action act) => Listen(name, () => Begin(at, act));

    /// <param name="value">What the event has to say.</param>
    protected void On<T>(EventKey<T> name, T value, int at, System.Action act) where T : notnull => Listen<T>(name, said =>
    {
        if (said.Equals(value)) Begin(at, act);
    });

    /// <summary>This guide's own words have been heard.</summary>
    protected void OnTold(int at, System.Action act) => On(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, counter, at, act);

    /// <summary>The player has pressed everything that this guide has pointed at.</summary>
    protected void OnFollowed(int at, System.Action act) => On(GEventKey.E_UI_INTERFSACE_GUID_END, counter, at, act);

    void Begin(int at, System.Action act)
    {
        if (Reached != at) return;
        Player.DPlayer.EventLog(counter, 1);
        act();
    }

    protected static void Report(string step) => PVManager.Instance.Report.EventReportGuid(step);

    // What

    /// <summary>Lets somebody explain it, as soon as nobody else speaks.</summary>
    protected void Tell(int dialog, System.Action? then = null) => Run(TellNext(dialog, then));

    IEnumerator<Wait> TellNext(int dialog, System.Action? then)
    {
        if (Speech.IsHeard) yield return Wait.Until(static () => !Speech.IsHeard);
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(dialog, counter, then));
    }

    /// <summary>The same in a window, which waits until no other one is open.</summary>
    protected void TellInWindow(int dialog, System.Action? then = null) =>
        Player.DPop.PopUI(Window.DialogIcon, new DialogIconUI.DialogData(dialog, counter, then));

    protected void Point(params Target[] targets) => Point(counter, targets);

    /// <param name="end">Who is told when all has been pressed.</param>
    protected void Point(Counter end, params Target[] targets) =>
        Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN, new UIMask.ScreenPos([.. targets], end, isStopped => FarActors.Pause(isStopped, this)));

    /// <summary>Points into a window as soon as it is the one in front.</summary>
    protected void PointIn<T>(Func<T, Target[]> targets) where T : UIBase => Run(PointLater(targets));

    IEnumerator<Wait> PointLater<T>(Func<T, Target[]> targets) where T : UIBase
    {
        yield return Wait.Until(static () => Windows.CurrentUI() is T && !Speech.IsHeard);
        yield return Wait.Seconds(SwingsIn);
        if (Windows.CurrentUI() is not T window || targets(window) is not [var first, ..] way) yield break;
        // Cards are dealt first, for instance, and the server may take its time over them.
        yield return Wait.Until(() => first.rect.ActiveInTree || Windows.CurrentUI() != window);
        if (first.rect.ActiveInTree) Point(way);
    }

    /// <summary>A place whose screen tells the key by itself.</summary>
    protected static Target Spot(SceneObject place, string key, Form form = Form.StrongBootstrapping, float time = HoleTime) =>
        new(place, form, key, time);

    /// <summary>A button, which is taught to tell the key.</summary>
    protected static Target Press(SceneObject button, string key, Form form = Form.StrongBootstrapping)
    {
        UIBootScreenBtn.Mark(button, key);
        return Spot(button, key, form);
    }

    /// <summary>A button of the main screen, by the name that windows and tasks know it by.</summary>
    protected static Target MainButton(string name, string? key = null)
    {
        if (!Windows.GetRect(name, out var button)) throw new InvalidOperationException($"The main screen has no {name}");
        return Press(button, key ?? name);
    }
}
