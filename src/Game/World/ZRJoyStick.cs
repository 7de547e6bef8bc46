using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// The stick by which the player steers the team. It comes to where a drag begins, and tells everybody the direction, but not
/// how far it is pushed. Arrow keys and WASD push it too, and hide it until the next drag. A tap is not for the stick: it goes on to the world.
/// </summary>
public class ZRJoyStick : GameBehaviour
{
    public static readonly EventKey M_JOY_BEGIN = new(nameof(M_JOY_BEGIN));
    public static readonly EventKey M_JOY_END = new(nameof(M_JOY_END));

    /// <summary>Posted when the stick is moved, with its direction: one unit long, or zero near the middle and when it is let go.</summary>
    public static readonly EventKey<Vector2> M_JOY_DIRECTION = new(nameof(M_JOY_DIRECTION));

    /// <summary>Post this to make the player let go of the stick. <see cref="M_JOY_END"/> is not posted then.</summary>
    public static readonly EventKey M_JOY_RESET = new(nameof(M_JOY_RESET));

    const float HintAfter = 2, HintSpeed = 100;

    /// <summary>The beginning of the settings key that notes that a player has steered before. The player's ID follows.</summary>
    const string Walked = "has_walked_";

    /// <summary>The area of the screen in which the stick can be taken.</summary>
    [Bound] SceneObject joyParent = null!;
    [Bound] SceneObject joyButtom = null!;
    [Bound] SceneObject joy = null!;
    [Bound] bool isAutoHide = true;
    [Bound] bool isFixedJoy;

    /// <summary>The share of the radius that counts as the middle.</summary>
    [Bound] float invalidRadius = 0.1f;
    [Bound] float _tip_move_time = 2;
    [Bound] Vector2 _tip_dir = Vector2.One;

    /// <summary>The middle of the stick's base where it is now; and the place where the base rests, from its corner of the window.</summary>
    Vector2 joyCenter, restOffset;
    float _tip_dis, _tip_move_time_c;
    bool _is_in_tip;

    /// <summary>Whether the player cannot steer for now, because something happens on the map by itself, such as a journey.</summary>
    bool isBlocked;
    Pointer? finger;

    float JoyRadius => joyButtom.Rect!.Width / 2;

    protected override void Started()
    {
        restOffset = joyButtom.Rect!.Offset;
        ShowStick(false);
        Listen(M_JOY_RESET, Reset);
        Listen<bool>(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, isBlocked =>
        {
            this.isBlocked = isBlocked;
            if (isBlocked && (finger != null || isPushed)) OnTouchUp();
        });
        if (!HasWalked) Later(StartTip, HintAfter);
    }

    /// <summary>Whether the player has steered before.</summary>
    public static bool HasWalked => ZRPrefsX.GetBool(WalkedKey);

    static string WalkedKey => Walked + ServerLogin.Instance.uid;

    protected override void Shown()
    {
        keys = SteeringKeys.Of(Runtime);
        var pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Add(Drag);
        pointers.WorldUp.Add(Up);
    }

    protected override void Hidden()
    {
        var pointers = Runtime.Service<Pointers>();
        pointers.WorldDragged.Remove(Drag);
        pointers.WorldUp.Remove(Up);
        if (finger != null || isPushed) OnTouchUp();
    }

    void Drag(Pointer pointer)
    {
        if (isBlocked) return;
        if (finger == null)
        {
            var start = joyParent.ToLocal(joyParent.GetInParents<Canvas>()!.FromScreen(pointer.Start));
            if (isPushed || !joyParent.Rect!.Local.Contains(start)) return;
            finger = pointer;
            keys.WereLast = false;
            OnTouchDown(start);
        }
        if (finger == pointer) OnDrag(pointer.In(joyParent));
    }

    void Up(Pointer pointer)
    {
        if (finger == pointer) OnTouchUp();
    }

    /// <param name="place">Where the finger has touched, in the coordinates of the touch area.</param>
    public void OnTouchDown(Vector2 place)
    {
        if (_is_in_tip || IsWaiting(StartTip)) ZRPrefsX.SetBool(WalkedKey, true);
        _is_in_tip = false;
        CancelLater(StartTip);
        ShowStick(true);
        if (!isFixedJoy) joyButtom.Position = InArea(place);
        joyCenter = joyButtom.Position;
        OnDrag(place);
        Post(M_JOY_BEGIN);
    }

    public void OnDrag(Vector2 place)
    {
        var way = place - joyCenter;
        float reach = MathF.Min(way.Length(), JoyRadius);
        var direction = Aim.Unit(way);
        joy.Position = joyCenter + direction * reach;
        Post(M_JOY_DIRECTION, reach < JoyRadius * invalidRadius ? Vector2.Zero : direction);
    }

    public void OnTouchUp()
    {
        Reset();
        Post(M_JOY_END);
    }

    void Reset()
    {
        finger = null;
        isPushed = false;
        ShowStick(false);
        joyButtom.Rect!.Offset = joy.Rect!.Offset = restOffset;
        Post(M_JOY_DIRECTION, Vector2.Zero);
    }

    /// <summary>The nearest place at which the whole base lies inside the area.</summary>
    Vector2 InArea(Vector2 place)
    {
        var area = joyParent.Rect!.Local;
        var half = joyButtom.Rect!.Local.Size / 2;
        return Vector2.Clamp(place, Vector2.Min(area.Min + half, area.Centre), Vector2.Max(area.Max - half, area.Centre));
    }

    void ShowStick(bool isHeld) => joy.Active = joyButtom.Active = (isHeld || !isAutoHide) && !keys.WereLast;

    // A player who has never walked is shown how: the knob moves by itself.

    void StartTip()
    {
        (_is_in_tip, _tip_dis, _tip_move_time_c) = (true, 0, _tip_move_time);
        _tip_dir = Aim.Unit(_tip_dir);
    }

    protected override void Step()
    {
        StepKeys();
        if (!_is_in_tip) return;
        float elapsed = Runtime.Clock.Delta;
        _tip_move_time_c -= elapsed;
        if (_tip_move_time_c < 0) (_tip_dis, _tip_move_time_c) = (0, _tip_move_time);
        _tip_dis = MathF.Min(_tip_dis + elapsed * HintSpeed, JoyRadius);
        joy.Position = joyButtom.Position + _tip_dir * _tip_dis;
    }

    // Keys

    SteeringKeys keys = null!;

    /// <summary>Whether the keys move the stick, and not a finger.</summary>
    bool isPushed;

    /// <summary>The direction of the keys in the last step.</summary>
    Vector2 push;

    void StepKeys()
    {
        // While the player types or looks at a window, no key counts. Those that he still holds afterwards count then.
        bool isElsewhere = Runtime.FindService<Typing>() is { IsBusy: true } || !Object.ActiveInTree || IsCovered;
        bool isHeld = keys.IsHeld && !isElsewhere;
        var before = push;
        push = isHeld ? keys.Direction : Vector2.Zero;
        if (finger != null || isBlocked || push == before && isHeld == isPushed) return;
        if (!isHeld) OnTouchUp();
        else
        {
            keys.WereLast = true;
            if (!isPushed) OnTouchDown(joyButtom.Position);
            isPushed = true;
            OnDrag(joyCenter + push * JoyRadius);
        }
    }

    /// <summary>Whether a window, the menu or a speech lies over the map, so that keys do not steer.</summary>
    static bool IsCovered => Speech.IsHeard || UIMainSidebar.IsOpen
        || UIManager.IsInitialized && UIManager.Instance.CurrentUI() is { } window && window.Alive() && window.IsCovering;
}
