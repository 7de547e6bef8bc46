using Mosslight.Engine;

/// <summary>The beam of light in which a hero leaves one place and appears at another.</summary>
public class RoleTransmit : Component
{
    const string Arrival = "in", Departure = "out";

    [Bound] Skeleton _spine_animation = null!;

    Action<RoleCon>? _call_back;

    public RoleCon Role { get; set; } = null!;

    protected override void Created()
    {
        _spine_animation.Completed += _ => CompleteEvent();
        _spine_animation.Object.Active = false;
    }

    /// <summary>Lets the hero disappear in a beam of light.</summary>
    /// <param name="delay">Seconds until the beam begins and he disappears.</param>
    /// <param name="done">Called when the beam is over.</param>
    public void PlayStart(float delay, Action<RoleCon>? done)
    {
        _call_back = done;
        Later(PlayStart, delay);
    }

    void PlayStart()
    {
        Role.ShowHeroNode(false);
        Play(Departure);
    }

    /// <summary>Plays the beam of light in which the hero appears. The callback has to show him.</summary>
    public void PlayeEnd(float delay, Action<RoleCon>? done)
    {
        _call_back = done;
        Later(PlayEnd, delay);
    }

    void PlayEnd() => Play(Arrival);

    void Play(string clip)
    {
        _spine_animation.Object.Active = true;
        _spine_animation.Play(clip, false);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_ROLE_TRANSMIT);
    }

    void CompleteEvent()
    {
        _spine_animation.Object.Active = false;
        _call_back?.Invoke(Role);
    }
}
