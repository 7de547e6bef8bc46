using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Something on the map that looks different once a main task has been claimed. The player is shown the change as soon as
/// nothing else is on the screen. If he has left the game before, he finds it changed when he comes back.
/// </summary>
public class TaskScenery : GameBehaviour
{
    /// <summary>The speed of the camera that shows the change, in world units a second, and the seconds for which it stays there.</summary>
    const float PanSpeed = 40, Stays = 4;

    [Bound] int _task;
    [Bound] SceneObject _before = null!, _after = null!;

    /// <summary>The point that the camera looks at, in world units from this object's position.</summary>
    [Bound] Vector2 _middle;

    static GUserData Player => GUserData.Instance;
    static RoleManager Team => RoleManager.Instance;

    bool IsClaimed => Player.DTask.MainCon.IsClaimed(_task);

    protected override void Started() => Run(Watch());

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(static () => Player.IsLoadData);
        if (IsClaimed)
        {
            Change();
            yield break;
        }
        yield return Wait.Until(() => IsClaimed && Speech.IsScreenFree && !Team.IsInArcherTower);
        FarActors.Pause(true, this);
        Post(GEventKey.E_UI_INTERFSACE_GUID_POS, new UIBootScreenFun(new(Object.WorldPosition + _middle, PanSpeed, Stays)));
        yield return Wait.Until(static () => Team.CameraState != CameraFollow.State.MOVE_TO_TARGET);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_CLEAR_FOG);
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(Change));
        yield return Wait.Seconds(Stays);
        FarActors.Pause(false, this);
    }

    void Change() => (_before.Active, _after.Active) = (false, true);
}
