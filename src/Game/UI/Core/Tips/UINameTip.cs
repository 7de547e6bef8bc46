using Mosslight.Engine;

/// <summary>Names the place that the player has come to.</summary>
public class UINameTip : GameBehaviour
{
    [Bound] ClipPlayer _ani_name = null!;
    [Bound] Text _name = null!;

    protected override void Started() => Listen<string>(GEventKey.E_UI_TIP_NAME, key =>
    {
        _name.Content = GConfigData.Instance.DLanguage.GetString(key);
        _ani_name.Object.Active = true;
        _ani_name.Play();
    });
}
