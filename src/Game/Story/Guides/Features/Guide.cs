using Mosslight.Engine;
using Counter = UserData.EventType;
using Form = UIMask.FormType;
using Target = UIMask.RectData;
using Window = UIManager.UIName;

/// <summary>
/// Explains something step by step when the player meets it for the first time. His data counts how many steps he has seen. A step begins only
/// when all before it have been seen, and is counted before it shows anything, so that nothing is told twice.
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

    // When a step begins

    /// <summary>
    /// Sets up a step that begins when an event is posted and the player has seen <paramref name="at"/> steps. Steps must be
    /// set up in their order, or one event might begin two of them.
    /// </summary>
    protected void On(EventName name, int at, System.Action act) => Listen(name, () => Begin(at, act));

    /// <param name="value">The value that the event must bring.</param>
    protected void On<T>(EventKey<T> name, T value, int at, System.Action act) where T : notnull => Listen<T>(name, said =>
    {
        if (said.Equals(value)) Begin(at, act);
    });

    /// <summary>Sets up a step that begins when any dialogue of this guide is over and the player has seen <paramref name="at"/> steps.</summary>
    protected void OnTold(int at, System.Action act) => On(GEventKey.E_UI_INTERFSACE_GetDIALOG_END, counter, at, act);

    /// <summary>Sets up a step that begins when the player has seen <paramref name="at"/> steps and pressed all that this guide points at.</summary>
    protected void OnFollowed(int at, System.Action act) => On(GEventKey.E_UI_INTERFSACE_GUID_END, counter, at, act);

    void Begin(int at, System.Action act)
    {
        if (Reached != at) return;
        Player.DPlayer.EventLog(counter, 1);
        act();
    }

    protected static void Report(string step) => PVManager.Instance.Report.EventReportGuid(step);

    // What a step may do

    /// <summary>Shows a dialogue, as soon as nobody else speaks.</summary>
    protected void Tell(int dialog, System.Action? then = null) => Run(TellNext(dialog, then));

    IEnumerator<Wait> TellNext(int dialog, System.Action? then)
    {
        if (Speech.IsHeard) yield return Wait.Until(static () => !Speech.IsHeard);
        Post(GEventKey.E_UI_INTERFSACE_GETDIALOG, new DialogUI.DialogData(dialog, counter, then));
    }

    /// <summary>Shows a dialogue in a window, as soon as no other window is open.</summary>
    protected void TellInWindow(int dialog, System.Action? then = null) =>
        Player.DPop.PopUI(Window.DialogIcon, new DialogIconUI.DialogData(dialog, counter, then));

    protected void Point(params Target[] targets) => Point(counter, targets);

    /// <param name="end">The guide whose next step begins when the player has pressed all these places.</param>
    protected void Point(Counter end, params Target[] targets) =>
        Post(GEventKey.E_UI_INTERFSACE_GUID_OPEN, new UIMask.ScreenPos([.. targets], end, isStopped => FarActors.Pause(isStopped, this)));

    /// <summary>Points at places in a window, as soon as it is open and nothing covers it.</summary>
    protected void PointIn<T>(Func<T, Target[]> targets) where T : UIBase => Run(PointLater(targets));

    IEnumerator<Wait> PointLater<T>(Func<T, Target[]> targets) where T : UIBase
    {
        yield return Wait.Until(static () => Windows.CurrentUI() is T && !Speech.IsHeard);
        yield return Wait.Seconds(SwingsIn);
        if (Windows.CurrentUI() is not T window || targets(window) is not [var first, ..] way) yield break;
        // The first place may appear late, such as a card that the server has yet to deal.
        yield return Wait.Until(() => first.rect.ActiveInTree || Windows.CurrentUI() != window);
        if (first.rect.ActiveInTree) Point(way);
    }

    /// <summary>
    /// A place to point at. When it is pressed, its window must post <see cref="GEventKey.E_UI_INTERFSACE_GUID_CLOSE"/> with the key.
    /// </summary>
    protected static Target Spot(SceneObject place, string key, Form form = Form.StrongBootstrapping, float time = HoleTime) =>
        new(place, form, key, time);

    /// <summary>A button to point at. It tells the guide by itself when it is pressed.</summary>
    protected static Target Press(SceneObject button, string key, Form form = Form.StrongBootstrapping)
    {
        UIBootScreenBtn.Mark(button, key);
        return Spot(button, key, form);
    }

    /// <summary>A button of the main screen to point at. Its name is the one by which <see cref="UIManager.GetRect"/> finds it.</summary>
    protected static Target MainButton(string name, string? key = null)
    {
        if (!Windows.GetRect(name, out var button)) throw new InvalidOperationException($"The main screen has no {name}");
        return Press(button, key ?? name);
    }
}
