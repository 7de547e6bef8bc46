using Mosslight.Engine;

/// <summary>Names the place that the player has come to, as soon as no loading screen covers it any more.</summary>
public class UINameTip : GameBehaviour
{
    [Bound] ClipPlayer _ani_name = null!;
    [Bound] Text _name = null!;

    protected override void Started() => Listen<string>(GEventKey.E_UI_TIP_NAME, key => Run(Show(key)));

    IEnumerator<Wait> Show(string key)
    {
        yield return Wait.Until(static () => !GSceneManager.Instance.IsInLoad);
        _name.Content = GConfigData.Instance.DLanguage.GetString(key);
        _ani_name.Object.Active = true;
        _ani_name.Play();
    }
}
