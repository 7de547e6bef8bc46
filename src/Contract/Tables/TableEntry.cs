using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>One table of the <see cref="TableCatalogue"/>.</summary>
public abstract class TableEntry(string name)
{
    public string Name { get; } = name;
    public string FileName => Name + ".json";

    /// <summary>Turns a source file into the document that the server serves.</summary>
    public abstract string Pack(byte[] source);
}

/// <summary>A table whose source is an array of rows.</summary>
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

    public override string Pack(byte[] source) => Write(new TableRows<TRow> { Items = Read(source) });

    /// <summary>Reads a source file. All its faults are told at once, each with its row.</summary>
    public List<TRow> Read(byte[] source)
    {
        var problems = new List<string>();
        var rows = Read(source, problems.Add);
        return problems.Count == 0 ? rows : throw new InvalidDataException(string.Join(Environment.NewLine, problems));
    }

    /// <summary>Reads the rows that can be read and tells what is wrong with the others.</summary>
    public virtual List<TRow> Read(byte[] source, Action<string> problem)
    {
        var rows = new List<TRow>();
        if (Parse(source, JsonValueKind.Array, problem) is not { } parsed) return rows;
        using (parsed)
            foreach (var element in parsed.RootElement.EnumerateArray())
                if (ReadRow(element, problem) is { } row)
                    rows.Add(row);
        return rows;
    }

    protected JsonDocument? Parse(byte[] source, JsonValueKind kind, Action<string> problem)
    {
        try
        {
            var parsed = JsonDocument.Parse(source, document);
            if (parsed.RootElement.ValueKind == kind) return parsed;
            problem($"{FileName}: the file must hold one {kind}, not {parsed.RootElement.ValueKind}");
            parsed.Dispose();
        }
        catch (JsonException e)
        {
            problem($"{FileName}: {e.Message}");
        }
        return null;
    }

    protected TRow? ReadRow(JsonElement element, Action<string> problem)
    {
        try
        {
            return element.Deserialize((JsonTypeInfo<TRow>)strict.GetTypeInfo(typeof(TRow)));
        }
        catch (JsonException e)
        {
            problem($"{FileName}: {Label(element)}: {Shorten(e.Message)}");
            return default;
        }
    }

    protected static string Write<T>(T served) => JsonSerializer.Serialize(served, (JsonTypeInfo<T>)compact.GetTypeInfo(typeof(T)));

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
    public override string Pack(byte[] source) => Write(Read(source).Single());

    public override List<DataParameter> Read(byte[] source, Action<string> problem)
    {
        using var parsed = Parse(source, JsonValueKind.Object, problem);
        return parsed != null && ReadRow(parsed.RootElement, problem) is { } row ? [row] : [];
    }
}
