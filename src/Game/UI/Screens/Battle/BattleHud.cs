using Mosslight.Engine;

/// <summary>What every battle shows over its field. While something goes on by itself, nothing of it can be touched.</summary>
public class BattleHud : GameBehaviour
{
    [Bound] SceneObject _node_no_touch = null!;

    protected override void Created() => Listen<bool>(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, isBlocked => _node_no_touch.Active = isBlocked);
}
