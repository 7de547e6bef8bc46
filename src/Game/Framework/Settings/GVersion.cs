using System.Globalization;

/// <summary>What kind of build this is and its version.</summary>
public class GVersion : ZRSingletonAsset<GVersion>
{
    public BuildType BuildVersionType;
    public string AndroidApplicationIdentifier = "";
    public string AndroidVersion = "";
    public int AndroidBuild;

    /// <summary>Under which the reports of errors are filed.</summary>
    public string CrashReportID = "";

    /// <summary>Five small letters, none of them k, that typed one after the other, open the developers' keys outside production.</summary>
    public string DeveloperWord = "";

    public string Version => AndroidVersion;
    public string Build => AndroidBuild.ToString(CultureInfo.InvariantCulture);

    public enum BuildType
    {
        Debug = 0, // shows the log window
        Release = 1,
    }
}
