using System.Text.Json;

namespace Mosslight.LocalServer;

/// <summary>The settings file of a server that runs alone. Folders are meant relative to the file.</summary>
public sealed class LocalServerSettings
{
    public required string ClientSecret { get; init; }
    public required string TableKey { get; init; }
    public required string TableIv { get; init; }
    public int Port { get; init; }
    public string? PlayerFolder { get; init; }
    public string? TableFolder { get; init; }
    public string? AssetFolder { get; init; }
    public string? ServerFolder { get; init; }
    public bool DeveloperRequests { get; init; }

    static readonly JsonSerializerOptions json = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow,
    };

    public static LocalServerOptions Read(string file, Action<string> log)
    {
        var settings = JsonSerializer.Deserialize<LocalServerSettings>(File.ReadAllText(file), json)
            ?? throw new InvalidDataException($"{file} is empty.");
        string folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        return new LocalServerOptions
        {
            ClientSecret = settings.ClientSecret,
            TableKey = settings.TableKey,
            TableIv = settings.TableIv,
            Port = settings.Port,
            PlayerFolder = Beside(settings.PlayerFolder) ?? LocalServerOptions.DefaultPlayerFolder,
            TableFolder = Beside(settings.TableFolder),
            AssetFolder = Beside(settings.AssetFolder),
            ServerFolder = Beside(settings.ServerFolder),
            DeveloperRequests = settings.DeveloperRequests,
            Log = log,
        };

        string? Beside(string? path) => path == null ? null : Path.GetFullPath(path, folder);
    }
}
