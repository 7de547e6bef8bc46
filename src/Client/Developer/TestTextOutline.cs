using Mosslight.Engine;

namespace Mosslight.Client.Developer;

/// <summary>Gives a text an outline when it starts.</summary>
public sealed class TestTextOutline : Component
{
    [Bound] Text _text = null!;
    [Bound] Colour _outline_color;

    /// <summary>The outline's width as a share of the text size.</summary>
    [Bound] float _outline_width;

    protected override void Started() => (_text.Outline, _text.OutlineWidth) = (_outline_color, _outline_width);
}
