using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Shows the player where to go next: sends the camera to a place and marks it, opens a window or points at a button.
/// Stories also use it to show a place. The camera then returns to the team after some seconds, or stays there.
/// </summary>
public partial class UIBootScreen : GameBehaviour
{
    /// <summary>Sends the camera back to the heroes. Shown while it is away from them.</summary>
    [Bound] Button _btn_back = null!;

    /// <summary>The arrow that marks the place to which the camera was sent.</summary>
    [Bound] SceneObject _jiantou = null!;

    /// <summary>The camera's speed, in world units a second.</summary>
    [Bound] float _default_speed = 150;

    System.Action? _action;

    /// <summary>Whether the player is being shown a place, the camera's way there and back included.</summary>
    bool isAway;

    /// <summary>Whether it is this class that sends the camera to a place at the moment.</summary>
    bool isSending;
    Vector2 _shown;

    protected override void Started()
    {
        _btn_back.Object.Active = _jiantou.Active = false;
        Listen<int>(GEventKey.E_UI_INTERFSACE_GUID, ShowPath);
        Listen(GEventKey.E_HERO_MOVE_TARGET, WalkOn);
        Listen<CameraFollow.CameraData>(GEventKey.E_CAMERA_MOVE_TO_TARGET, _ =>
        {
            if (!isSending) WalkOn(); // somebody else calls the camera, perhaps because he speaks
        });
        Listen<int>(GEventKey.E_BUILD_DATA_INITID, _ => _jiantou.Active = false);
        Listen<int>(GEventKey.E_TASK_MAIN_INITID, _ => BackToTeam());
        Listen(GEventKey.E_TRANSMIT_DOOR_SHOW, BackToTeam); // the door home opens beside the team
        Listen<Vector3>(GEventKey.E_UI_INTERFSACE_GUID_CUSTOM, place =>
        {
            Begin();
            LeaveWindows();
            GoPos(new(place.X, place.Y), place.Z);
        });
        Listen<UIBootScreenFun>(GEventKey.E_UI_INTERFSACE_GUID_POS, pan => PanThere(pan, pan._pos.W));
        Listen<UIBootScreenFun>(GEventKey.E_UI_INTERFSACE_GUID_POS_NOT_BACK, pan => PanThere(pan, 0));
    }

    /// <summary>Sends the camera back to the team. Bound to the button for it.</summary>
    void BtnBack()
    {
        if (!RoleManager.Instance.RolesPosition(out var team)) return;
        _jiantou.Active = false;
        _btn_back.Usable = false;
        ShowControls(true);
        Send(team, _default_speed, () =>
        {
            _btn_back.Object.Active = isAway = false;
            FarActors.Pause(false, this);
            Post(ZRJoyStick.M_JOY_RESET); // a key that the player has held all the while steers again
        });
    }

    /// <summary>Sends the camera back to the team, unless a story is showing the player a place.</summary>
    void BackToTeam()
    {
        if (isAway && _btn_back.Object.Active && _btn_back.Usable) BtnBack();
    }

    /// <summary>Whether the camera is free to show a place. It is not while the player steers, travels or enters a building.</summary>
    static bool IsCameraFree => !RoleManager.IsInitialized || RoleManager.Instance.CameraState
        is CameraFollow.State.IDLE or CameraFollow.State.MOVE_TO_TARGET or CameraFollow.State.MOVE_TO_TARGET_END;

    /// <summary>Stops showing a place, because the player walks on or the camera is wanted elsewhere.</summary>
    void WalkOn()
    {
        if (!isAway) return;
        StopRoutines();
        _jiantou.Active = _btn_back.Object.Active = false;
        FarActors.Pause(false, this);
        FinishPan();
    }

    protected override void LateStep()
    {
        if (!IsCameraFree) WalkOn();
        // At the edge of the map the place is not in the middle of the screen.
        if (_jiantou.Active && Runtime.Service<Cameras>().Main is { } camera)
            _jiantou.Position = ZRTool.WorldToLocal(_shown, _jiantou.Parent!, camera);
    }

    void Begin()
    {
        _jiantou.Active = false;
        // A timed pan may have been cut short. Stories go on without it.
        _action = null;
        StopRoutines();
        TouchBlocker.Instance.Free(this);
        Post(GEventKey.E_SET_TASK_IMG, true);
        Post(GEventKey.E_HERO_MOVE_TARGET_END);
        ShowControls(false);
    }

    /// <summary>Closes all windows, and stops the fights around the team.</summary>
    void LeaveWindows()
    {
        UIManager.Instance.BackMain();
        FarActors.Pause(true, this);
    }

    /// <summary>Sends the camera to a place. It stays there until the player calls it back.</summary>
    void GoPos(Vector2 target, float speed)
    {
        isAway = true;
        _btn_back.Object.Active = true;
        _btn_back.Usable = false;
        Send(target, speed, () =>
        {
            _btn_back.Usable = true;
            _shown = target;
            _jiantou.Active = true;
            FarActors.Pause(true, target, this);
            ShowControls(true);
        });
    }

    void PanThere(UIBootScreenFun pan, float stay)
    {
        Begin();
        TouchBlocker.Instance.Block(this); // who steers now would call the team to wherever the camera is
        _action = pan._action;
        isAway = true;
        Post(GEventKey.E_SET_TASK_IMG, false);
        _btn_back.Object.Active = true;
        _btn_back.Usable = false;
        var place = new Vector2(pan._pos.X, pan._pos.Y);
        Send(place, pan._pos.Z, () =>
        {
            _btn_back.Object.Active = false;
            FarActors.Pause(false, this);
            if (stay > 0) Run(ComeBack(stay, pan._pos.Z));
            else FinishPan();
        });
    }

    IEnumerator<Wait> ComeBack(float stay, float speed)
    {
        yield return Wait.Seconds(stay);
        Send(RoleManager.Instance.TeamPosition, speed, FinishPan); // also without a living hero: the story must go on
    }

    void FinishPan()
    {
        isAway = false;
        TouchBlocker.Instance.Free(this);
        ShowControls(true);
        var action = _action;
        _action = null;
        action?.Invoke();
        Post(GEventKey.E_SET_TASK_IMG, true);
    }

    void Send(Vector2 place, float speed, System.Action arrived)
    {
        isSending = true;
        Post(GEventKey.E_CAMERA_MOVE_TO_TARGET, new CameraFollow.CameraData(place, arrived, speed));
        isSending = false;
    }

    static void ShowControls(bool isShown) => Post(GEventKey.E_UI_OPERATION_SHOW, isShown);
}

/// <summary>
/// Asks <see cref="UIBootScreen"/> to show a place: its position in x and y, the camera's speed in z, the seconds
/// to stay in w, and what to do afterwards.
/// </summary>
public sealed record UIBootScreenFun(Vector4 _pos, System.Action? _action = null);
