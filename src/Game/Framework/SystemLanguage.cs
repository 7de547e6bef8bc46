using System.Runtime.InteropServices;

/// <summary>The numbers by which the game knows its languages.</summary>
public static class SystemLanguage
{
    public const int Chinese = 6;
    public const int English = 10;
    public const int ChineseSimplified = 40;
    public const int ChineseTraditional = 41;

    /// <summary>The number of the device's language, or that of English if the game does not have it. Replaced by tests.</summary>
    public static Func<int> OfDevice { get; set; } = () => Of(OperatingSystem.IsWindows() ? WindowsLocale() : UnixLocale());

    /// <param name="locale">Such as zh-TW, zh_CN.UTF-8 or en_GB.</param>
    public static int Of(string locale)
    {
        string[] parts = locale.Split('.', '@')[0].Split('-', '_');
        if (!parts[0].Equals("zh", StringComparison.OrdinalIgnoreCase)) return English;
        foreach (string part in parts)
            switch (part.ToUpperInvariant())
            {
                case "HANT" or "TW" or "HK" or "MO": return ChineseTraditional;
                case "HANS" or "CN" or "SG": return ChineseSimplified;
            }
        return Chinese;
    }

    // The process itself runs without a culture, so it cannot be asked.
    static string UnixLocale()
    {
        foreach (string variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } locale) return locale;
        return "";
    }

    static string WindowsLocale()
    {
        const int longest = 85;
        char[] name = new char[longest];
        int length = GetUserDefaultLocaleName(name, longest);
        return new string(name, 0, Math.Max(0, length - 1));
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
