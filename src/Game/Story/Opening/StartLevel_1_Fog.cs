using Mosslight.Engine;

/// <summary>The fog before the door of the crater. When a hero comes near, a spirit appears and clears it.</summary>
public class StartLevel_1_Fog : GameBehaviour
{
    const float HidesAfter = 8, Sparkles = 0.8f;

    [Bound] FogCon _fogcon = null!;

    /// <summary>The obstacle that keeps the way shut until the fog is cleared.</summary>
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

    /// <summary>Lets the spirit appear and clear the fog. Called when a hero comes near the fog.</summary>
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
