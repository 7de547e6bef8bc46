using Mosslight.Engine;

/// <summary>Lets a template's buttons and clips turn a picture grey, and back into colour.</summary>
public sealed class MyGrayImage : Component
{
    [Bound] Image _image = null!;

    public void EnableGray(bool isGrey) => _image.Grey = isGrey ? 1 : 0;
    public void SetGray() => EnableGray(true);
    public void CloseGray() => EnableGray(false);
}
