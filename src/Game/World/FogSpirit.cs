using Mosslight.Engine;

/// <summary>A spirit that comes when it is called and drives a fog away.</summary>
public sealed class FogSpirit
{
    const string Attack = "attack", Idle = "idle";

    readonly SceneObject node;
    readonly Skeleton figure;
    readonly FogCon fog;
    readonly System.Action? seen;

    /// <param name="seen">Called when the white flash is over, behind which the fog begins to dissolve.</param>
    public FogSpirit(SceneObject node, Skeleton figure, FogCon fog, System.Action? seen = null)
    {
        (this.node, this.figure, this.fog, this.seen) = (node, figure, fog, seen);
        node.Active = false;
        figure.Completed += End;
    }

    public void Call()
    {
        node.Active = true;
        figure.Play(Attack, loop: false);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_FAIRY_APEAR);
    }

    void End(string clip)
    {
        if (clip != Attack) return;
        figure.Play(Idle, loop: true);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_CLEAR_FOG);
        ZREvents.Instance.PostEvent(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(fog.Disappear, seen));
    }
}
