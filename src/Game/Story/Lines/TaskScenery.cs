using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Something on the map that looks different once a main task has been claimed. The player is shown the change, and told something about it,
/// as soon as nothing else is on the screen. If he leaves the game before that is over, it begins anew when he comes back.
/// </summary>
public class TaskScenery : GameBehaviour
{
    /// <summary>The speed of the camera that shows the change, in world units a second, and the seconds that pass before somebody speaks.</summary>
    const float PanSpeed = 40, Silence = 3.5f;

    /// <summary>Seconds in which the task's reward flies to its counter on the main screen.</summary>
    const float RewardFlies = 1.5f;

    [Bound] int _task;
    [Bound] SceneObject _before = null!, _after = null!;

    /// <summary>The point that the camera looks at, in world units from this object's position.</summary>
    [Bound] Vector2 _middle;

    /// <summary>The dialogue that follows, while the camera still shows the change.</summary>
    [Bound] int _dialog;

    static GUserData Player => GUserData.Instance;
    static RoleManager Team => RoleManager.Instance;

    protected override void Started() => Run(Watch());

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        if (HeardDialogs.Contains(_dialog))
        {
            Change();
            yield break;
        }
        yield return Wait.Until(() => Player.DTask.MainCon.IsClaimed(_task));
        yield return Wait.Seconds(RewardFlies);
        yield return Wait.Until(static () => Speech.IsScreenFree && !Team.IsInArcherTower && Team.RolesPosition(out _));
        FarActors.Pause(true, this);
        TouchBlocker.Instance.Block(this);     // a step of the team would call the camera away
        Post(GEventKey.E_UI_MAIN_SHOW, false); // nothing but the change is on the screen
        Show(Object.WorldPosition + _middle);
        yield return Wait.Until(static () => Team.CameraState != CameraFollow.State.MOVE_TO_TARGET);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_CLEAR_FOG);
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(Change));
        yield return Wait.Seconds(Silence);
        Player.DPop.PopUI(UIManager.UIName.DialogIcon, new DialogIconUI.DialogData(_dialog, UserData.EventType.None, () =>
        {
            Post(GEventKey.E_UI_MAIN_SHOW, true);
            TouchBlocker.Instance.Free(this);
            FarActors.Pause(false, this);
            HeardDialogs.Add(_dialog);
            Show(Team.TeamPosition, Team.ResumeAutoFight);
        }));
    }

    static void Show(Vector2 place, System.Action? shown = null) =>
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(place, shown, PanSpeed));

    void Change() => (_before.Active, _after.Active) = (false, true);
}
