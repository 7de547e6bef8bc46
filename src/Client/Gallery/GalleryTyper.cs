using Mosslight.Engine;

namespace Mosslight.Client.Gallery;

/// <summary>Writes the text of its object letter by letter, again and again.</summary>
public sealed class GalleryTyper : Component
{
    const float PerSecond = 24, Rest = 2;

    float written;
    Text text = null!;

    protected override void Created() => text = Get<Text>()!;

    protected override void Step()
    {
        written += PerSecond * Runtime.Clock.Delta;
        if (written > text.CharacterCount + Rest * PerSecond) written = 0;
        text.VisibleCharacters = (int)written;
    }
}
