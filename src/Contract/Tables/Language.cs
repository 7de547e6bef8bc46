/// <summary>A text in the three languages of the game (<c>Language</c>, key <c>Key</c>).</summary>
public sealed class DataLanguageItem
{
    public string Key = ""; // lower snake case
    public string Zh = ""; // simplified Chinese
    public string Tw = ""; // traditional Chinese
    public string En = "";
}
