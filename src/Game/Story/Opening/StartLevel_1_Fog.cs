using Mosslight.Engine;

/// <summary>Fog before the crater's door. A spirit clears it for those who come near.</summary>
public class StartLevel_1_Fog : GameBehaviour
{
    const string Attack = "attack", Idle = "idle";
    const float HidesAfter = 8;

    [Bound] FogCon _fogcon = null!;

    /// <summary>Keeps the way shut.</summary>
    [Bound] SceneObject _node_nav_obs = null!;
    [Bound] SceneObject _node_spirit = null!;
    [Bound] Skeleton _spirit_animation = null!;

    FogLand land = null!;
    bool isCalled;

    protected override void Started()
    {
        land = new(_fogcon);
        land.Find();
        land.Sleep();
        _fogcon.OnAniFinish = FogCleared;
        _node_spirit.Active = false;
        _spirit_animation.Completed += SpiritDone;
    }

    /// <summary>Bound to the place before the fog.</summary>
    void CallSpirit()
    {
        if (isCalled) return;
        isCalled = true;
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        TouchBlocker.Instance.Block(this);
        _node_spirit.Active = true;
        _spirit_animation.Play(Attack, loop: false);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_FAIRY_APEAR);
    }

    void SpiritDone(string clip)
    {
        if (clip != Attack) return;
        _spirit_animation.Play(Idle, loop: true);
        ZRAudio.Instance.PlayEffect(GAudioKey.E_CLEAR_FOG);
        Post(GEventKey.E_UI_WHITE_SCREEN, new UIWhiteScreen.Info(_fogcon.Disappear, null));
    }

    void FogCleared()
    {
        land.Wake();
        _fogcon.Open();
        _node_nav_obs.Active = false;
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        TouchBlocker.Instance.Free(this);
        Later(HideNode, HidesAfter);
    }

    void HideNode() => Object.Active = false;
}
