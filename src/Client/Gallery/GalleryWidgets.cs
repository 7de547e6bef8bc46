using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Shows what buttons, text fields and sliders report when the player uses them.</summary>
public sealed class GalleryWidgets : Component
{
    [Bound] Text counts = null!;
    [Bound] SceneObject bar = null!;
    int presses;

    protected override void Created()
    {
        if (Object.FindDeep("Off")?.Get<Button>() is { } off) off.LooksOff = true;
    }

    void OnPressed() => counts.Content = $"{++presses} presses";
    void OnWritten(string text) => counts.Content = text;

    void OnSlid(float value)
    {
        bar.Find("fill")!.Get<Image>()!.Share = value;
        bar.Find("Text")!.Get<Text>()!.Content = $"{value * 100:0} %";
    }
}
