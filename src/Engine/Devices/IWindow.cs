using System.Numerics;

namespace Mosslight.Engine;

/// <summary>
/// The game's window. All its sizes and places are pixels of the game's own viewport,
/// counted from the lower left corner upwards, as in <see cref="DrawList"/> and <see cref="CameraView"/>.
/// </summary>
public interface IWindow
{
    Vector2 Size { get; }
    bool HasFocus { get; }

    /// <summary>Whether the player has put the window away and sees nothing of the game.</summary>
    bool IsMinimised { get; }

    /// <summary>What happened since the last frame, in order. Filled before the frame begins, emptied after it.</summary>
    List<InputEvent> Events { get; }

    /// <summary>How much of the way from the last step but one to the last one the next picture shows, from 0 to 1.</summary>
    float StepShare { get; }

    string Clipboard { get; set; }

    /// <summary>Where the player writes, or null while he doesn't. Only meanwhile do keys write characters, and input methods show there what they offer.</summary>
    Rect? Writing { get; set; }

    /// <summary>Whether the mouse is over a text field; it then looks like a caret.</summary>
    bool IsOverText { set; }

    /// <summary>
    /// Opens a page in the player's browser. Anything but an absolute http or https address is refused with false.
    /// </summary>
    bool OpenAddress(string address);
}

public static class WebAddress
{
    public static bool IsAllowed(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
}
