/// <summary>The keys under which the settings files are found. They are part of the program, since without them nothing else is found.</summary>
public class GAAInitConfig
{
    static GAAInitConfig? _instance;

    public List<string> ConfigAAName = [];

    public static GAAInitConfig Instance => _instance ??= Read();

    static GAAInitConfig Read()
    {
        using var file = typeof(GAAInitConfig).Assembly.GetManifestResourceStream(nameof(GAAInitConfig));
        return file == null ? new() : SettingsFile.Read<GAAInitConfig>(new StreamReader(file).ReadToEnd());
    }
}
