using Mosslight.Engine;

/// <summary>A friend in chains, which the player breaks.</summary>
public class StartLevel_1_Chain : GameBehaviour
{
    const string Holds = "animation", Breaks = "animation1";

    [Bound] Skeleton _animation = null!;
    [Bound] SceneObject _active_btn = null!;

    /// <summary>The friend as he stands there.</summary>
    [Bound] SceneObject _model_parent = null!;

    static int Hero => OpeningHero.All[3].ID;

    protected override void Started()
    {
        _animation.Completed += AnimaionComplete;
        _active_btn.Active = false;
        _animation.Play(Holds, loop: true);
    }

    public void ActiveBtn() => _active_btn.Active = true;

    /// <summary>Bound to the button.</summary>
    void ActiveSwordFormation()
    {
        _active_btn.Active = false;
        _animation.Play(Breaks, loop: false);
    }

    protected virtual void AnimaionComplete(string clip)
    {
        if (clip == Breaks) GoOn();
    }

    /// <summary>He comes along. The story waits until the player has looked at him.</summary>
    public void JoinTeam()
    {
        OpeningHero.Join(Hero, _model_parent.WorldPosition, GoOn);
        _model_parent.Active = false;
    }

    static void GoOn() => Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
}
