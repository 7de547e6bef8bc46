using System.Numerics;
using Mosslight.Engine;

/// <summary>
/// Leads the player's finger: darkens the screen but for a hole that shrinks onto a target. Taps reach the target through the hole. When the target
/// has been pressed, the next one follows. The guide waits while somebody speaks or a window lies over the target. It ends when the target is gone,
/// or when the player keeps tapping elsewhere.
/// </summary>
public class UIMask : ZRSingletonInScene<UIMask>
{
    public enum FormType
    {
        WeakGuidance = 1, // keeps no tap from its target, and soon goes away by itself
        StrongBootstrapping = 2, // stays until the target is pressed
        Persistence = 3, // goes away by itself, a second after the hand has appeared
    }

    /// <param name="rect">The target.</param>
    /// <param name="Key">The key with which <see cref="GEventKey.E_UI_INTERFSACE_GUID_CLOSE"/> is posted when the target is pressed.</param>
    /// <param name="Time">Seconds that the hole takes to close in.</param>
    public sealed record RectData(SceneObject rect, FormType FormId, string Key, float Time);

    /// <param name="Rects">The targets, one after the other.</param>
    /// <param name="MaskKey">The guide that goes on when the last target has been pressed.</param>
    /// <param name="IsActionStop">Called with true when a target is shown, and with false when the screen is free again.</param>
    public sealed record ScreenPos(List<RectData> Rects, UserData.EventType MaskKey = default, Action<bool>? IsActionStop = null);

    enum State
    {
        Over,

        /// <summary>Waits unseen while somebody speaks or a window lies over the target.</summary>
        Aside,

        /// <summary>The target can't be seen, so that nothing is shown and nothing can be pressed. Soon it appears again, or the guide ends.</summary>
        OutOfSight,
        Shown,
    }

    const float BlockerStays = 0.3f, HandStays = 1, HintStays = 2, HandDistance = 100, Margin = 10, GoneFor = 2;

    /// <summary>Taps into the dark after which the guide gives up.</summary>
    const int Insists = 3;

    /// <summary>How much room the hand that points at the target needs beside it, in interface units.</summary>
    const float HandLength = 150;

    [Bound] SceneObject _rect_parent = null!;
    [Bound] SceneObject _rect_hole = null!;
    [Bound] SceneObject _rect_mask = null!;
    [Bound] SceneObject _guide_hand = null!;

    /// <summary>Catches all taps while the hole shrinks.</summary>
    [Bound] SceneObject _bg = null!;
    [Bound] SceneObject _animation_mask = null!;
    [Bound] Vector2 _max_ping = new(1600);

    /// <summary>The keys of the buttons that dismiss the guide, see <see cref="UIEventBtn"/>.</summary>
    [Bound] List<string> _delay_closes = [];

    ScreenPos? _screenPos;
    RectData? _target;
    string? btn_key;

    /// <summary>The list in which the target lies. It can't be scrolled during the guide, or a swipe across the target would take it away.</summary>
    ScrollView? list;

    float _time, missing;
    int index, strayTaps;
    State state;

    /// <summary>Whether the hole is still shrinking onto the target.</summary>
    bool isflag;

    /// <summary>Whether a guide leads the player to a button, or will do so as soon as a dialogue or window has closed.</summary>
    public bool IsPointing => state != State.Over;

    protected override void Started()
    {
        Hide();
        _guide_hand.Active = false;
        Listen<ScreenPos>(GEventKey.E_UI_INTERFSACE_GUID_OPEN, Open);
        Listen<string>(GEventKey.E_UI_INTERFSACE_GUID_CLOSE, CloseMask);
        Listen<string>(GEventKey.E_EVENT_BTN, key =>
        {
            if (_delay_closes.Contains(key)) VanishingDelay();
        });
    }

    void Open(ScreenPos request)
    {
        if (request.Rects.Count == 0) return;
        if (IsPointing) StopMask(false); // what an earlier guide has paused would stand still for good
        _screenPos = request;
        index = 0;
        ShowMask(request.Rects[0]);
    }

    bool IsCovered => Speech.IsHeard || (UIManager.IsInitialized && UIManager.Instance.CurrentUI() is { } window
        && _target!.rect.Alive() && _target.rect.GetInParents<UIBase>() is var own && own != window && (own == null || own.IsSelf));

    bool IsHint => _target!.FormId == FormType.WeakGuidance;

    void ShowMask(RectData target)
    {
        CancelLater(VanishingDelay);
        CancelLater(BgDelay);
        _guide_hand.Active = false;
        _target = target;
        btn_key = target.Key;
        (missing, strayTaps) = (0, 0);
        if (IsCovered)
        {
            PutAside(); // the dark of the target before may still be there
            return;
        }
        state = State.Shown;
        _rect_mask.Active = _rect_hole.Active = true;
        _bg.Active = !IsHint;
        HoldList(IsHint ? null : target.rect.GetInParents<ScrollView>());
        _time = 0;
        isflag = true;
        _rect_hole.Rect!.Size = _max_ping;
        Aim();
        StopMask(true);
    }

    protected override void Step()
    {
        if (state == State.Over) return;
        if (IsCovered)
        {
            if (state == State.Aside) return;
            if (IsHint) VanishingDelay();
            else PutAside();
            return;
        }
        if (state == State.Aside) ShowMask(_target!);
        if (EndIfTargetGone()) return;
        if (IsOutOfSight)
        {
            if (state != State.OutOfSight) LoseSight();
            return;
        }
        if (state == State.OutOfSight) ShowMask(_target!);
        if (isflag) CloseIn();
    }

    void CloseIn()
    {
        _time += Runtime.Clock.Delta;
        if (_time < _target!.Time)
        {
            _rect_hole.Rect!.Size = Vector2.Lerp(_max_ping, HoleSize, _time / _target.Time);
            _animation_mask.Active = true;
            return;
        }
        isflag = false;
        _rect_hole.Rect!.Size = HoleSize;
        _animation_mask.Active = false;
        _guide_hand.Active = true;
        if (_target.FormId != FormType.StrongBootstrapping) Later(VanishingDelay, IsHint ? HintStays : HandStays);
        Later(BgDelay, BlockerStays);
    }

    bool IsOutOfSight => !_target!.rect.Alive() || !_target.rect.ActiveInTree;

    void LoseSight()
    {
        state = State.OutOfSight;
        CancelLater(BgDelay);
        _rect_mask.Active = _rect_hole.Active = _guide_hand.Active = false;
        _bg.Active = true;
    }

    void PutAside()
    {
        VanishingDelay();
        state = State.Aside;
    }

    /// <summary>Ends the guide if its target has been gone for more than a moment. One that no tap can reach counts as gone.</summary>
    bool EndIfTargetGone()
    {
        bool isThere = !IsOutOfSight && (_bg.Active || IsInReach(_target!.rect));
        missing = isThere || NetWaits.Instance.Any ? 0 : missing + Runtime.Clock.Delta;
        if (missing < GoneFor) return false;
        VanishingDelay();
        return true;
    }

    bool IsInReach(SceneObject target)
    {
        var hit = Runtime.Service<Canvases>().At(Centre(target), out _);
        return hit != null && (IsWithin(hit, target) || IsWithin(target, hit));
    }

    static bool IsWithin(SceneObject inner, SceneObject outer)
    {
        for (var o = inner; o != null; o = o.Parent)
            if (o == outer) return true;
        return false;
    }

    /// <summary>The middle of the target, in pixels of the window.</summary>
    static Vector2 Centre(SceneObject target) => target.GetInParents<Canvas>()!.ToScreen(target.ToWorld(target.Rect!.Local.Centre));

    /// <summary>Ends a weak guide at the first tap into the dark around the hole, others after a few.</summary>
    void OnClickDark()
    {
        if (++strayTaps >= Insists || IsHint) VanishingDelay();
    }

    Vector2 HoleSize => _target!.rect.Alive() ? _target.rect.Rect!.Size + new Vector2(Margin) : _rect_hole.Rect!.Size;

    /// <summary>Keeps the hole on the target, which may still be moving: windows open with a swing.</summary>
    protected override void LateStep()
    {
        if (_rect_hole.Active) Aim();
    }

    void Aim()
    {
        if (!_target!.rect.Alive()) return;
        var place = ZRTool.ScreenToLocal(Centre(_target.rect), _rect_parent);
        _rect_hole.Position = place;
        // At the right edge of the screen there is no room for the hand: it comes from the other side.
        float side = place.X + HandDistance + HandLength > _rect_parent.Rect!.Local.Max.X ? -1 : 1;
        _guide_hand.Position = place + new Vector2(HandDistance * side, 0);
        _guide_hand.Scale = new(side, 1);
    }

    void CloseMask(string _arg0)
    {
        _guide_hand.Active = false;
        if (_screenPos == null) return;
        if (btn_key != _arg0)
        {
            Hide();
            return;
        }
        if (index + 1 < _screenPos.Rects.Count)
        {
            ShowMask(_screenPos.Rects[++index]);
            return;
        }
        var finished = _screenPos;
        Hide();
        finished.IsActionStop?.Invoke(false);
        btn_key = null;
        _screenPos = null;
        index = 0;
        Post(GEventKey.E_UI_INTERFSACE_GUID_END, finished.MaskKey);
    }

    /// <summary>Stops the fights around the team during the guide, or lets them go on.</summary>
    public void StopMask(bool isStopped) => _screenPos?.IsActionStop?.Invoke(isStopped);

    void HoldList(ScrollView? next)
    {
        if (list.Alive()) list.IsHeld = false;
        list = next;
        if (next != null) next.IsHeld = true;
    }

    void Hide()
    {
        state = State.Over;
        HoldList(null);
        isflag = false;
        _bg.Active = _animation_mask.Active = _rect_hole.Active = _rect_mask.Active = false;
        CancelLater(BgDelay);
        StopMask(false);
    }

    void BgDelay() => _bg.Active = false;

    void VanishingDelay()
    {
        Hide();
        _guide_hand.Active = false;
        CancelLater(VanishingDelay);
    }
}
