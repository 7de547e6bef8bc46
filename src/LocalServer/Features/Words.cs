namespace Mosslight.LocalServer.Features;

/// <summary>What players write.</summary>
static class Words
{
    /// <summary>How long a text is for the one who writes it: an emoji or a rare character counts as one sign, as in the game's fields.</summary>
    public static int Signs(this string text) => text.EnumerateRunes().Count();

    /// <summary>
    /// The game's fields for names and talk give a single line. With a line break in it, a text could look like two, the second by another
    /// player.
    /// </summary>
    public static bool IsLine(this string text) => !text.Any(char.IsControl);
}
