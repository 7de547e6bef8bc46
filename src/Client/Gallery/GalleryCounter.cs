using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Tells what the player has tapped, and how often.</summary>
public sealed class GalleryCounter : Component
{
    int taps;

    [Bound] Text text = null!;

    void OnTapped() => text.Content = $"Taps: {++taps}";
    void OnLink(string link) => text.Content = $"The link \"{link}\" was tapped";
}
