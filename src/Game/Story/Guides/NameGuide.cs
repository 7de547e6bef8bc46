using Mosslight.Engine;

/// <summary>Asks a player who comes to the village without a name for one, until there is one.</summary>
public class NameGuide : ZRSingletonInScene<NameGuide>
{
    static bool HasName => GUserData.Instance.Data.NickName.Length > 0;

    protected override void Started() => Run(Ask());

    IEnumerator<Wait> Ask()
    {
        yield return Wait.Until(static () => GUserData.Instance.IsLoadData && !GSceneManager.Instance.IsInLoad);
        while (!HasName)
        {
            if (UIManager.Instance.CurrentUI() == null) UIManager.Instance.OpenUI(UIManager.UIName.Name);
            yield return Wait.Frame;
        }
        Object.Destroy();
    }
}
