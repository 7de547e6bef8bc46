using Mosslight.Engine;

/// <summary>A hero in chains. When the player has freed him, he joins the team.</summary>
public class StartLevel_1_Chain : GameBehaviour
{
    const string Holds = "animation", Breaks = "animation1";

    [Bound] Skeleton _animation = null!;
    [Bound] SceneObject _active_btn = null!;

    /// <summary>The figure of the hero while he is still in chains.</summary>
    [Bound] SceneObject _model_parent = null!;

    static int Hero => OpeningHero.All[3].ID;

    protected override void Started()
    {
        _animation.Completed += AnimaionComplete;
        _active_btn.Active = false;
        _animation.Play(Holds, loop: true);
    }

    public void ActiveBtn() => _active_btn.Active = true;

    /// <summary>Breaks the chains. Bound to the button that <see cref="ActiveBtn"/> shows.</summary>
    void ActiveSwordFormation()
    {
        _active_btn.Active = false;
        _animation.Play(Breaks, loop: false);
    }

    protected virtual void AnimaionComplete(string clip)
    {
        if (clip == Breaks) GoOn();
    }

    /// <summary>Lets the freed hero join the team. The story goes on when the player has closed the window that presents him.</summary>
    public void JoinTeam()
    {
        OpeningHero.Join(Hero, _model_parent.WorldPosition, GoOn);
        _model_parent.Active = false;
    }

    static void GoOn() => Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
}
