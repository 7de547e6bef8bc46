using Mosslight.Engine;

/// <summary>The scaffold that stands where a house will be.</summary>
public class BuildingBuild : GameBehaviour
{
    /// <summary>The finished house, and its label.</summary>
    [Bound] SceneObject _node_target = null!, _node_ui = null!;

    /// <summary>The cloud of dust around the house while it is being built.</summary>
    [Bound] SceneObject _node_ani = null!;
    [Bound] float _time_ani = 2;
    [Bound] bool _play_build_ani = true;

    public System.Action? ActionEnd { get; set; }

    protected override void Started()
    {
        if (!IsWaiting(EndAni)) _node_ani.Active = false;
    }

    /// <summary>Shows the scaffold if true, otherwise the finished house in its place.</summary>
    public void EnableShow(bool isShown)
    {
        Object.Active = isShown;
        _node_target.Active = !isShown;
    }

    public void PlayAni()
    {
        if (!_play_build_ani)
        {
            EndAni();
            return;
        }
        _node_ui.Active = false;
        _node_ani.Active = true;
        ZRAudio.Instance.PlayEffect(GAudioKey.E_BUILD_BUILDING);
        Later(EndAni, _time_ani);
    }

    void EndAni()
    {
        _node_ui.Active = true;
        _node_ani.Active = false;
        EnableShow(false);
        ActionEnd?.Invoke();
    }
}
