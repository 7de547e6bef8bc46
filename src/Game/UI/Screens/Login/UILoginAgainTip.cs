using Mosslight.Engine;

/// <summary>Tells a player who was logged out in the middle of the game why, and leads back to the log-in.</summary>
public sealed class UILoginAgainTip : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Text _text_content = null!;

    protected override void Started()
    {
        Listen<string>(GEventKey.E_LOGIN_AGAIN_TIP, Show);
        EnableShow(false);
    }

    void Show(string text)
    {
        _text_content.Content = text;
        EnableShow(true);
        if (RoleManager.IsInitialized) ActorManager.Instance.PauseActorInFarScreen(RoleManager.Instance.MoveOrigin, this);
    }

    void OnClickSure() => GUserData.Instance.BackLoginScene();
    public void EnableShow(bool isShow) => _node.SetShown(isShow);
}
