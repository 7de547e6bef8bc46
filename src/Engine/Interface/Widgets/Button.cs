namespace Mosslight.Engine;

/// <summary>A button. While pressed it shows another picture and moves its label down; without a picture for that it shrinks a little.</summary>
public class Button : Component, ITappable, IPressable, IHoverable
{
    float labelRest;

    [Bound("click")] public Signal Clicked = new();

    /// <summary>Whether the button can be pressed. If not, it still catches taps.</summary>
    [Bound] public bool Usable { get; set; } = true;

    /// <summary>Whether the button looks switched off though it can be pressed, so that the player is told what is missing.</summary>
    [Bound] public bool LooksOff { get => looksOff; set { looksOff = value; if (WasCreated) Show(); } }
    bool looksOff;

    [Bound] public Image? Face { get; set; }
    [Bound] public Sprite? Normal { get; set; }
    [Bound] public Sprite? Pressed { get; set; }
    [Bound] public Sprite? Off { get; set; }

    /// <summary>The object that moves down with a press.</summary>
    [Bound] public SceneObject? Label { get; set; }
    [Bound] public float LabelDrop { get; set; } = 8;

    /// <summary>The clip that sounds with a click; empty for none.</summary>
    [Bound] public string Sound { get; set; } = "Act_01";

    public bool IsPressed { get; private set; }

    protected override void Created()
    {
        Normal ??= Face?.Sprite;
        Show();
    }

    protected override void Hidden() => Release();

    public virtual void PointerDown(Pointer pointer)
    {
        if (!Usable || IsPressed) return;
        IsPressed = true;
        if (Pressed == null) PressFeedback.Press(Object, true);
        if (Label?.Rect is { } label)
        {
            labelRest = label.Offset.Y;
            label.Offset -= new System.Numerics.Vector2(0, LabelDrop);
        }
        Show();
    }

    public virtual void PointerUp(Pointer pointer) => Release();

    public void Tapped(Pointer pointer)
    {
        if (Object.GetInParents<SinglePress>() is not { } single || single.Counts(pointer)) Click();
    }

    public void HoverChanged(bool over) => PressFeedback.Hover(Object, over && Usable && !LooksOff);

    /// <summary>Does what a press by the player does.</summary>
    public void Click()
    {
        if (!Usable || !IsActive) return;
        if (Sound.Length > 0) Runtime.FindService<Sounds>()?.Play(Sound);
        Clicked.Invoke();
    }

    void Release()
    {
        if (!IsPressed) return;
        IsPressed = false;
        PressFeedback.Press(Object, false);
        if (Label?.Rect is { } label) label.Offset = label.Offset with { Y = labelRest };
        Show();
    }

    void Show()
    {
        if (Face == null) return;
        bool isOff = looksOff || !Usable;
        Face.Sprite = (isOff ? Off : null) ?? (IsPressed ? Pressed : null) ?? Normal ?? Face.Sprite;
        Face.Grey = isOff && Off == null ? 1 : 0;
        if (Label?.Get<Image>() is { } sign) sign.Grey = Face.Grey;
    }
}
