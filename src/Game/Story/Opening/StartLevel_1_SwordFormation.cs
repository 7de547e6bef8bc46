using System.Numerics;
using Mosslight.Engine;

/// <summary>An old seal on the ground. When the player presses it, a hero comes flying on a sword and joins the team.</summary>
public class StartLevel_1_SwordFormation : GameBehaviour
{
    const string Activating = "activating", Activated = "activated", Flight = "animation", Landed = "end1";
    const float FlightSpeed = 0.6f;

    /// <summary>The drawing order of the hero on the sword, so that he is drawn above it.</summary>
    const int RiderOrder = 10;

    [Bound] Skeleton _animation = null!, _fly_sworn_ani = null!;
    [Bound] SceneObject _active_btn = null!;

    /// <summary>Holds the whole picture of the flight: the sword and the hero on it.</summary>
    [Bound] SceneObject _rawImage = null!;
    [Bound] SceneObject _fly_parent = null!;

    /// <summary>The bone of the flying sword on which the hero stands, and the one that shows where the sword points.</summary>
    SkeletonBone? _bone, _bone2;

    /// <summary>Called when the seal has begun to glow.</summary>
    public System.Action? ActionActivatingEnd { get; set; }

    static int Hero => OpeningHero.All[2].ID;

    protected override void Started()
    {
        _animation.Completed += AnimaionComplete;
        _fly_sworn_ani.Event += Land;
        _fly_sworn_ani.Speed = FlightSpeed;
        _active_btn.Active = _rawImage.Active = false;
        (_bone, _bone2) = (_fly_sworn_ani.FindBone("20_1"), _fly_sworn_ani.FindBone("wb"));
    }

    public void ActiveBtn() => _active_btn.Active = true;

    /// <summary>Makes the seal ring and glow. Bound to the button that <see cref="ActiveBtn"/> shows.</summary>
    void ActiveSwordFormation()
    {
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        _active_btn.Active = false;
        _animation.Play(Activating, loop: false);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_SWORD_SEAL);
    }

    void AnimaionComplete(string clip)
    {
        if (clip != Activating) return;
        _animation.Play(Activated, loop: true);
        ActionActivatingEnd?.Invoke();
    }

    /// <summary>Lets the hero come flying on his sword.</summary>
    public void Fly()
    {
        GConfigData.Instance.DHero.Model(Hero, template =>
        {
            if (template == null || !this.Alive()) return;
            var rider = template.Copy<RoleSpineAnimation>(_fly_parent);
            rider.PlayIdle();
            rider.Get<SkeletonRenderer>()!.SortingOrder = RiderOrder;
        });
        _rawImage.Active = true;
        _fly_sworn_ani.Play(Flight, loop: false);
    }

    protected override void LateStep()
    {
        if (!_rawImage.Active || _bone == null || _bone2 == null) return;
        _fly_parent.Position = _bone.Position;
        _fly_parent.Rotation = Aim.SignedAngle(-Vector2.UnitY, _bone2.Position - _bone.Position) - 90;
    }

    void Land(ClipEvent e)
    {
        if (e.Name != Landed) return;
        _fly_parent.SetParent(Object);
        _fly_parent.Rotation = 0;
        _rawImage.Active = false;
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
    }

    /// <summary>Lets the hero step down from the sword and join the team.</summary>
    public void JoinTeam()
    {
        OpeningHero.Join(Hero, _fly_parent.WorldPosition);
        _fly_parent.Active = false;
    }
}
