namespace Mosslight.LocalServer.Features;

/// <summary>What players write.</summary>
static class Words
{
    /// <summary>How long a text is for the one who writes it: an emoji or a rare character counts as one sign, as in the game's fields.</summary>
    public static int Signs(this string text) => text.EnumerateRunes().Count();
}
