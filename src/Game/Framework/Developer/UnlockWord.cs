/// <summary>Notices when the last letters typed spell the word that opens the developers' keys.</summary>
public sealed class UnlockWord(string word)
{
    string typed = "";

    /// <summary>Takes one key; anything that is no letter of the word breaks it off.</summary>
    /// <returns>Whether the word is complete now.</returns>
    public bool Type(char letter)
    {
        typed += letter;
        if (typed.Length > word.Length) typed = typed[^word.Length..];
        return word.Length > 0 && typed == word;
    }
}
