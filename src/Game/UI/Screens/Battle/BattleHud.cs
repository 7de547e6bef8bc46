using Mosslight.Engine;

/// <summary>The part of the screen that all battles share. It blocks the player's taps while something goes on by itself.</summary>
public class BattleHud : GameBehaviour
{
    [Bound] SceneObject _node_no_touch = null!;

    protected override void Created() => Listen<bool>(GEventKey.E_UI_MAIN_ENABLE_NO_TOUCH, isBlocked => _node_no_touch.Active = isBlocked);
}
