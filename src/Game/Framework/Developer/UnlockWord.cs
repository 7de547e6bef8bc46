/// <summary>Notices when the letters typed last spell the word that switches on the developers' keyboard shortcuts.</summary>
public sealed class UnlockWord(string word)
{
    string typed = "";

    /// <summary>Adds a typed letter. A blank stands for any other key, after which the word must be typed from its start.</summary>
    /// <returns>Whether the word is complete now.</returns>
    public bool Type(char letter)
    {
        typed += letter;
        if (typed.Length > word.Length) typed = typed[^word.Length..];
        return word.Length > 0 && typed == word;
    }
}
