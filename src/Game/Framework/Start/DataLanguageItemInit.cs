using Mosslight.Engine;

/// <summary>A text of the start-up scene, which is shown before any table is there.</summary>
public sealed class DataLanguageItemInit
{
    [Bound] public string Key = "";
    [Bound] public string Zh = "";
    [Bound] public string Tw = "";
    [Bound] public string En = "";

    /// <summary>Shows this text all the time.</summary>
    [Bound] public Text? Target;
}
