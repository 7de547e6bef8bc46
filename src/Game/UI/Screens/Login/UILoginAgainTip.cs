using Mosslight.Engine;

/// <summary>Tells a player who was logged out in the middle of the game why, and leads back to the log-in screen.</summary>
public sealed class UILoginAgainTip : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Text _text_content = null!;

    protected override void Started()
    {
        Listen<string>(GEventKey.E_LOGIN_AGAIN_TIP, Show);
        EnableShow(false);
        // The player may have been logged out between two scenes, when no such notice was there.
        if (GUserData.Exists && GUserData.Instance is { IsLoginAgain: true, IsLogin: false })
            Show(GConfigData.Instance.DLanguage.GetString("user_off_line"));
    }

    void Show(string text)
    {
        var scenes = GSceneManager.Instance;
        if (scenes.IsCurrentScene(GSceneManager.SceneLogin) || (scenes.IsInLoad && scenes.NextScene == GSceneManager.SceneLogin)) return;
        _text_content.Content = text;
        EnableShow(true);
        if (RoleManager.IsInitialized) ActorManager.Instance.PauseActorInFarScreen(RoleManager.Instance.MoveOrigin, this);
    }

    void OnClickSure() => GUserData.Instance.BackLoginScene();
    public void EnableShow(bool isShow) => _node.SetShown(isShow);
}
