using System.Runtime.InteropServices;

/// <summary>The language that this device speaks, as one of the numbers that the game's texts go by.</summary>
public static class DeviceLanguage
{
    public const int Simplified = 40, Traditional = 41, English = 10;

    /// <summary>Replaced by tests.</summary>
    public static Func<int> Current { get; set; } = () => CodeOf(Name());

    /// <summary>Understands "zh-TW", "zh_CN.UTF-8" and the like; any other language is served in English.</summary>
    public static int CodeOf(string locale)
    {
        string[] parts = locale.ToLowerInvariant().Split('-', '_', '.', '@');
        if (parts[0] != "zh") return English;
        return Array.Exists(parts, p => p is "hant" or "tw" or "hk" or "mo") ? Traditional : Simplified;
    }

    // The program runs in the invariant culture, so the system itself has to be asked.
    static string Name()
    {
        if (OperatingSystem.IsWindows())
        {
            var name = new char[85];
            return new string(name, 0, Math.Max(0, GetUserDefaultLocaleName(name, name.Length) - 1));
        }
        foreach (string variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } value) return value;
        return "";
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
