using System.Text.Json;
using System.Text.Json.Serialization;

namespace Mosslight.Engine;

/// <summary>
/// Small values that outlive the program, by key and apart by type: a number and a text may share a key. A write goes into
/// a second file that then takes the first one's place, and the first one becomes the older copy, so no moment exists at which a
/// crash could lose what was stored.
/// </summary>
public sealed class StoredSettings : IDisposable
{
    sealed class Values
    {
        public Dictionary<string, int> Ints { get; set; } = [];
        public Dictionary<string, float> Floats { get; set; } = [];
        public Dictionary<string, string> Texts { get; set; } = [];
    }

    /// <summary>Infinite numbers and NaN are stored too.</summary>
    static readonly JsonSerializerOptions format = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    readonly string? file;
    Values values = new();
    bool changed;

    /// <summary>Whether the file can be read: a damaged one must never become the older copy.</summary>
    bool isSound;

    /// <summary>Without a file the values live as long as the object.</summary>
    public StoredSettings(string? file = null)
    {
        this.file = file;
        Load();
    }

    /// <summary>Takes the values from the file, in which another program may have written. Changes that are not stored yet are lost.</summary>
    public void Load()
    {
        if (file == null) return;
        var stored = Read(file);
        (isSound, changed) = (stored != null, false);
        values = stored ?? Read(file + ".old") ?? new();
    }

    /// <summary>The path for another file in the folder of the settings; null when the settings themselves have no file.</summary>
    public string? Beside(string name) => file == null ? null : Path.Combine(Folder, name);

    /// <summary>The folder of the file; without a file, that for temporary ones.</summary>
    public string Folder => file == null ? Path.GetTempPath() : Path.GetDirectoryName(Path.GetFullPath(file))!;

    public int GetInt(string key, int otherwise = 0) => values.Ints.GetValueOrDefault(key, otherwise);
    public float GetFloat(string key, float otherwise = 0) => values.Floats.GetValueOrDefault(key, otherwise);
    public string GetText(string key, string otherwise = "") => values.Texts.GetValueOrDefault(key, otherwise);

    public void Set(string key, int value) => Set(values.Ints, key, value);
    public void Set(string key, float value) => Set(values.Floats, key, value);
    public void Set(string key, string value) => Set(values.Texts, key, value);

    public bool Has(string key) => values.Ints.ContainsKey(key) || values.Floats.ContainsKey(key) || values.Texts.ContainsKey(key);

    public void Remove(string key) =>
        changed |= values.Ints.Remove(key) | values.Floats.Remove(key) | values.Texts.Remove(key);

    public void Clear()
    {
        values.Ints.Clear();
        values.Floats.Clear();
        values.Texts.Clear();
        changed = true;
    }

    void Set<T>(Dictionary<string, T> into, string key, T value)
    {
        if (into.TryGetValue(key, out var old) && EqualityComparer<T>.Default.Equals(old, value)) return;
        into[key] = value;
        changed = true;
    }

    /// <summary>Writes what has changed. If that fails, returns false and keeps the old file.</summary>
    public bool Flush()
    {
        if (!changed || file == null) return true;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            using (var stream = SafeFile.Create(file + ".new", isSecret: true)) // among the values may be proof of a log-in
            {
                JsonSerializer.Serialize(stream, values, format);
                stream.Flush(flushToDisk: true);
            }
            if (isSound && File.Exists(file)) SafeFile.Move(file, file + ".old");
            SafeFile.Move(file + ".new", file);
            (changed, isSound) = (false, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The settings could not be stored", e);
            return false;
        }
    }

    public void Dispose() => Flush();

    static Values? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            using var stream = File.OpenRead(file);
            return JsonSerializer.Deserialize<Values>(stream, format) is { Ints: not null, Floats: not null, Texts: not null } sound
                ? sound
                : throw new JsonException("Something is missing.");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The stored settings in {Path.GetFileName(file)} are damaged; an older copy is used. {e.Message}");
            try { SafeFile.Write(file + ".damaged", File.ReadAllBytes(file), isSecret: true); }
            catch (Exception inner) when (inner is IOException or UnauthorizedAccessException) { /* the copy is a courtesy */ }
            return null;
        }
    }
}
