using Mosslight.Engine;

/// <summary>Fog before the crater's door. A spirit clears it for those who come near.</summary>
public class StartLevel_1_Fog : GameBehaviour
{
    const float HidesAfter = 8, Sparkles = 0.8f;

    [Bound] FogCon _fogcon = null!;

    /// <summary>Keeps the way shut.</summary>
    [Bound] SceneObject _node_nav_obs = null!;
    [Bound] SceneObject _node_spirit = null!;
    [Bound] Skeleton _spirit_animation = null!;

    FogLand land = null!;
    FogSpirit spirit = null!;
    bool isCalled;

    protected override void Started()
    {
        land = new(_fogcon);
        land.Find();
        land.Sleep();
        _fogcon.OnAniFinish = FogCleared;
        spirit = new(_node_spirit, _spirit_animation, _fogcon);
    }

    /// <summary>Bound to the place before the fog.</summary>
    void CallSpirit()
    {
        if (isCalled) return;
        isCalled = true;
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        TouchBlocker.Instance.Block(this);
        spirit.Call();
    }

    void FogCleared()
    {
        land.Wake();
        _fogcon.Open();
        _node_nav_obs.Active = false;
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        TouchBlocker.Instance.Free(this);
        Later(HideClouds, Sparkles);
        Later(HideNode, HidesAfter);
    }

    void HideClouds() => _fogcon.Object.Active = false;

    void HideNode() => Object.Active = false;
}
