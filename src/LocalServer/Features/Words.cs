namespace Mosslight.LocalServer.Features;

/// <summary>Tells how long a player's text is, and whether it is a single line.</summary>
static class Words
{
    /// <summary>How long a text is for the one who writes it: an emoji or a rare character counts as one sign, as in the game's fields.</summary>
    public static int Signs(this string text) => text.EnumerateRunes().Count();

    /// <summary>
    /// Whether a text is a single line, as the game's fields for names and talk give it. With a line break a message
    /// could look like two, the second by another player.
    /// </summary>
    public static bool IsLine(this string text) => !text.Any(char.IsControl);
}
