using System.Numerics;
using Mosslight.Engine;

/// <summary>A moss circle that the player can light. A spirit then drives the fog from the land behind it, and everything there wakes up.</summary>
public class BuildingMagicCircle : BuildingCon
{
    [Bound] FogCon _fogcon = null!;

    /// <summary>The circle before it is lit, and its glow, which stays afterwards.</summary>
    [Bound] SceneObject _node_renderer = null!, _node_awake = null!;
    [Bound] SceneObject _node_spirit = null!;
    [Bound] Skeleton _spirit_animation = null!;

    /// <summary>Things on the land that would stick out above the fog. They are hidden until it lifts.</summary>
    [Bound] SceneObject[] _nodes_hide = [];

    /// <summary>The monsters, trees and buildings in the fog of this circle.</summary>
    FogLand? land;
    FogSpirit? spirit;

    /// <summary>Whether windows wait until the player has seen what the spirit does.</summary>
    bool isHoldingWindows;

    public override Vector2 Position => _node_renderer.WorldPosition;

    protected override void Init()
    {
        base.Init();
        _node_spirit.Active = false;
        _node_awake.Active = IsHas;
        if (IsHas)
        {
            HideNode();
            return;
        }
        _fogcon.OnAniFinish = FogCleared;
        land = new(_fogcon);
        land.Find(except: this);
        foreach (var building in land.Buildings) building.GuardBy(this);
        ActorInFog();
        spirit ??= new(_node_spirit, _spirit_animation, _fogcon, () =>
        {
            LetWindowsOpen();
            UIManager.Instance.PopUI();
        });
    }

    /// <summary>Lets windows open again, also when the player has left for another scene before the spirit was done.</summary>
    protected override void Destroyed()
    {
        if (GUserData.Exists) LetWindowsOpen();
        base.Destroyed();
    }

    void LetWindowsOpen()
    {
        if (isHoldingWindows) GUserData.Instance.DPop.IsBlockPop = false;
        isHoldingWindows = false;
    }

    public void ActorInFog()
    {
        land!.Sleep();
        foreach (var node in _nodes_hide) node.Active = false;
    }

    public void ActorOutFog()
    {
        land!.Wake();
        foreach (var node in _nodes_hide) node.Active = true;
    }

    protected override void ClickUnlock() => ShowSpirit();

    protected override void DoUnlock()
    {
        isHoldingWindows = GUserData.Instance.DPop.IsBlockPop = true;
        base.DoUnlock();
        Post(GEventKey.E_UI_OPERATION_SHOW, false);
        TouchBlocker.Instance.Block(this);
        if (!RoleManager.Instance.IsInVillage) ActorManager.Instance.PauseActorInFarScreen(RoleManager.Instance.MoveOrigin, this);
        ShowSpirit();
    }

    void ShowSpirit()
    {
        UI.DisableUI();
        _node_awake.Active = true;
        spirit!.Call();
    }

    void FogCleared()
    {
        Post(GEventKey.E_START_LEVEL_ONE_DO_SOMETHING, false);
        RewardShow();
        ActorOutFog();
        Post(GEventKey.E_UI_OPERATION_SHOW, true);
        TouchBlocker.Instance.Free(this);
        ActorManager.Instance.ResumeActorInFarScreen(this);
        _node_renderer.Active = false;
        _fogcon.Open();
        Later(HideNode, 1);
        UnlockStoryEvent();
    }

    void HideNode() => Object.Active = _fogcon.Object.Active = false;
}
