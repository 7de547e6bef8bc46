namespace Mosslight.Engine;

/// <summary>A switch that is on or off; below a <see cref="ToggleGroup"/>, one of several choices.</summary>
public class Toggle : Component, ITappable, IPressable, IHoverable
{
    bool isOn;

    [Bound("changed")] public Signal<bool> Changed = new();

    /// <summary>Whether the toggle is on. Setting it tells listeners; the template's own value does not.</summary>
    [Bound("on")]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (Object == null! || IsDestroyed) return;
            Show();
            if (value) Object.GetInParents<ToggleGroup>()?.Chosen(this);
            Changed.Invoke(value);
        }
    }

    [Bound] public bool Usable { get; set; } = true;

    /// <summary>The object that is seen only while the toggle is on; <see cref="WhileOff"/> is seen only while it is off.</summary>
    [Bound] public SceneObject? WhileOn { get; set; }
    [Bound] public SceneObject? WhileOff { get; set; }
    [Bound] public string Sound { get; set; } = "Act_01";

    protected override void Created() => Show();

    /// <summary>Whether a tap changes the toggle. The one that is on in a group stays on.</summary>
    bool CanChange => Usable && !(isOn && Object.GetInParents<ToggleGroup>() != null);

    public void PointerDown(Pointer pointer) => PressFeedback.Press(Object, CanChange);
    public void PointerUp(Pointer pointer) => PressFeedback.Press(Object, false);
    public void HoverChanged(bool over) => PressFeedback.Hover(Object, over && CanChange);

    public void Tapped(Pointer pointer)
    {
        if (!CanChange) return;
        if (Sound.Length > 0) Runtime.FindService<Sounds>()?.Play(Sound);
        IsOn = !isOn;
    }

    /// <summary>Changes the state and tells nobody, not even the group.</summary>
    public void SetQuietly(bool on)
    {
        isOn = on;
        Show();
    }

    void Show()
    {
        if (WhileOn != null) WhileOn.Active = isOn;
        if (WhileOff != null) WhileOff.Active = !isOn;
    }
}

/// <summary>Lets only one of the toggles below its object be on at a time.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    internal void Chosen(Toggle chosen)
    {
        toggles.Clear();
        Object.GetAll(toggles, inactive: true);
        foreach (var toggle in toggles)
            if (toggle != chosen && toggle.Object.GetInParents<ToggleGroup>() == this) toggle.IsOn = false;
    }
}
