using Mosslight.Engine;

/// <summary>Shows the picture that a key has in the player's language.</summary>
public class UILanguageImage : UILanguageBase
{
    Image _image = null!;

    [Bound] public string Key = "";

    protected override void Started()
    {
        _image = Get<Image>()!;
        Refresh();
        GeneratToManager();
    }

    public override void Refresh()
    {
        if (_image != null!) _image.Sprite = GConfigData.Instance.DLanguage.GetImage(Key);
    }
}
