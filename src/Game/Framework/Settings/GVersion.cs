using System.Globalization;

/// <summary>What kind of build this is and its version.</summary>
public class GVersion : ZRSingletonAsset<GVersion>
{
    public BuildType BuildVersionType;
    public string AndroidApplicationIdentifier = "";
    public string AndroidVersion = "";
    public int AndroidBuild;

    /// <summary>The id under which the reports of errors are filed.</summary>
    public string CrashReportID = "";

    /// <summary>
    /// The word that switches on the developers' keyboard shortcuts when it is
    /// typed, except in production. It has five small letters, none of them k.
    /// </summary>
    public string DeveloperWord = "";

    public string Version => AndroidVersion;
    public string Build => AndroidBuild.ToString(CultureInfo.InvariantCulture);

    public enum BuildType
    {
        Debug = 0, // shows the log window
        Release = 1,
    }
}
