namespace Mosslight.Engine;

/// <summary>
/// Tells command keys meant for the game from those meant for an input method. While a word is being composed its keys arrive
/// too, and Backspace or Enter would then change the finished text. Composing is not reported, but can be told from this:
/// a key that writes went down, and no character came.
/// </summary>
public sealed class ComposingKeys
{
    int open;

    /// <summary>Whether a pressed key is for the game. One that writes always is, any other only while no word is being composed.</summary>
    /// <param name="writes">Whether the key should write something: a letter, digit or sign without Control or Alt.</param>
    /// <param name="wrote">Whether characters arrived in the same poll.</param>
    public bool IsForGame(Key key, bool writes, bool wrote)
    {
        if (writes)
        {
            open++;
            return true;
        }
        if (open == 0 || wrote) return true;
        open = key switch
        {
            Key.Backspace => open - 1,
            Key.Enter or Key.Escape => 0,
            _ => open,
        };
        return false;
    }

    /// <summary>Ends the composition if characters arrived. To be called at the end of each poll of the keyboard.</summary>
    public void EndPoll(bool wrote)
    {
        if (wrote) open = 0;
    }

    /// <summary>Ends every composition, as a click or a change of focus does.</summary>
    public void Reset() => open = 0;

    public bool IsComposing => open > 0;
}
