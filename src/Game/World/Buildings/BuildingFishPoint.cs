using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// A jetty where the player can fish. An angler stands there in place of the team for as long as the fishing window is open.
/// </summary>
public class BuildingFishPoint : BuildingCon
{
    /// <param name="Action_End">Called with the number of the fishing spot when the angler has reeled in the line.</param>
    public sealed record FishingRewardData(Action<int>? Action_End);

    const string Once = "animation", Idle = "fish_idle", Cast = "fish_start", Use = "fish_use", End = "fish_end";

    [Bound] int _fish_point_id = 1;

    /// <summary>The cloud in which the angler appears, the angler, and the splash at the float.</summary>
    [Bound] Skeleton _show_animation = null!, _fishing_animation = null!, _water_animation = null!;

    /// <summary>The sign above the angler that is shown after a try in which no fish has bitten.</summary>
    [Bound] SceneObject _obj_null = null!;

    /// <summary>The rod that leans in its holder until somebody fishes with it.</summary>
    [Bound] SceneObject _rod = null!;

    /// <summary>
    /// How near to the jetty a hero must be for the team to have arrived, in world units: the heroes stand around the place, not on it.
    /// </summary>
    const float Near = 3;

    /// <summary>From the jetty to the point at which the camera looks while somebody fishes.</summary>
    [Bound] Vector2 _view_offset = new(0.9f, -0.6f);
    [Bound] float _view_size = 5;

    bool _is_show_role;

    /// <summary>Whether the team is on its way to this jetty.</summary>
    bool isAwaited;
    FishingRewardData? _fishing_data;

    protected override void Started()
    {
        Show(_show_animation, false);
        ShowAngler(false);
        Show(_water_animation, false);
        _obj_null.Active = false;
        _show_animation.Event += e => OpeningEvent(e.Name);
        _fishing_animation.Event += e => FigureEvent(e.Name);
        _water_animation.Completed += clip =>
        {
            if (clip == Once) Show(_water_animation, false);
        };
        Listen(GEventKey.E_HERO_MOVE_TARGET_END, Arrived);
        Listen(GEventKey.E_FISHING_BEGIN, () => Play(Cast, loop: false, GAudioKey.E_FISH_CAST));
        Listen<FishingRewardData>(GEventKey.E_FISHING_END, data => _fishing_data = data);
        Listen(GEventKey.E_FISHING_END, ReelIn);
        Listen(GEventKey.E_FISHING_OVER, () => Play(Idle, loop: true));
        Listen(GEventKey.E_FISHING_TIP, () => _obj_null.Active = _is_show_role);
        Listen<bool>(GEventKey.E_ANIMATION_IS_SHOW, Leave);
    }

    static void Show(Skeleton picture, bool isShown) => picture.Object.Active = isShown;

    void ShowAngler(bool isShown)
    {
        Show(_fishing_animation, isShown);
        _rod.Active = !isShown;
    }

    void Play(string clip, bool loop, string? sound = null)
    {
        if (!_is_show_role) return;
        _fishing_animation.Play(clip, loop);
        if (sound != null) ZRAudio.Instance.PlayEffect(sound);
    }

    void ReelIn() => Play(End, loop: true, GAudioKey.E_FISH_REEL);

    protected override void ClickUnlock()
    {
        if (_is_show_role) return;
        TouchBlocker.Instance.Block(this); // makes the player let go of the stick before the team is sent
        _is_show_role = isAwaited = true;
        Post(GEventKey.E_HERO_MOVE_TARGET, RoleMovePosition);
    }

    protected override void Step()
    {
        base.Step();
        if (!isAwaited || RoleManager.Instance.Roles.Exists(static role => role.IsOnWay)) return;
        isAwaited = _is_show_role = false; // the heroes fell, or were held up
        TouchBlocker.Instance.Free(this);
    }

    void Arrived()
    {
        if (!isAwaited || !RoleManager.Instance.Roles.Exists(role => Vector2.Distance(role.WorldPosition, RoleMovePosition) < Near)) return;
        isAwaited = false;
        Show(_show_animation, true);
        _show_animation.Play(Once, loop: false);
        RoleManager.Instance.SetLeaderShow(false);
        GUserData.Instance.DFish.ServerCloseFishData(null);
    }

    void OpeningEvent(string name)
    {
        if (name == "effect")
        {
            ShowAngler(true);
            Post(GEventKey.E_CAMERA_BUILDING, new CameraFollow.Building(Position + _view_offset, _view_size));
            Play(Idle, loop: true);
            Post(GEventKey.E_UI_MAIN_SHOW, false);
            Post(GEventKey.E_UI_OPERATION_SHOW, false);
        }
        else if (name == "end")
        {
            Show(_show_animation, false);
            UIManager.Instance.OpenUI(UIManager.UIName.Fishing);
            TouchBlocker.Instance.Free(this);
        }
    }

    void FigureEvent(string name)
    {
        switch (name)
        {
            case "start_end":
                _obj_null.Active = false;
                Post(GEventKey.E_FISHING_USE);
                Play(Use, loop: true);
                break;
            case "bite" or "splash":
                Splash();
                break;
            case "end_end":
                var done = _fishing_data;
                _fishing_data = null;
                done?.Action_End?.Invoke(_fish_point_id);
                Play(Idle, loop: true);
                break;
        }
    }

    void Splash()
    {
        Show(_water_animation, true);
        _water_animation.Play(Once, loop: false);
    }

    /// <summary>Called with false when the fishing window closes. Takes the angler away and shows the team again.</summary>
    void Leave(bool isShown)
    {
        if (!_is_show_role) return;
        RoleManager.Instance.SetLeaderShow(true);
        ShowAngler(isShown);
        if (isShown) return;
        Post(GEventKey.E_CAMERA_BUILDING_CLOSE);
        _is_show_role = false;
        _obj_null.Active = false;
    }
}
