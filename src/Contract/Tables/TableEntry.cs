using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>One table of the <see cref="TableCatalogue"/>.</summary>
public abstract class TableEntry(string name)
{
    public string Name { get; } = name;

    /// <summary>The files of this table, in reading order; none when it is not written yet.</summary>
    public string[] Files(string directory)
    {
        string file = Path.Combine(directory, Name + ".json"), parts = Path.Combine(directory, Name);
        string[] files = Directory.Exists(parts) ? Directory.GetFiles(parts, "*.json") : [];
        Array.Sort(files, StringComparer.Ordinal);
        return File.Exists(file) ? [file, .. files] : files;
    }

    /// <summary>Turns the sources into the document that the server serves.</summary>
    public abstract string Pack(string directory);
}

/// <summary>A table whose sources are arrays of rows.</summary>
public class TableEntry<TRow>(string name) : TableEntry(name)
{
    static readonly JsonDocumentOptions document = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    static readonly JsonSerializerOptions strict = new()
    {
        TypeInfoResolver = TableJson.Default,
        IncludeFields = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
    };

    static readonly JsonSerializerOptions compact = new()
    {
        TypeInfoResolver = TableJson.Default,
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, // absent members are read as their defaults
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // Chinese stays readable, and a third as long
    };

    protected virtual bool IsOneObject => false;

    public override string Pack(string directory) => Write(new TableRows<TRow> { Items = Read(directory) });

    /// <summary>Reads the sources. All their faults are told at once, each with its row.</summary>
    public List<TRow> Read(string directory)
    {
        var problems = new List<string>();
        var rows = Read(directory, problems.Add);
        return problems.Count == 0 ? rows : throw new InvalidDataException(string.Join(Environment.NewLine, problems));
    }

    /// <summary>Reads the rows that can be read and tells what is wrong with the others.</summary>
    public List<TRow> Read(string directory, Action<string> problem)
    {
        var rows = new List<TRow>();
        foreach (string file in Files(directory))
        {
            string name = Path.GetRelativePath(directory, file);
            try
            {
                using var parsed = JsonDocument.Parse(File.ReadAllBytes(file), document);
                if (IsOneObject) ReadRow(parsed.RootElement, rows, name, problem);
                else if (parsed.RootElement.ValueKind != JsonValueKind.Array) problem($"{name}: the file must hold an array");
                else foreach (var element in parsed.RootElement.EnumerateArray()) ReadRow(element, rows, name, problem);
            }
            catch (JsonException e)
            {
                problem($"{name}: {e.Message}");
            }
        }
        return rows;
    }

    static void ReadRow(JsonElement element, List<TRow> rows, string file, Action<string> problem)
    {
        try
        {
            if (element.Deserialize((JsonTypeInfo<TRow>)strict.GetTypeInfo(typeof(TRow))) is { } row) rows.Add(row);
            else problem($"{file}: an empty row");
        }
        catch (JsonException e)
        {
            problem($"{file}: {Label(element)}: {Shorten(e.Message)}");
        }
    }

    protected static string Write<T>(T served) =>
        JsonSerializer.Serialize(served, (JsonTypeInfo<T>)compact.GetTypeInfo(typeof(T)));

    // The first member of a row is its key in nearly every table.
    static string Label(JsonElement row)
    {
        if (row.ValueKind == JsonValueKind.Object)
            foreach (var member in row.EnumerateObject())
                return $"{member.Name} {member.Value}";
        return row.ToString();
    }

    // Positions in the message count from the row's start and would mislead.
    static string Shorten(string message)
    {
        int end = message.IndexOf(" | LineNumber", StringComparison.Ordinal);
        return end < 0 ? message : message[..end];
    }
}

/// <summary>The one table that is a single object.</summary>
public sealed class ParameterEntry(string name) : TableEntry<DataParameter>(name)
{
    protected override bool IsOneObject => true;

    public override string Pack(string directory) => Write(Read(directory).Single());
}
