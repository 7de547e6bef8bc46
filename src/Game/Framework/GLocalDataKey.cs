/// <summary>The names of stored values that more than one class uses.</summary>
public static class GLocalDataKey
{
    public const string CONFIG_DATA = nameof(CONFIG_DATA);
    public const string NOTICE = nameof(NOTICE);
    public const string NOTICES_SEEN = nameof(NOTICES_SEEN);
    public const string ARENA_REPORT_LAST_OPEN_TIMESTAMP = nameof(ARENA_REPORT_LAST_OPEN_TIMESTAMP);

    public const string AppLanguage = "app_language";
}
