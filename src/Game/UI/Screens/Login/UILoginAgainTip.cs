using Mosslight.Engine;

/// <summary>Tells a player who was logged out in the middle of the game why, and leads back to the log-in.</summary>
public sealed class UILoginAgainTip : GameBehaviour
{
    [Bound] SceneObject _node = null!;
    [Bound] Text _text_content = null!;

    /// <summary>Lets the world around the player hold its breath. Set by the scene that has a world.</summary>
    public static System.Action? PauseWorld { get; set; }

    protected override void Started()
    {
        Listen<string>(GEventKey.E_LOGIN_AGAIN_TIP, Show);
        EnableShow(false);
    }

    void Show(string text)
    {
        _text_content.Content = text;
        EnableShow(true);
        PauseWorld?.Invoke();
    }

    void OnClickSure() => GUserData.Instance.BackLoginScene();
    public void EnableShow(bool isShow) => _node.SetShown(isShow);
}
