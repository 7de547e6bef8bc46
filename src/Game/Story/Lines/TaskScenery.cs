using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Something on the map that looks different once a main task is over. The player is shown the change, and told something about it, as soon as
/// nothing else is on the screen. If he leaves the game before that is over, it begins anew when he comes back, unless his tasks have led him on.
/// </summary>
public class TaskScenery : GameBehaviour
{
    /// <summary>The speed of the camera that shows the change, in world units a second, and the seconds that pass before somebody speaks.</summary>
    const float PanSpeed = 40, Silence = 3;

    /// <summary>Seconds in which the task's reward flies to its counter on the main screen, and those in which a beaten lord falls.</summary>
    const float RewardFlies = 1.5f, LordFalls = 1;

    [Bound] int _task;

    /// <summary>Whether the change waits until the task's reward has been claimed, and not only until the task is done.</summary>
    [Bound] bool isAfterClaim;

    /// <summary>What <see cref="_after"/> replaces; null for nothing.</summary>
    [Bound] SceneObject? _before;
    [Bound] SceneObject _after = null!;

    /// <summary>The light in which the player sees the change come.</summary>
    [Bound] SceneObject _dawn = null!;

    /// <summary>The point that the camera looks at, in world units from this object's position.</summary>
    [Bound] Vector2 _middle;

    /// <summary>The dialogue that follows, while the camera still shows the change.</summary>
    [Bound] int _dialog;

    static GUserData Player => GUserData.Instance;
    static GUserDataTaskMain Tasks => Player.DTask.MainCon;
    static RoleManager Team => RoleManager.Instance;

    protected override void Started() => Run(Watch());

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(() => Player.IsLoadData && (isAfterClaim ? Tasks.IsClaimed(_task) : Tasks.IsDone(_task)));
        // Who has gone on to further tasks, perhaps on another device, is not held up by it any more.
        if (HeardDialogs.Contains(_dialog) || Player.Data.TaskMain.ID > _task + 1)
        {
            Change();
            yield break;
        }
        yield return Wait.Seconds(isAfterClaim ? RewardFlies : LordFalls);
        yield return Wait.Until(static () => Speech.IsScreenFree && !Team.IsInArcherTower && Team.RolesPosition(out _));
        Speech.Begin(this);                    // nobody fights meanwhile, and what else the player is to be told waits
        TouchBlocker.Instance.Block(this);     // a step of the team would call the camera away
        Post(GEventKey.E_UI_MAIN_SHOW, false); // nothing but the change is on the screen
        Show(Object.WorldPosition + _middle);
        yield return Wait.Until(static () => Team.CameraState != CameraFollow.State.MOVE_TO_TARGET);
        ZRAudio.Instance.PlayJingle(GAudioKey.E_LANTERN_KINDLE);
        _dawn.Active = true;
        Change();
        yield return Wait.Seconds(Silence);
        UIManager.Instance.OpenUI(UIManager.UIName.DialogIcon, new DialogIconUI.DialogData(_dialog, UserData.EventType.None, () =>
        {
            Post(GEventKey.E_UI_MAIN_SHOW, true);
            TouchBlocker.Instance.Free(this);
            HeardDialogs.Add(_dialog);
            Show(Team.TeamPosition, Team.ResumeAutoFight);
            Speech.End(this);
        }, IsSceneBright: true));
    }

    static void Show(Vector2 place, System.Action? shown = null) =>
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(place, shown, PanSpeed));

    void Change()
    {
        _after.Active = true;
        if (_before != null) _before.Active = false;
    }
}
