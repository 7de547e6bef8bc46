using Mosslight.Engine;

/// <summary>Lets a template's buttons and clips take the colours away from a picture and give them back.</summary>
public sealed class MyGrayImage : Component
{
    [Bound] Image _image = null!;

    public void EnableGray(bool isGrey) => _image.Grey = isGrey ? 1 : 0;
    public void SetGray() => EnableGray(true);
    public void CloseGray() => EnableGray(false);
}
