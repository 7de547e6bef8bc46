using Mosslight.Engine;

/// <summary>A text of the start-up scene in every language. That scene is shown before the table with the game's texts is loaded.</summary>
public sealed class DataLanguageItemInit
{
    [Bound] public string Key = "";
    [Bound] public string Zh = "";
    [Bound] public string Tw = "";
    [Bound] public string En = "";

    /// <summary>The place in the scene that shows this text all the time, if there is one.</summary>
    [Bound] public Text? Target;
}
